using Roriv.Server.Community;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>The residents, by number, who are always to be found in one part, so that a lone player can try everything.</summary>
internal sealed record PartyRoles(int[] Free, int[] OpenParty, int[] BusyParty, int[] Refusing);

/// <summary>How residents behave in a party.</summary>
internal sealed class PartyBots(PartyRoster roster, PartyBattles battles)
{
    private static readonly TimeSpan Thinking = TimeSpan.FromSeconds(2), GettingReady = TimeSpan.FromSeconds(1);

    /// <summary>Gives the residents their parts, and keeps those, and all in a party, from going offline.</summary>
    public void Settle(PartyRoles roles, Residents residents, Presences presences)
    {
        Resident Numbered(int number) => residents.All[number - 1];

        foreach (var (numbers, state) in new[] { (roles.OpenParty, TeamState.Menu), (roles.BusyParty, TeamState.Battle) })
        {
            var party = new Party(Numbered(numbers[0]).Id) { IsStanding = true, State = state };
            party.Members.AddRange(numbers.Skip(1).Select(number => new Member(Numbered(number).Id) { Joined = true }));
            roster.All.Add(party);
        }

        foreach (int number in roles.Refusing)
            Numbered(number).Account.TakesPartyRequests = false;

        HashSet<string> atHome = [.. roles.Free.Concat(roles.Refusing).Select(number => Numbered(number).Id)];
        presences.Hold(id => roster.Of(id) switch
        {
            { State: TeamState.Battle } => Whereabouts.Battle,
            null when !atHome.Contains(id) => null,
            _ => Whereabouts.Menu,
        });
    }

    public void Act(Store store, Party party, DateTimeOffset now)
    {
        foreach (var pending in party.Members.FindAll(member => !member.Joined && now - member.ListedAt >= Thinking))
        {
            if (Resident.IsId(pending.IsInvite ? pending.Id : pending.InviterId ?? party.Leader))
                roster.Admit(store, party, pending, now);
        }

        if (party.State != TeamState.Menu)
            return;

        // Never first, since the first vote starts the rematch's countdown.
        roster.LetBotsGiveWay(store, party);
        bool follows = party.People.Exists(person => person.IsReady);
        foreach (var bot in party.Bots.Where(bot => bot.IsReady != follows && (!follows || now - party.ReadyAt >= GettingReady)))
            battles.Mark(store, party, bot, follows, now);
    }
}
