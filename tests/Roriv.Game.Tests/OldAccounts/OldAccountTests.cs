/*
 * Restores two accounts from a stored SQL script and plays on with them: a login with a battle, a
 * start with tutorials on, a stop on the trophy road and a walk through the pages of the lobby.
 * The constructor fills practice.db in a temporary folder, and LogIn launches the game on that
 * same folder. As xunit builds a new instance for each test case, no case sees what another did to
 * the accounts. The page walk goes from the lobby through Enter, which relies on ReturnToLobby for
 * a known starting point.
 */
using Microsoft.Data.Sqlite;
using Roriv.Game.Account;
using Roriv.Game.Tests.Rewards;
using Roriv.Server;

namespace Roriv.Game.Tests.OldAccounts;

/// <summary>Accounts that an earlier version stored go on, whatever has been added since.</summary>
public sealed class OldAccountTests : IDisposable
{
    /// <summary>
    /// These ids and the wins expected below, 13 and 1, must match the rows of version-1.sql.
    /// </summary>
    private const string Newcomer = "hdr2xqm8dwahk9yxjwyy", Veteran = "2pf9dk3qga2aasnjyhzc";

    /// <summary>Controls that lead back, or into a battle.</summary>
    private static readonly string[] NoPages = ["Back", "Close", "Controls", "Try"];

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("roriv-");

    public OldAccountTests()
    {
        // Without pooling, disposing the connection closes the file; a pooled one could hold it
        // open and hinder the deletion of the folder.
        using var database = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "practice.db")};Pooling=false");
        database.Open();
        using var restore = database.CreateCommand();
        restore.CommandText = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "OldAccounts", "version-1.sql"));
        restore.ExecuteNonQuery();
    }

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData(Newcomer, 0, 13)]
    [InlineData(Veteran, 60, 1)]
    public void It_logs_in_gets_the_new_starting_goods_and_fights(string id, int daysLater, int wins)
    {
        using var game = LogIn(id, daysLater);
        Assert.Equal(wins, game.Account.Record.Wins);
        // Sara joins now, so her goods are the measure and no list has to be kept up to date here.
        Assert.Equal(game.AddOtherPlayer("Sara").Stored.StartingGoods, game.Account.StartingGoods);

        game.Click("BattleButton").WaitForBattle();
        var battle = game.TakeOverBattle().Match;
        // The battle isn't fought: the account's team gets a point and is declared the winner.
        int team = battle.HeroOf(id).Team;
        battle.World.Referee.Points[team]++;
        battle.World.Referee.End(team);
        game.SeeResult().Click("Exit").WaitForLobby();

        Assert.Equal(wins + 1, game.Account.Record.Wins);
    }

    [Fact]
    public void It_sees_no_tutorial_and_has_all_its_buttons()
    {
        using var game = LogIn(Newcomer, happenings: Happenings.Tutorials);

        game.WaitUntil(() => game.CanClick("ChatButton") && game.CanClick("TrophyButton"), seconds: 3);
        game.Click("BattleButton").WaitForBattle();

        Assert.DoesNotContain(game.LogLines, line => line.Contains("Tutorial"));
    }

    [Fact]
    public void It_is_led_to_the_first_stop_that_was_added_between_those_it_had_claimed()
    {
        using var game = LogIn(Veteran);
        int[] stops = [650, 690, 730];
        Assert.Equal([650, 730], stops.Where(game.Account.Road.Claimed.Contains));

        Assert.Equal([RewardsType.MysteryBox], game.Click("TrophyButton").Wait(2).Click("Milestone 690").TapThrough());

        Assert.Equal(stops, stops.Where(game.Account.Road.Claimed.Contains));
        game.AssertALoginAgrees();
    }

    /// <summary>Buttons are found, not listed, so a new page is covered. An error or a missing answer fails the test.</summary>
    [Theory]
    [InlineData(Newcomer)]
    [InlineData(Veteran)]
    public void It_opens_every_page_of_the_lobby(string id)
    {
        using var game = LogIn(id);

        // Some buttons come in after the others.
        var inLobby = Buttons(game.Wait(3));
        // Only names that weren't there before the drawer opened remain, so these are the buttons
        // it adds.
        var inDrawer = Buttons(game.Click("Drawer").Wait(1)).Except(inLobby).ToList();
        HashSet<string?> opened = [], reached = [];

        foreach (string button in inDrawer.Concat(inLobby).Except(["BattleButton", "Drawer"]))
        {
            if (Enter(game, button) is not { } page)
                continue;

            // Of the rows of a list, one stands for all.
            var controls = opened.Add(page) && page != "UIManager" ? Buttons(game) : [];
            // Controls are tried once per page, as Add gives false for a page seen before. Names
            // are grouped by their first word, so "Milestone 650" would also stand for "Milestone
            // 690".
            foreach (string control in controls.DistinctBy(name => name.Split(' ')[0]).Except(NoPages))
            {
                // The last control may have led elsewhere. One Escape is tried first; if that
                // doesn't bring the page back, it is entered anew from the lobby.
                if (game.TopPage != page && game.Press(Key.Escape).Wait(0.5f).TopPage != page)
                    Enter(game, button);
                if (game.CanClick(control))
                    reached.Add(game.Click(control).Wait(1).TopPage);
            }
        }

        // A walk that found no buttons would raise no error either, so some pages must have been
        // seen.
        Assert.Superset(new HashSet<string?> { "Setting", "CharacterDetail", "AddFriends", "LeaderBoard" }, opened);
        Assert.Superset(new HashSet<string?> { "Credit", "Reward", "AvatarSelectPopup", "UpgradePopUp" }, reached);
    }

    /// <summary>The page that a button of the lobby opens; none if the button has gone through an earlier click.</summary>
    private static string? Enter(Playtest game, string button)
    {
        ReturnToLobby(game);
        // A button may sit in the lobby or in the drawer, so the drawer is opened only if the
        // first look fails.
        return game.CanClick(button) || game.Click("Drawer").Wait(1).CanClick(button) ? game.Click(button).Wait(2).TopPage : null;
    }

    private static List<string> Buttons(Playtest game) => [.. game.Clickable.Select(node => node.Name)];

    /// <summary>What the back key doesn't close, such as an opened chest, a new start does.</summary>
    private static void ReturnToLobby(Playtest game)
    {
        for (var step = 0; step < 3 && game.TopPage != "UIManager"; step++)
            game.Press(Key.Escape).Wait(1);
        if (game.TopPage != "UIManager")
            game.Restart().WaitForLobby();
    }

    private Playtest LogIn(string id, int daysLater = 0, Happenings happenings = Happenings.None)
    {
        var setup = new Setup { ServerData = folder.FullName, Happenings = happenings };
        var game = Playtest.Launch(setup with { Now = setup.Now.AddDays(daysLater) });
        // The account has to be named before the wait for the lobby, in which the login takes
        // place.
        SavedAccount.Set(id, "old-device");
        return game.WaitForLobby();
    }
}
