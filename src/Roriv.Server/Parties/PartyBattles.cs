using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>A party's round: all get ready, search, fight on one side, and come back to the menu.</summary>
internal sealed class PartyBattles(
    PartyRoster roster, ResultPages results, People people, MatchMaker maker, MatchRequests matches, ModeRotation rotation)
{
    public void Register(Router router)
    {
        router.ForPlayer("SetTeamupReady", SetReady);
        router.ForPlayer("FindTeamMatch", Find);
        router.ForPlayer("CancelFindTeamMatch", Cancel);
    }

    /// <summary>The last one to get ready starts the search, and one who no longer is ends it.</summary>
    /// <param name="tellsHimToo">It wasn't his own doing, so no answer tells him.</param>
    public void Mark(Store store, Party party, Member member, bool isReady, DateTimeOffset now, bool tellsHimToo = false)
    {
        member.IsReady = isReady;
        if (!isReady)
        {
            roster.StopSearch(party);
        }
        else if (party.Members.TrueForAll(each => each is { Joined: true, IsReady: true }))
        {
            (party.State, party.SearchesSince, party.Mode) = (TeamState.MatchMake, now, null);
            party.Members.ForEach(each => each.AskedForMatchAt = null);
        }

        roster.Tell(store, party, SignalType.TeammateChangedReady,
            new { PlayerId = member.Id, IsReady = isReady, TeamState = party.State }, except: tellsHimToo ? null : member.Id);
    }

    /// <summary>Heroes are compared when a member gets ready, so from then on he may not take another's.</summary>
    public bool WouldDoubleHero(Request request, int heroId) =>
        roster.Of(request.Player.Id) is { } party && party.Find(request.Player.Id) is { IsReady: true } member
        && party.Members.Exists(other => other != member && roster.HeroOf(request.Store, other) == heroId);

    /// <summary>Whoever goes into a real battle without his party, as an invited player may, has left it.</summary>
    public void Begin(Store store, Match match, DateTimeOffset now)
    {
        foreach (string id in match.PlayerIds)
        {
            if (roster.Of(id) is not { } party)
                continue;

            if (match.PartyOf(id) == party.Id)
                (party.State, party.Match, party.Find(id)!.IsReady) = (TeamState.Battle, match, false);
            else if (match.IsCompetitive && !Resident.IsId(id))
                roster.Remove(store, party, party.Find(id)!, now);
        }
    }

    public void End(Store store, BattleSetup setup)
    {
        foreach (var party in roster.All.Where(party => ReferenceEquals(party.Match?.Battle.Setup, setup)))
        {
            (party.State, party.Match) = (TeamState.Menu, null);
            roster.Tell(store, party, SignalType.TeamUpChange);
        }
    }

    private object SetReady(Request request)
    {
        var (store, isReady) = (request.Store, request.Payload.Flag("IsReady"));
        var party = roster.Of(request.Player.Id);
        if (party?.Find(request.Player.Id) is not { Joined: true } member)
            return isReady ? Refusal.Error(PartyErrors.NoTeam) : new { Team = roster.Describe(store, party) };

        if (isReady && !member.IsReady && party.State == TeamState.Menu)
        {
            if (party.People.Exists(other => other != member && roster.HeroOf(store, other) == request.Player.SelectedHero))
                return Refusal.Error(PartyErrors.DoubledHero);

            roster.LetBotsGiveWay(store, party);
            party.ReadyAt = request.Now;
            Mark(store, party, member, isReady: true, request.Now);
        }
        else if (!isReady && party.State != TeamState.Battle)
        {
            // Also from one who wasn't ready: that is how a rematch is declined.
            Mark(store, party, member, isReady: false, request.Now);
        }

        return new { Team = roster.Describe(store, party) };
    }

    private object Find(Request request)
    {
        var (store, id) = (request.Store, request.Player.Id);
        if (matches.BattleToRejoin(request) is { } running)
            return running;
        if (roster.Of(id) is not { } party)
            return Refusal.Error(PartyErrors.NoTeam);
        if (party.State != TeamState.MatchMake)
            return new { Status = "canceled", Team = roster.Describe(store, party) };

        party.Find(id)!.AskedForMatchAt = request.Now;
        var mode = party.Mode ??= results.ModeOf(party.Leader) ?? ModeAt(request.Now);
        var entrants = party.Members.ConvertAll(each => EntrantOf(store, party, each));

        // A mode's tutorial can hold somebody up, and the battle must not begin without him.
        request.Player.Tutorials.FinishIntroductionOf(mode);
        int count = party.People.TrueForAll(person => person.AskedForMatchAt != null)
            ? maker.Search(request, mode, isNew: false, entrants).Sum(search => search.Size)
            : entrants.Count;
        return matches.BattleToRejoin(request) ?? new
        {
            Status = "finding",
            PlayersCount = count,
            PlayerRequired = ModeRules.Of(mode).Players,
            HasTeam = true,
            Teammates = entrants.Where(entrant => entrant.PlayerId != id).Select(entrant => entrant.AsTeammate),
            CanCancel = true,
            Mode = mode,
        };
    }

    private Entrant EntrantOf(Store store, Party party, Member member)
    {
        var entrant = member.AsEntrant(people.Get(store, member.Id));
        return entrant with { PartyId = party.Id, Seat = entrant.Seat with { IsRematch = results.IsAtOne(member.Id) } };
    }

    private object Cancel(Request request)
    {
        if (maker.MatchOf(request.Player.Id) is { IsCompetitive: true })
            return new Refusal("match found");

        // A teammate may have ended the search a moment ago, and would find him ready for the next.
        if (roster.Of(request.Player.Id) is { State: not TeamState.Battle } party
            && party.Find(request.Player.Id) is { IsReady: true } member)
        {
            Mark(request.Store, party, member, isReady: false, request.Now);
        }

        return new { Status = Answer.Ok };
    }

    /// <summary>The rotating mode, unless the server is set to one in which everybody fights alone.</summary>
    private GameMode ModeAt(DateTimeOffset now) =>
        rotation.RotatingAt(now) is var mode && ModeRules.Of(mode).TeamSize >= TeamLimits.MaxPlayers ? mode : GameMode.KillPoint;
}
