/*
 * Plays the match search from the lobby to the battle, and the hero power widget, through a
 * simulated game whose clicks, wires and server the tests control. Each test starts its own
 * Playtest, disturbs the exchange with a delay, a lost answer, an error or a cut line, and lets
 * game time pass with Wait or WaitUntil. It then checks the screen, the requests sent and the
 * singletons such as MatchMake and Data. Cards tells several tests how far the deal of player
 * cards has come.
 */
using Roriv.Game.Battle;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Tests.Matches;

public sealed class SearchTests
{
    [Theory]
    [InlineData(0, 1.5f)]
    [InlineData(0.8f, 0.5f)] // The search asks again while the cancelling is on its way.
    public void Cancelling_leaves_no_match_on_the_server(float delay, float cancelAfter)
    {
        using var game = Playtest.InLobby();
        game.Wires.Delay = delay;
        game.Click("BattleButton").Wait(cancelAfter).Click("CancelSearch").WaitUntil(() => game.CanClick("BattleButton"));
        // Counted once the battle button can be clicked again, so a request repeated in the six
        // seconds after it would show as a higher count.
        var asked = game.Wires.Sent("FindMatch").Count;
        game.Wait(6);

        Assert.Empty(game.Server.Battles.Running);
        Assert.Equal(asked, game.Wires.Sent("FindMatch").Count);
        Assert.True(PhysicalBack.physicalBackState);
    }

    /// <summary>Two clicks, of which the second is answered when the next search is under way.</summary>
    [Fact]
    public void A_search_outlives_the_late_answers_to_an_earlier_cancel()
    {
        using var game = Playtest.InLobby();
        game.Wires.Delay = 0.3f;
        // The delay holds in each direction, so an answer takes about 0.6 seconds. The cancels
        // leave at 1 and 1.5 seconds, and the second is answered at about 2.1, within the wait
        // that follows the new search.
        game.Click("BattleButton").Wait(1).Click("CancelSearch").Wait(0.5f).Click("CancelSearch");
        game.WaitUntil(() => game.CanClick("BattleButton")).Click("BattleButton").Wait(1);

        Assert.True(MatchMake.Instance.enableMatchMake);
        game.WaitForScene("Battle");
    }

    [Fact]
    public void A_double_click_searches_and_another_cancels_without_reaching_what_lies_beneath()
    {
        using var game = Playtest.InLobby();
        var battleButton = game.Find("BattleButton").ScreenRect();

        game.DoubleClick("BattleButton").Wait(0.5f);
        // The second click of a double click lands where the battle button was, so the cancel
        // button must not be centred there.
        Assert.False(battleButton.Contains(game.Find("CancelSearch").ScreenRect().Center));
        Assert.Empty(game.Wires.Sent("CancelFindMatch"));

        game.DoubleClick("CancelSearch").Wait(1);
        Assert.Equal(("UIManager", true), (game.TopPage, game.CanClick("BattleButton")));
    }

    [Fact]
    public void An_error_among_the_cards_brings_the_lobby_back_as_it_was()
    {
        using var game = Playtest.InLobby();
        static object State() =>
            (Data.Instance.socketType, SocketIOController.Instance.socketIOFullEnable, ReloadManager.Instance.GetReloadState());
        var before = State();

        game.Click("BattleButton").WaitUntil(() => Cards(game) == 3);
        // Shows that the search does change the compared state; without this, the equality at the
        // end would prove nothing.
        Assert.NotEqual(before, State());
        game.Wires.Push("FindMatchComplete", """{"Error":"gone"}""");
        game.Wait(8);

        Assert.Equal(before, State());
        Assert.True(game.CanClick("BattleButton"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_line_that_dies_before_the_battle_leaves_a_way_back(int cardsDealt)
    {
        using var game = Playtest.InLobby();
        game.Click("BattleButton").WaitUntil(() => Cards(game) == cardsDealt);

        game.Wires.IsCut = true;
        game.WaitForText("Connection Lost", seconds: 60).Wait(1).Click("Confirm").WaitForScene("Splash").Wait(1);

        Assert.False(game.IsVisible("Required"));
    }

    [Fact]
    public void A_party_member_is_there_from_the_start_and_is_not_dealt_twice()
    {
        using var game = Playtest.InLobby();
        game.Server.Settings.StableMode = GameMode.KillPoint;
        // The server's own answers are dropped, so only the two passed in by hand below deal
        // cards.
        game.Wires.Lose("FindMatchComplete");
        MatchMake.Instance.SetState(true);
        MatchMakePlayer Player(int pid) =>
            new() { pid = (byte)pid, playerId = $"id{pid}", heroId = 1, playerMetaData = new() { Name = $"Player {pid}" } };
        var search = new Models.MatchMake { status = "finding", mode = GameMode.KillPoint, playerRequired = 6 };
        search.teammates.Add(Player(5));
        // Skips the first card found, which leaves the five other players in the order of their
        // places.
        string[] Names() =>
            [.. Stage.FindAll<MatchPlayer>().Select(card => card.Node.Find("PlayerName")!.Get<Label>()!.Text).Skip(1)];

        SocketIOController.Instance.FindMatchComplete!(search, null, "");
        Assert.Equal(["Player 5", "", "", "", ""], Names());
        Assert.Contains("2", game.TextOf("Found"));

        (Data.Instance.SBattleData.myTeamid, Data.Instance.SBattleData.myPid) = (1, 4);
        // Ids 0 to 2 form team 0, and 3 to 5 form team 1, to which the player with id 4 belongs.
        var teams = Enumerable.Range(0, 6).Select(Player).Chunk(3)
            .Select((team, id) => new Team { teamid = (byte)id, players = [.. team] });
        SocketIOController.Instance.FindMatchComplete!(search with { status = "ok", teams = [.. teams] }, null, "");
        game.WaitUntil(() => Names()[^1] != "");
        // Player 5 keeps the first place, teammate 3 fills the next, and the opponents follow.
        Assert.Equal(["Player 5", "Player 3", "Player 0", "Player 1", "Player 2"], Names());
    }

    [Fact]
    public void Only_one_power_widget_is_open_and_it_closes_by_itself()
    {
        using var game = Playtest.Empty();
        Data.Instance.SCaches.heroLevelups[Rarity.Common] = [new() { level = 1 }, new() { level = 5 }];
        var (first, second) = (new HeroPowerController().Named("First"), new HeroPowerController().Named("Second"));
        game.Show(Row(gap: 400, first, second));
        // The 5 equals the highest level in the cached table, so the text below has MAX where Lv.
        // 5 would stand.
        first.Initial(new(heroId: 1, 5, 3, 2, 1, 0, 1) { hasLevelup = [true, true] }, hasDetailsPage: true);
        second.Initial(new(heroId: 1, 1, 1, 1, 0, 0, 0), hasDetailsPage: true);

        game.Click("First").Wait(0.3f);
        Assert.Equal("128 MAX Lv. 3 Lv. 2 Lv. 1 Lv. 1", game.TextOf("First"));
        Assert.Single(game.FindAll("First/LevelUp"));
        // Still open 4.5 seconds after its click and closed a second later, which brackets the
        // time it stays open.
        game.Click("Second").Wait(4.5f);
        Assert.Equal((false, true), (first.contentsShow, second.contentsShow));
        game.Wait(1);
        Assert.False(second.contentsShow);
    }

    /// <summary>
    /// A card counts only when opaque and at X zero, so one still on its way in is left out.
    /// </summary>
    internal static int Cards(Playtest game) => game.FindAll("MatchPlayer").Count(card => card is { Alpha: 1, X: 0 });
}
