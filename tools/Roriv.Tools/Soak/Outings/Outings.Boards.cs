/*
 * Visits the leader boards, reports a player from there, and names an inviter. The random visits
 * click on by chance, while ReportChampion goes on only while each step succeeds.
 */
namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void ReadBoards() => ClickThrough(
        "LeaderBoardButton", random.OneOf("WeeklyLeaderBoard", "ClanLeaderBoard"), "TrophyLeaderBoard", "Place ",
        random.OneOf("Profile", "Report"), "InvalidName", "Confirm");

    /// <summary>No report of a bot is ever sent, and the best player is the only other person.</summary>
    private void ReportChampion()
    {
        if (Follow("LeaderBoardButton", "TrophyLeaderBoard") && game.Wait(2).TopPage == "LeaderBoard" && ClickExactly("Place 1"))
            Follow("Report", "InvalidName", "Confirm");
    }

    private void NameInviter()
    {
        ClickThrough("Drawer", "ReferralFriendsButton", "SetInviter");
        // The three codes are tried in random order, and one whose turn comes while the field
        // cannot be clicked is passed over.
        foreach (var code in random.Shuffled(["nobody00", game.ResidentCode(1), game.ResidentCode(2)]))
        {
            if (game.Wait(0.7f).CanClick("InviterCode"))
                game.Fill("InviterCode", code).Press(Key.Enter);
        }
    }
}
