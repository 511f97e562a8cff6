/*
 * Follows start-up from the first launch to the lobby, and its failures: silence, a stopped
 * server, no network, version differences and a ban. Most tests let the game reach a known point,
 * disturb the server or the wires, and then check which page holds the player and how he gets on.
 * Where a way out exists, the test removes the cause and goes on to the lobby, so being stuck
 * afterwards counts as a failure too.
 */
using Roriv.Game.StartUp;

namespace Roriv.Game.Tests.StartUp;

public sealed class StartUpTests
{
    private const string NameField = "SignUpManager/Name";

    [Fact]
    public void A_new_player_chooses_a_name_and_the_next_start_goes_straight_to_the_lobby()
    {
        // Two letters are one too few. Enter must be refused just like the locked button, without
        // a request being sent.
        using var game = Playtest.Launch().WaitForNameStep().Type("ab").Press(Key.Enter).Wait(1);
        Assert.False(game.Find<Button>("Confirm").Interactable);
        Assert.True(game.Shows("at least 3 letters"));
        Assert.Empty(game.Wires.Sent("Rename"));

        // The name is stored without the spaces around it, as the comparison below shows.
        game.Fill(NameField, " آرش ").Press(Key.Enter).WaitForLobby();
        var id = game.PlayerId;
        game.Restart().WaitForLobby();

        // Still one account after two starts, so the second used the saved one.
        Assert.Equal([id], game.Server.PlayerIds);
        Assert.Equal((id, "آرش"), (Data.Instance.SPlayerProfile.player.id, Data.Instance.SPlayerProfile.player.name));
        // The authentication code opens the account and therefore must not appear in the log.
        Assert.DoesNotContain(game.LogLines, line => line.Contains(SaveManager.Load<string>("authentication")!));
    }

    [Fact]
    public void A_slow_server_that_answers_every_repetition_still_makes_one_account_that_is_kept()
    {
        using var game = Playtest.Launch();
        // At this delay requests are repeated although each is answered, so several sign-ups may
        // arrive. They must all end in the one account that the client keeps.
        game.Wires.Delay = 0.9f;

        game.WaitUntil(() => game.CanClick(NameField), 60).Type("Deniz").Click("Confirm").WaitForLobby();

        Assert.Equal([game.PlayerId], game.Server.PlayerIds);
        Assert.Equal(Locale.English, Strings.Locale);
    }

    [Fact]
    public void A_name_that_gets_no_answer_frees_the_field_again()
    {
        using var game = Playtest.Launch().WaitForNameStep();
        game.Wires.Lose("Rename", times: 7);

        game.Type("Deniz").Click("Confirm").Wait(1);
        // While the request is under way the field is locked, so the name cannot change beneath
        // it.
        Assert.False(game.Find<InputField>(NameField).IsUsable);

        // Makes 8 seconds since the click, by which time the client must have given up and freed
        // the field.
        game.Wait(7);
        Assert.True(game.Shows(Strings.Get("ErrorTable", "something wrong, try again")));

        // The name is not typed again; it must still be in the field.
        game.Click("Confirm").WaitForLobby();
    }

    [Fact]
    public void A_stopped_server_gives_one_pop_up_whose_button_brings_the_lobby_back()
    {
        using var game = Playtest.InLobby();
        game.Server.Stop();
        // A short silence must not disturb the player: nothing at 6.5 seconds, then the pop-up
        // within the next 3.
        game.Wait(6.5f);
        Assert.Equal("UIManager", game.TopPage);

        // Five more seconds of failing and an Escape may neither add a second pop-up nor close the
        // first.
        game.WaitForPage("DefaultPopUp", seconds: 3).Wait(5).Press(Key.Escape).Wait(1);
        Assert.Single(Stage.FindAll<DefaultPopUp>());
        Assert.True(game.Shows("Connection Lost"));

        game.Server.Start();
        game.Click("DefaultPopUp/Confirm").WaitForScene("Splash").WaitForLobby();
    }

