using Roriv.Game.Heroes.Detail;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Ambience;
using Roriv.Game.Lobby.Stand;
using Roriv.Server;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Tests.Lobby;

public sealed class LobbyPageTests : LobbyTest
{
    [Fact]
    public void The_lobby_shows_the_account_and_then_only_polls_for_signals()
    {
        using var game = Playtest.InLobby(player => (player.Gold, player.Gems, player.Trophies) = (1234, 56, 120));
        Assert.Equal(
            ["1234", "56", "120", "Orchard"], ((string[])["GoldValue", "GemValue", "Trophies", "ArenaName"]).Select(game.TextOf));
        Assert.Equal(1, MenuCharacterController.Instance.GetActiveHero()?.heroId);

        game.Wires.Requests.Clear();
        game.Wait(6);
        Assert.Equal(["CheckSignal"], game.Wires.Requests.Select(request => request.Name).Except(["Ping", "AckSignals"]));
    }

    [Fact]
    public void A_locked_feature_names_the_trophies_that_open_it()
    {
        using var game = Playtest.InLobby();
        (string Button, string Toast)[] locks =
        [
            ("QuestButton", "Opens at 20 trophies"),
            ("TeamUpButton", "Opens at 160 trophies"),
            ("ClanButton", "Opens at 350 trophies"),
            ("PiggyBankButton", "The piggy bank opens at 130 trophies"),
            ("TournamentButton", "Tournaments open at 590 trophies"),
        ];
        foreach (var (button, toast) in locks)
            AssertToast(game.Click(button), toast);

        Assert.Equal("UIManager", game.TopPage);
    }

    [Fact]
    public void The_battle_button_refuses_until_the_trophy_road_is_there_and_a_cancelled_search_leads_back()
    {
        using var game = Playtest.LoggingIn();
        game.Wires.Lose("GetTrophyRoadComplete");
        game.WaitForLobby();
        AssertToast(game.Click("BattleButton"), Strings.Get("ErrorTable", "something wrong, try again"));
        Assert.Empty(game.Wires.Sent("FindMatch"));

        game.Wires.Lose("GetTrophyRoadComplete", times: 0);
        game.Wait(2).Click("BattleButton").WaitUntil(() => game.Wires.Sent("FindMatch").Count > 0);
        Assert.False(game.IsVisible("BattleButton"));

        game.Click("CancelSearch").WaitForPage("UIManager").Wait(0.2f);
        Assert.True(game.CanClick("BattleButton") && game.IsVisible("GoldValue") && !MatchMake.Instance.enableMatchMake);
    }

    [Fact]
    public void A_ready_party_locks_the_lobby_and_a_shared_hero_cannot_get_ready()
    {
        using var game = Playtest.InLobby(AsVeteran with { Happenings = Happenings.Holiday, Now = EventPlay.During(1) });
        var me = new TeamPlayer { Id = game.PlayerId, HeroId = 1 };
        var party = new TeamUpModel { Id = "team", Leader = "mate", TeamPlayers = [me, new() { Id = "mate", HeroId = 1 }] };
        SocketIOController.Instance.GetFriendsListComplete!(new(), party, []);
        Assert.NotEqual(GameMode.Hunt, ActiveMode);
        Assert.False(game.IsVisible("ThemeButton"));

        AssertToast(game.Click("BattleButton"), "A teammate has already picked this hero");
        Assert.Empty(game.Wires.Sent("SetTeamupReady"));

        // A refusal carries an empty party, which must neither end the real one nor take the leader's theme away.
        SocketIOController.Instance.KickTeamupPlayerComplete!(new(), "mate", "not leader");
        Assert.False(game.IsVisible("ThemeButton"));

        SocketIOController.Instance.GetSignalComplete!(new TeammateChangedReadySignal { PlayerId = me.Id, IsReady = true });
        foreach (var button in (string[])["HeroesButton", "SkinButton", "HolidayButton"])
        {
            AssertToast(game.Wait(1.5f).ForgetHistory().Click(button), "You can’t do that while you are ready");
            Assert.DoesNotContain("SFX_Correct_Button", game.Sounds);
            Assert.Equal("UIManager", game.TopPage);
        }
    }

    [Fact]
    public void A_hero_chosen_through_the_skin_button_ends_in_the_lobby_with_nothing_to_go_back_to()
    {
        using var game = Playtest.InLobby(AsVeteran).Click("SkinButton").WaitForPage("CharacterDetail").Wait(0.5f);
        game.Find<CharacterDetailPageController>().OnSelectCharacter!(2, 0);
        game.WaitForPage("UIManager").Wait(1);

        Assert.Empty(PageManager.Instance.pageStack);
        Assert.False(PageManager.Instance.GetPageByName("CharacterDetail")!.Root.ActiveSelf);
        Assert.Equal((2, 2), (game.Account.SelectedHero, MenuCharacterController.Instance.GetActiveHero()?.heroId));
        Assert.Equal("Tondar", game.TextOf("HeroName"));
    }

