using System.Text.Json.Nodes;
using Roriv.Server.Community;
using Roriv.Server.Friends;
using Roriv.Server.Requests;

namespace Roriv.Server.Parties;

/// <summary>The requests that form a party. A repeated one gets the party as it stands.</summary>
internal sealed class PartyRequests(PartyRoster roster, PartyDoors doors, People people)
{
    public void Register(Router router)
    {
        router.ForPlayer("SendTeamupInviteToPlayer", Step(request => doors.Invite(Asker(request), Friend(request), request.Now)));
        router.ForPlayer("SendTeamupJoinRequestToPlayer",
            Step(request => doors.AskToJoin(Asker(request), Friend(request), request.Now)));
        router.ForPlayer("AcceptRejectTeamupInvite", Step(request =>
            doors.AnswerInvitation(request.Store, request.Player.Id, Accepts(request), Blocks(request), request.Now)));
        router.ForPlayer("AcceptRejectTeamupJoinRequest", Step(request => doors.AnswerJoinRequest(
            request.Store, request.Player.Id, Friend(request), Accepts(request), Blocks(request), request.Now)));
        router.ForPlayer("KickTeamupPlayer", Kick);
        router.ForPlayer("LeaveTeam", Leave);
        router.ForPlayer("EndTeamupMatch", request => new { Team = OwnTeam(request) });
        router.ForPlayer("SetAllowReceiveTeamupRequest",
            request => new { Value = request.Player.TakesPartyRequests = request.Payload.Flag("Value") });
    }

    /// <summary>Adds the player's party, and those of his friends, to his list of friends.</summary>
    public void AddParties(Request request, JsonObject list)
    {
        var (store, own) = (request.Store, roster.Of(request.Player.Id));
        var theirs = store.FriendsOf(request.Player.Id).Select(bond => roster.JoinedBy(bond.Id)).Distinct().Except([own, null]);
        list["AllowReceiveTeamupRequest"] = request.Player.TakesPartyRequests;
        list["FriendsTeams"] = new JsonArray([.. theirs.Select(party => Answer.Keys(roster.Describe(store, party)!))]);
        if (OwnTeam(request) is { } team)
            list["Team"] = Answer.Keys(team);
    }

    public void AddStanding(Person friend, JsonObject entry)
    {
        entry["AllowReceiveTeamupRequest"] = friend.Account.TakesPartyRequests;
        entry["IsInTeam"] = roster.Of(friend.Id) != null;
    }

    private static string Friend(Request request) => request.Payload.Text("FriendId");

    private static bool Accepts(Request request) => request.Payload.Flag("Accept");

    private static bool Blocks(Request request) => request.Payload.Flag("DenyReceiveFromInviter");

    private Person Asker(Request request) => people.Get(request.Store, request.Player.Id);

    private object? OwnTeam(Request request) => roster.Describe(request.Store, roster.Of(request.Player.Id));

    private Handler Step(Func<Request, string?> step) =>
        request => step(request) is { } error ? Refusal.Error(error) : new { Team = OwnTeam(request) };

    private object Kick(Request request) =>
        doors.Kick(request.Store, request.Player.Id, Friend(request), request.Now) is { } error
            ? new Refusal(error).As(new { Error = error, FriendId = Friend(request) })
            : new { Team = OwnTeam(request), FriendId = Friend(request) };

    private object Leave(Request request)
    {
        var party = roster.Of(request.Player.Id);
        if (party?.Find(request.Player.Id) is { } member)
            roster.Remove(request.Store, party, member, request.Now);
        return new { NewFriendTeam = roster.Describe(request.Store, party) };
    }
}
