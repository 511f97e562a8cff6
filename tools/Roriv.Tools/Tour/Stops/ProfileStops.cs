/*
 * Supplies the tour's stops for the profile page, as names paired with functions that turn a Setup
 * into a Playtest left in the state to show. Many of them start from Own, which dresses up a
 * veteran player and opens the profile, and then add the clicks that lead to one chooser, medal or
 * question. Ceremony goes one step further from Own, while Other reaches the profile of another
 * user. AllMedals opens no page and draws its own sheet in an empty game.
 */
using Roriv.Game.Progression.Profile;
using Roriv.Game.Progression.Profile.Medals;
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>Profiles, their choosers, the medals and the report.</summary>
internal sealed class ProfileStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("profile-own", Own),
        new("profile-newcomer", setup => Playtest.InLobby(setup).OpenProfile().Click("TrophyProgress")),
        new("profile-other", setup => Other(setup).Click("Medal Kill")),
        new("profile-avatars", setup => Own(setup).Click("ChangeAvatar")),
        new("profile-banners", setup => Own(setup).Click("ChangeBanner")),
        new("profile-deck", setup => Own(setup).Click("MedalSlot 1")),
        new("profile-medal", setup => Own(setup).Click("Medal Kill")),
        new("profile-medal-top", setup => Own(setup).Click("Medal Win")),
        new("profile-ceremony-before", Ceremony) { SettleSeconds = 1.4f },
        new("profile-ceremony", Ceremony) { SettleSeconds = 3.2f },
        new("profile-medal-levels", AllMedals),
        new("profile-rename-question", setup => Own(setup).Click("Rename")),
        new("profile-rename", setup => Own(setup).EnterNewName("Rostam").Fill("NewName", "Rustam").Click("Confirm")),
        new("profile-report", setup => Playtest.InLobby(setup).Open("ConfirmReportPopUp", Report()).Click("Cheat")),
    ];

    private static Playtest Own(Setup setup) => Playtest.InLobby(player =>
    {
        // Decorate runs first, so the renames and the phone set after it are the values that stay.
        Playtest.Decorate(player);
        (player.Renames, player.Phone) = (2, "+98-9123456789");
    }, setup with { StartAs = StartAs.Veteran }).OpenProfile();

    private static Playtest Ceremony(Setup setup) => Own(setup).Click("Medal MVP").WaitForPage(GetMedalPage.PageName);

    private static Playtest Other(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        // This call stands outside the Playtest chain, so the game is kept in a variable and waits
        // for the page before a caller clicks on it.
        LoadProfile.Open("AI#7");
        return game.WaitForPage("Profile");
    }

    private static Playtest AllMedals(Setup setup)
    {
        var game = Playtest.Empty(setup);
        var ids = MedalView.Catalogue().ConvertAll(entry => entry.id);
        game.Show(Group(Kit.Backdrop(), Column(gap: 24, Sheet(106), Sheet(62))).Fill());
        return game;

        // Levels run in the outer loop and ids in the inner one. With ids.Count columns, a row is
        // therefore one level, 0 to 3, and a column is one medal.
        Node Sheet(float size) =>
            Grid(ids.Count, 2, Enumerable.Range(0, 4).SelectMany(level => ids.Select(id => MedalView.Of(id, level, size))));
    }

    private static ReportUser Report() => new()
    {
        userData = new() { playerId = "AI#7", name = "Roya the Bold" },
        reportTypes = [new() { reportType = ReportType.InvalidName }, new() { reportType = ReportType.Cheat }],
    };
}
