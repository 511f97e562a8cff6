using Roriv.Server.Chats;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Matches;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>Who is in which party. It changes that without asking for the right to, and tells all whom it concerns.</summary>
internal sealed class PartyRoster(People people, Signals signals, MatchMaker maker)
{
    private const string JoinEvent = "0", LeaveEvent = "1", KickEvent = "2";

    public List<Party> All { get; } = [];

    /// <summary>His party, also while he is pending.</summary>
    public Party? Of(string id) => All.Find(party => party.Find(id) != null);

    public Party? JoinedBy(string id) => All.Find(party => party.Find(id) is { Joined: true });

    public void AddPending(Store store, Party party, Member newcomer)
    {
        if (!All.Contains(party))
            All.Add(party);
        party.Members.Add(newcomer);
        Changed(store, party, party.Members);
    }

    public void Admit(Store store, Party party, Member member, DateTimeOffset now)
    {
        member.Joined = true;
        party.Members.Remove(member);
        party.Members.Add(member);
        party.Chat.Add(member.Id, MessageType.Event, JoinEvent, now);
        Changed(store, party, party.Members);
    }

    public void Remove(Store store, Party party, Member member, DateTimeOffset now, bool isKicked = false)
    {
        List<Member> concerned = [.. party.Members];
        party.Members.Remove(member);
        if (member.Joined)
            party.Chat.Add(member.Id, MessageType.Event, isKicked ? KickEvent : LeaveEvent, now);
        foreach (var other in party.Members.Where(other => other.InviterId == member.Id))
            other.InviterId = null;

        var heir = party.People.Concat(party.Bots).FirstOrDefault();
        if (party.Members.Count < 2 || heir == null || (!party.IsStanding && party.Members.TrueForAll(other => other.IsBot)))
            All.Remove(party);
        else if (party.Leader == member.Id)
            party.Leader = heir.Id;
        Changed(store, party, concerned);
    }

    public void StopSearch(Party party)
    {
        if (party.State != TeamState.MatchMake)
            return;

        party.State = TeamState.Menu;
        maker.Cancel(party.Id);
    }

    /// <summary>Signals the people who have joined.</summary>
    public void Tell(Store store, Party party, SignalType type, object? data = null, string? except = null)
    {
        // A vote that came late would be taken for one on the next rematch.
        foreach (var member in party.People.Where(member => member.Id != except))
            signals.Send(store, member.Id, type, data, mayBeLate: type != SignalType.TeammateChangedReady);
    }

    public void TellLine(Store store, Party party, ChatLine line, DateTimeOffset now) =>
        Tell(store, party, SignalType.NewTeamupMessage, new { MessageId = line.Id, Message = line.ToWire(now) }, line.Sender);

    public int HeroOf(Store store, Member member) => member.LookOf(people.Get(store, member.Id)).HeroId;

    /// <summary>Each bot whose hero somebody else has takes another of its own, of which it has at least three.</summary>
    public void LetBotsGiveWay(Store store, Party party)
    {
        HashSet<int> taken = [.. party.Members.Where(member => !member.IsBot).Select(member => HeroOf(store, member))];
        foreach (var bot in party.Members.Where(member => member.IsBot))
        {
            if (!taken.Add(HeroOf(store, bot)))
                bot.OtherHero = people.Get(store, bot.Id).Account.Heroes.Keys.First(taken.Add);
        }
    }

    /// <summary>The "Team" of an answer; null for no party, or one that has ended.</summary>
    public object? Describe(Store store, Party? party) => party == null || !All.Contains(party) ? null : new
    {
        party.Id,
        party.Leader,
        party.State,
        TeamPlayers = party.Members.ConvertAll(member => Describe(member, people.Get(store, member.Id))),
    };

    private static object Describe(Member member, Person person)
    {
        var seat = member.AsEntrant(person).Seat;
        return new
        {
            member.Id,
            MetaData = person.Card,
            member.Joined,
            member.IsReady,
            member.IsInvite,
            member.InviterId,
            Trophy = person.Trophies,
            seat.HeroId,
            seat.SkinId,
            seat.HeroLevel,
            seat.ItemLevels,
            LobbyThemeId = member.LookOf(person).ThemeId,
        };
    }

    private void Changed(Store store, Party party, List<Member> concerned)
    {
        StopSearch(party);
        LetBotsGiveWay(store, party);
        foreach (var member in party.Members)
        {
            var person = people.Get(store, member.Id);
            (member.IsReady, member.Shown) = (false, member.Shown ?? member.LookOf(person));
            if (member.Joined)
                party.Cards[member.Id] = person.Card;
        }

        foreach (var member in concerned)
            signals.Send(store, member.Id, SignalType.TeamUpChange);
    }
}
