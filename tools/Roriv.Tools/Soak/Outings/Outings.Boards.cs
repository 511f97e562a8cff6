namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void ReadBoards() => ClickThrough(
        "LeaderBoardButton", random.OneOf("WeeklyLeaderBoard", "ClanLeaderBoard"), "TrophyLeaderBoard", "Place ",
        random.OneOf("Profile", "Report"), "InvalidName", "Confirm");

    private void NameInviter()
    {
        ClickThrough("Drawer", "ReferralFriendsButton", "SetInviter");
        if (game.Wait(0.7f).CanClick("InviterCode"))
            game.Fill("InviterCode", random.OneOf("nobody00", game.ResidentCode(1), game.ResidentCode(2))).Press(Key.Enter);
    }
}
