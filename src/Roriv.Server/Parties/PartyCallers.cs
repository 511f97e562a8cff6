using Roriv.Server.Community;
using Roriv.Server.Friends;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>Bot friends who call on an idle player: once to invite him, and once to ask into his party of bots.</summary>
internal sealed class PartyCallers(
    PartyRoster roster, PartyDoors doors, ResultPages results, People people, MatchMaker maker, ServerSettings settings)
{
    private static readonly TimeSpan BeforeInviting = TimeSpan.FromMinutes(1), BeforeAsking = TimeSpan.FromSeconds(30);

    private readonly Dictionary<string, Visit> visits = [];

    /// <summary>Since each player's last login, which outlasts a lost connection.</summary>
    private readonly HashSet<(string PlayerId, Call Call)> made = [];

    private enum Call { None, Invitation, JoinRequest }

    public void Notice(Store store, string playerId, DateTimeOffset now) => visits[playerId] = new Visit();

    public void Forget(Store store, string playerId, DateTimeOffset now) => visits.Remove(playerId);

    public void BeginAnew(Request login) => made.RemoveWhere(entry => entry.PlayerId == login.Connection.PlayerId);

    /// <param name="isFighting">Asked in place of his presence, which would load every player's account each time.</param>
    public void Act(Store store, DateTimeOffset now, Func<string, bool> isFighting)
    {
        if (!settings.Happenings.HasFlag(Happenings.PartyInvitations))
            return;

        foreach (var (playerId, visit) in visits)
        {
            // Over a battle's result a call would go unseen, and hold up the rematch.
            bool isAway = isFighting(playerId) || results.IsAtOne(playerId) || maker.IsSearching(playerId);
            var call = isAway ? Call.None : CallFor(roster.Of(playerId));
            if (call != visit.Fits)
                (visit.Fits, visit.Since) = (call, now);
            if (call == Call.None || made.Contains((playerId, call))
                || now - visit.Since < (call == Call.Invitation ? BeforeInviting : BeforeAsking))
                continue;

            visit.Since = now;
            if (FreeBotFriend(store, playerId) is { } bot
                && (call == Call.Invitation ? doors.Invite(bot, playerId, now) : doors.AskToJoin(bot, playerId, now)) == null)
                made.Add((playerId, call));
        }
    }

    private static Call CallFor(Party? party) => party switch
    {
        null => Call.Invitation,
        { State: TeamState.Menu, IsFull: false, People: [{ IsReady: false }], Bots.Count: > 0 } => Call.JoinRequest,
        _ => Call.None,
    };

    private Person? FreeBotFriend(Store store, string playerId) => store.FriendsOf(playerId)
        .Where(bond => Resident.IsId(bond.Id) && roster.Of(bond.Id) == null)
        .Select(bond => people.Get(store, bond.Id))
        .FirstOrDefault(bot => bot.Presence.Where == Whereabouts.Menu && bot.Account.TakesPartyRequests);

    private sealed class Visit
    {
        public Call Fits { get; set; }
        public DateTimeOffset Since { get; set; }
    }
}
