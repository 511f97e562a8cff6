using Roriv.Game.Clans.TeamUp.PopUps;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    /// <summary>Does with another player on the same server what the two have come far enough for.</summary>
    public void Meet(Player other, string? clanId)
    {
        var lists = Data.Instance.SFriends.FriendsList;
        var (hasFriends, hasParty) = (lists.Friends.Count > 0, Party.Exists);
        var isAwaited = !Party.IsLocked && Party.Team.TeamPlayers.Exists(member => member.IsReady);
        random.Do(
            (isAwaited ? 60 : Party.IsLocked ? 3 : 0, GetReady),
            (Party.IsLocked ? 60 : 0, () => game.Wait(1)),
            (lists.Friends.Exists(friend => friend.Id == other.Id) ? 0 : 6, () => AskToBeFriends(other.PublicId)),
            (lists.Invites.Count > 0 ? 6 : 0, () => Follow("FriendsButton", "InviteFriends", "Accept|Reject")),
            (hasFriends ? 4 : 0, Chat),
            (hasFriends ? 0.2 : 0, () => ClickThrough("FriendsButton", "Player ", "Delete", "Confirm")),
            (hasFriends ? 6 : 0, () => Follow("TeamUpButton", "Invite|Join", "Back")),
            (hasParty ? 12 : 2, GetReady),
            (hasParty ? 3 : 0, () => ClickThrough("TeamChatButton", random.OneOf("Quick ", "Emoji ", "TypeMessage"))),
            (hasParty ? 0.5 : 0, () => ClickThrough(random.OneOf("LeaveTeamUp", "Kick"), "Confirm")),
            (3, () => VisitClanOf(clanId)),
            (0.5, () => ClickThrough("HeroesButton", "Hero ", "Select")));
    }

    /// <summary>Lets a call to a party wait no longer than a person would. False if there is none.</summary>
    public bool AnswerCall()
    {
        if (game.TopPage is not (nameof(TeamUpInvitePopUp) or nameof(TeamUpRequestPopUp)))
            return false;
        ClickThrough(random.OneOf("Confirm", "Confirm", "Confirm", "Cancel"));
        return true;
    }

    /// <summary>In a party that may start a search, and a second click cancels.</summary>
    private void GetReady()
    {
        ClickThrough("BattleButton");
        game.Wait(random.OneOf(0, 1, 4, 8));
        if (random.Chance(0.2))
            ClickThrough("CancelSearch");
    }

    private void VisitClanOf(string? clanId)
    {
        if (!Follow("ClanButton"))
            return;
        if (game.Clan is { })
        {
            random.Do(
                (5, ChatInClan),
                (1, () => Follow("Details", "Member ", "Promote|Demote|Kick", "Confirm")),
                (1, () => Follow("Details", "Leave", "Confirm")));
        }
        else if (clanId is null)
        {
            FoundClan();
        }
        else if (Follow("Search", "IdInput"))
        {
            player.Type(clanId);
            Follow("Find", $"Clan {clanId.ToUpperInvariant()}", "Join|Request");
        }
    }
}