    [Fact]
    public void Without_a_network_the_failure_comes_in_the_saved_language_and_cannot_be_left()
    {
        Locale? option = Locale.Turkish;
        // The lambda captures the variable, not its value. Setting option to null later takes the
        // language away from the next start, so Turkish can then only come from what was saved.
        using var game = Playtest.InLobby(new Setup { Settings = build => build.Language = option });
        (option, game.Wires.IsOffline) = (null, true);

        game.Restart().WaitForPage("LocalizationPopUp").Press(Key.Escape).Wait(1);
        Assert.True(game.Shows("Bağlantı koptu"));

        game.Click("Help").WaitForText("Bu özellik şimdilik kullanılamıyor");

        game.Wires.IsOffline = false;
        game.Click("Confirm").WaitForLobby();
    }

    [Fact]
    public void A_visual_catalogue_that_does_not_load_ends_in_the_failure_pop_up()
    {
        using var game = Playtest.LoggingIn();
        // Replaces the catalogue with a string, which loads but has the wrong type. It must be in
        // place before start-up asks for it.
        AssetCatalogue.Define(nameof(VisualDataBattle), () => "something else");

        game.WaitForPage("LocalizationPopUp");
    }

    [Fact]
    public void A_newer_server_stops_start_up_for_good()
    {
        using var game = Playtest.Launch(
            new Setup { Settings = build => build.Store.lastVersionURL = "https://roriv.example/get" });
        // 1.1 is newer than the client, which cannot go on. GetConfig is never sent, so start-up
        // stops at the version check, and the button only opens the store link.
        game.Server.Settings.Version = "1.1";

        game.WaitForPage("DefaultPopUp").Click("Confirm").Wait(3);

        Assert.True(game.Shows("out of date"));
        Assert.Equal(["https://roriv.example/get"], game.Device.OpenedUrls);
        Assert.Empty(game.Wires.Sent("GetConfig"));
    }

    [Fact]
    public void An_older_server_moves_the_client_to_the_test_server_until_that_sends_it_back()
    {
        using var game = Playtest.LoggingIn();
        var mainAccount = game.PlayerId;
        game.Wires.Answer("GetVersion", """{"Version":{"Major":"0.9","Minor":0},"TestServer":{"URL":"localhost","Port":4321}}""");
        game.WaitForNameStep().Type("Tester").Click("Confirm").WaitForLobby();
        // The test server gets an account of its own; the main one must survive for the return.
        Assert.NotEqual(mainAccount, game.PlayerId);
        Assert.Equal(("localhost:4321", 4321), (game.Preferences.GetString("TestServerIP"), game.Wires.Connections.Last().Port));

        // The test server is ahead of the client. That must not be held against the main server.
        game.Wires.Answer("GetVersion", """{"Version":{"Major":"2.0","Minor":0},"ResetAndConnectToMainServer":true}""");
        // The removed key shows that the client has obeyed the order to go back. Only then may the
        // answer change, or the order would be lost.
        game.Restart().WaitUntil(() => !game.Preferences.HasKey("TestServerIP"));
        game.Wires.Answer("GetVersion", """{"Version":{"Major":"1.0","Minor":0}}""");
        game.WaitForLobby();
        Assert.Equal(mainAccount, game.PlayerId);
    }

    [Fact]
    public void A_ban_counts_down_and_restarts_the_game_at_zero()
    {
        using var game = Playtest.InLobby();
        game.Server.Ban(game.PlayerId, SignInErrorReason.Cheat, TimeSpan.FromMinutes(2));

        // Escape must not help, and after 115 of the 120 seconds the ban still stands. The restart
        // then has 8 seconds to come.
        game.WaitForPage("BanPopUp").Press(Key.Escape).Wait(115);
        Assert.Equal("BanPopUp", game.TopPage);
        Assert.NotEqual("", game.Find<TimerManager>().timer.Text);

        game.WaitForScene("Splash", seconds: 8).WaitForLobby();
    }

    /// <summary>
    /// The total alone picks the unit: 900 stays in bytes, and 1,572,864 of 3,145,728 is 1.5 of
    /// 3MB. In the last case 100 / 1024 is about 0.098, written as 0.1.
    /// </summary>
    [Theory]
    [InlineData(900, 512, "512/900Bytes")]
    [InlineData(3_145_728, 1_572_864, "1.5/3MB")]
    [InlineData(2048, 100, "0.1/2KB")]
    public void Download_progress_is_written_in_the_unit_of_the_total(long total, long done, string text) =>
        Assert.Equal(text, Loading.Conv(total, done));
}
