/*
 * Brings several games in one hall together as friends and parties. As switches to the game whose
 * static instances the following calls use, so each step names its player first.
 */
using Roriv.Game.Messages;
using Roriv.Game.Session;
using Data = Roriv.Game.Session.Data;

namespace Roriv.Playtesting;

public sealed partial class Hall
{
    /// <summary>One asks and the other accepts, from wherever they are.</summary>
    public void Befriend(Playtest one, Playtest other)
    {
        // The request is repeated until it returns true.
        As(one).WaitUntil(() => SocketIOController.Instance.SendFriendRequest(other.PlayerId)).Wait(0.5f);
        As(other).WaitUntil(() => SocketIOController.Instance.AcceptFriendRequest(one.PlayerId));
        foreach (var (game, friend) in new[] { (one, other), (other, one) })
            As(game).WaitUntil(() => Data.Instance.SChat.Chats.ChatNotifications.Exists(entry => entry.Id == friend.PlayerId));
    }

    /// <summary>Friends in the lobby, each with another hero, make a party.</summary>
    public void TeamUp(Playtest leader, params Playtest[] friends)
    {
        foreach (var friend in friends)
        {
            As(leader).WaitUntil(() => SocketIOController.Instance.SendTeamupInviteToPlayer(friend.PlayerId));
            As(friend).WaitForPage("TeamUpInvitePopUp").Click("Confirm").WaitUntil(() => Party.Exists);
        }

        // The leader counts as a member too, so with two friends three must have joined, as the
        // leader's own game sees it.
        As(leader).WaitUntil(() => Party.Team.TeamPlayers.FindAll(member => member.Joined).Count > friends.Length).Wait(1);
    }
}