    [Fact]
    public void A_practice_begun_in_the_settings_returns_there_with_the_lobby_one_step_back()
    {
        using var game = Playtest.InLobby();
        SaveManager.Save("ComeFromTry", true);
        SaveManager.Save("CallTryFrom", GoInTryFromData.FromSetting);

        game.ReturnFromBattle(_ => { }).WaitForPage("Setting").Wait(1);
        Assert.False(game.IsVisible("BattleButton") || game.IsVisible("GoldValue"));

        game.Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        Assert.Equal(("0", 1), (game.TextOf("Trophies"), MenuCharacterController.Instance.GetActiveHero()?.heroId));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("ComeFromTry", false)]
    [InlineData("ComeFromTournament", false)]
    public void The_hero_greets_only_from_his_stage(string mark, bool isHeard)
    {
        using var game = Playtest.AmongCups().PlayCup("gold").OpenCups();
        SaveManager.Save("ComeFromTournamentId", game.Server.RoundOf("gold"));
        SaveManager.Save("CallTryFrom", GoInTryFromData.FromSetting);
        if (mark != "")
            SaveManager.Save(mark, true);
        game.ForgetHistory().ReturnFromBattle(_ => { }).Wait(3);

        Assert.Equal((isHeard, isHeard), (game.TopPage == "UIManager", game.Sounds.Contains("SFX_Menu_Select")));
    }

    [Fact]
    public void A_newly_unlocked_team_up_holds_back_what_comes_by_itself_only_until_its_page_has_been_seen()
    {
        using var game = Playtest.LoggingIn(setup: AsVeteran with { Happenings = Server.Happenings.Tournaments });
        game.WaitForPage("UIManager");

        EventManager.Instance.SendGlobalEvent("UnLockTeamUp");

        game.WaitForPage("TeamUpPopUp").Wait(1).Press(Key.Escape).WaitForPage("TournamentOfferPopUp");
    }

    [Fact]
    public void Overlapping_loads_of_one_hero_make_one_figure_and_releasing_keeps_the_selected_one()
    {
        using var game = Playtest.InLobby();
        var stage = MenuCharacterController.Instance;
        Task[] loads = [stage.LoadHero(3, 0), stage.LoadHero(3, 0)];
        game.WaitUntil(() => loads.All(load => load.IsCompleted));
        Assert.Equal([1, 3], HeroIds());

        stage.ReleaseHeroes();
        game.Frames(1);
        Assert.Equal([1], HeroIds());

        IEnumerable<int> HeroIds() =>
            stage.Node.GetAllInChildren<HeroController>(includeInactive: true).Select(hero => hero.heroId);
    }

    [Fact]
    public void A_counter_follows_its_balance_by_itself_but_waits_for_what_flies_to_it()
    {
        using var game = Playtest.InLobby(player => player.Gold = 100);
        Data.Instance.SPlayerProfile.player.gold = 130;
        Assert.Equal("130", game.Frames(1).TextOf("GoldValue"));

        Data.Instance.SPlayerProfile.player.gold = 150;
        CurrencyRewardParticleManager.Instance!.PlayCollectParticles(CurrencyType.Gold, 20, Stage.Root);
        Assert.Equal("130", game.Wait(0.3f).TextOf("GoldValue"));
        Assert.Equal("150", game.Wait(2).TextOf("GoldValue"));
    }

    [Fact]
    public void A_balance_that_changes_under_a_running_counter_is_the_one_that_stays()
    {
        using var game = Playtest.InLobby();
        CurrenciesManager.Instance.SetIncreaseCurrencies();
        game.Wait(0.2f);

        Data.Instance.SPlayerProfile.player.gem = 7;
        CurrenciesManager.Instance.UpdateCurrencyData();
        game.Wait(1);

        Assert.Equal("7", CurrenciesManager.Instance.CounterOf(CurrencyType.Gem).value.Text);
    }

    [Fact]
    public void Counters_run_to_their_balances_in_Persian_too()
    {
        using var game = Playtest.InLobby(new Setup { Language = Locale.Persian });
        var gold = CurrenciesManager.Instance.CounterOf(CurrencyType.Gold).value;
        Data.Instance.SPlayerProfile.player.gold = 0;
        CurrenciesManager.Instance.SetIncreaseCurrencies();

        game.Wait(0.2f);
        Assert.InRange(int.Parse(gold.Text), 1, 99);
        Assert.NotEqual(Palette.Cream, gold.Color);
        game.Wait(0.5f);
        Assert.Equal(("0", Palette.Cream), (gold.Text, gold.Color));
    }

    [Fact]
    public void Weather_is_kept_for_the_run_and_a_season_without_any_stays_clear()
    {
        using var game = Playtest.Empty();
        var settings = VisualDataMenu.Instance.WeatherData;
        settings.weatherPercent = 100;
        Assert.Single(Stage.Add(new WeatherManager()).Node.Children);
        var first = SaveManager.Load<Weather>("WeatherData")!;
        Assert.Equal(SeasonType.Winter, first.season);

        game.Skip(TimeSpan.FromHours(25));
        Stage.Add(new WeatherManager());
        Assert.Equal(first.setTime, SaveManager.Load<Weather>("WeatherData")!.setTime);

        (settings.receiveData, settings.seasons) = (false, []);
        Assert.Empty(Stage.Add(new WeatherManager()).Node.Children);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(7, false)]
    public void Weather_stays_out_of_a_theme_without_a_sky(int theme, bool falls)
    {
        using var game = Playtest.InLobby(player => player.UseTheme(theme));
        SaveManager.Save("WeatherData", new Weather { state = true, season = SeasonType.Winter });
        var weather = Stage.Add(new WeatherManager());

        game.Frames(2);
        Assert.Equal(falls, Assert.Single(weather.Node.Children).ActiveSelf);
    }
}
