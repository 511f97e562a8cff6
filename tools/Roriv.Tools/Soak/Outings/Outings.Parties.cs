namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private static bool HasFriends => Data.Instance.SFriends.FriendsList.Friends.Count > 0;

    private void TeamUp() => random.Do(
        (HasFriends ? 0 : 50, AskAResident),
        (4, FightWithBots),
        (2, () => ClickThrough("TeamUpButton", random.OneOf("Join", "Kick", "Invite"), "Confirm")),
        (2, () => ClickThrough("TeamChatButton", random.OneOf("Quick ", "Emoji ", "TypeMessage"))),
        (2, () => ClickThrough("LeaveTeamUp")));

    private void FightWithBots()
    {
        ClickThrough("TeamUpButton", "Invite", random.OneOf("Invite", "ReceiveRequests"), "Back");
        game.Wait(3);
        ClickThrough("BattleButton");
        game.Wait(random.OneOf(0, 2, 8, 8));
    }
}
