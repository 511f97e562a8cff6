using Roriv.Server.Community;
using Roriv.Server.Friends;
using Roriv.Server.Live;
using Roriv.Server.Matches;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>The ways into a party and out of it, for people and bots alike. Each gives an error, or else null.</summary>
internal sealed class PartyDoors(PartyRoster roster, People people, Signals signals, MatchMaker maker)
{
    private static readonly TimeSpan BlockTime = TimeSpan.FromMinutes(10);

    private readonly Dictionary<(string Blocker, string Blocked), DateTimeOffset> blockedUntil = [];

    public string? Invite(Person sender, string friendId, DateTimeOffset now)
    {
        var party = roster.Of(sender.Id) ?? new Party(sender.Id);
        if (party.Find(sender.Id) is { Joined: false })
            return PartyErrors.NotAllowed;
        if (friendId != sender.Id && party.Find(friendId) != null)
            return null;

        return Obstacle(sender, friendId, party, now)
            ?? (roster.Of(friendId) != null ? PartyErrors.FriendInTeam : null)
            ?? Call(sender, friendId, party, new Member(friendId) { InviterId = sender.Id, ListedAt = now });
    }

    public string? AskToJoin(Person sender, string friendId, DateTimeOffset now)
    {
        var party = roster.JoinedBy(friendId);
        if (roster.Of(sender.Id) is { } own)
            return own == party ? null : PartyErrors.AlreadyInTeam;
        if (party == null)
            return PartyErrors.NoTeam;

        return Obstacle(sender, friendId, party, now)
            ?? Call(sender, friendId, party, new Member(sender.Id) { InviterId = friendId, IsInvite = false, ListedAt = now });
    }

    public string? AnswerInvitation(Store store, string id, bool accepts, bool blocks, DateTimeOffset now)
    {
        var party = roster.Of(id);
        if (party?.Find(id) is not { Joined: false, IsInvite: true } invited)
            return accepts && roster.JoinedBy(id) == null ? PartyErrors.Expired : null;

        if (blocks && !accepts)
            Block(id, invited.InviterId ?? party.Leader, now);
        return Decide(store, party, invited, accepts, now);
    }

    public string? AnswerJoinRequest(Store store, string id, string askerId, bool accepts, bool blocks, DateTimeOffset now)
    {
        // The pop-up outlasts the request, and its tick must count all the same.
        if (blocks && !accepts && store.AreFriends(id, askerId))
            Block(id, askerId, now);

        var party = roster.JoinedBy(id);
        if (party?.Find(askerId) is not { Joined: false, IsInvite: false } asker)
            return accepts && party?.Find(askerId) == null ? PartyErrors.Expired : null;

        return HasSayOver(party, id, asker) ? Decide(store, party, asker, accepts, now) : PartyErrors.NotAllowed;
    }

    public string? Kick(Store store, string id, string targetId, DateTimeOffset now)
    {
        var party = roster.Of(id);
        if (party?.Find(targetId) is not { } target)
            return null;
        if (targetId == id || !HasSayOver(party, id, target))
            return PartyErrors.NotAllowed;
        if (party.State == TeamState.Battle)
            return PartyErrors.Busy;

        roster.Remove(store, party, target, now, isKicked: true);
        return null;
    }

    private static bool HasSayOver(Party party, string id, Member other) => party.Leader == id || other.InviterId == id;

    private string? Obstacle(Person sender, string friendId, Party party, DateTimeOffset now)
    {
        if (!sender.Account.Unlocked.Contains(EventType.TeamUp))
            return PartyErrors.Locked;
        if (!sender.Store.AreFriends(sender.Id, friendId))
            return PartyErrors.NoFriend;

        var friend = people.Get(sender.Store, friendId);
        return party.State != TeamState.Menu ? PartyErrors.Busy
            : party.IsFull ? PartyErrors.Full
            : friend.Presence.Where == Whereabouts.Offline ? PartyErrors.FriendOffline
            : friend.Presence.Where != Whereabouts.Menu || maker.IsSearching(friendId) ? PartyErrors.FriendBusy
            : !friend.Account.Unlocked.Contains(EventType.TeamUp) ? PartyErrors.FriendLocked
            : !friend.Account.TakesPartyRequests || now < blockedUntil.GetValueOrDefault((friendId, sender.Id))
                ? PartyErrors.FriendRefuses
            : null;
    }

    private string? Call(Person sender, string friendId, Party party, Member newcomer)
    {
        var look = (party.Find(sender.Id) ?? newcomer).LookOf(sender);
        signals.Send(sender.Store, friendId, newcomer.IsInvite ? SignalType.TeamUpInvite : SignalType.TeamUpJoinRequest,
            new { TeamId = party.Id, PlayerId = sender.Id, sender.Account.Name, look.HeroId, look.SkinId }, mayBeLate: false);
        roster.AddPending(sender.Store, party, newcomer);
        return null;
    }

    private string? Decide(Store store, Party party, Member pending, bool accepts, DateTimeOffset now)
    {
        if (accepts)
            roster.Admit(store, party, pending, now);
        else
            roster.Remove(store, party, pending, now);
        return null;
    }

    private void Block(string blocker, string blocked, DateTimeOffset now)
    {
        foreach (var (pair, _) in blockedUntil.Where(entry => entry.Value <= now))
            blockedUntil.Remove(pair);
        blockedUntil[(blocker, blocked)] = now + BlockTime;
    }
}
