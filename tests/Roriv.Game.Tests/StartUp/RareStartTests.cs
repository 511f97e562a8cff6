/*
 * Forces start-up into its exceptional branches: lost accounts, test servers, unreadable answers,
 * downloads, linked games accounts, blocks and links from outside. The tests change the server's
 * settings, lay a fixed answer over a request with Wires.Answer, or give the runtime another
 * machine or service. That has to happen before start-up reaches the step in question, so many
 * begin with Playtest.Launch or LoggingIn instead of the lobby. GamesService stands in for the
 * platform's sign-in and succeeds at once.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Engine.Device;
using Roriv.Game.Account;
using Roriv.Game.Lobby;
using Roriv.Game.StartUp;

namespace Roriv.Game.Tests.StartUp;

/// <summary>The ways through start-up that the practice server never takes by itself.</summary>
public sealed class RareStartTests
{
    [Fact]
    public void A_server_that_has_lost_the_account_leaves_its_code_in_a_file_to_go_back_to()
    {
        // No player exists yet, so the forged account saved below is the only one the device
        // knows.
        using var game = Playtest.Launch();
        var file = Path.Combine(game.Device.DataFolder, "preferences.json");
        // Puts the preferences into a real file, since the test looks for a copy on disk. The
        // forged account must be saved after this, or it would go into the earlier store.
        Runtime.Provide(new Machine(game.Device, game.Wires.Network, new PreferenceStore(file)));
        SavedAccount.Set("forgotten", "the-only-copy");

        game.WaitForNameStep();

        Assert.NotEqual("forgotten", game.PlayerId);
        // Exactly one old file may exist. Reading through it proves that the copy is a usable
        // preference file and still holds the old code.
        Machine.Preferences = new PreferenceStore(Assert.Single(Directory.GetFiles(game.Device.DataFolder, "*.old*")));
        Assert.Equal("the-only-copy", SaveManager.Load<string>("authentication"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_a_server_that_does_not_know_him_the_player_keeps_his_language(bool isOtherServer)
    {
        using var game = Playtest.InLobby(new Setup { Language = null, Settings = build => build.Store.serverTestPort = 4321 });
        game.Open("Setting").Click("Language").Click("Option 0").Wait(1);
        // Two ways of not being known: version 0.9 sends the client to the test server on port
        // 4321, while the forged id is unknown to the usual one.
        if (isOtherServer)
            game.Server.Settings.Version = "0.9";
        else
            SavedAccount.Set("forgotten", "its-code");

        game.Restart();
        if (!isOtherServer)
            game.WaitForText("Your old account was not found");
        // The second restart shows that the language was saved and did not merely last in memory.
        game.WaitForNameStep().Restart().WaitForNameStep();

        Assert.Equal(Locale.English, Strings.Locale);
    }

    [Fact]
    public void A_test_server_that_the_answer_did_not_name_is_not_saved()
    {
        using var game = Playtest.LoggingIn(setup: new() { Settings = build => build.Store.serverTestPort = 4321 });
        // The older version makes the client turn to port 4321, which here comes from the build
        // and not from the server's answer.
        game.Server.Settings.Version = "0.9";
        game.WaitForNameStep();
        Assert.Equal(4321, game.Wires.Connections.Last().Port);

        game.Server.Settings.Version = "1.0";
        game.Restart().WaitForLobby();
        // Had the port been saved, the client would go to 4321 again although the versions now
        // agree.
        Assert.NotEqual(4321, game.Wires.Connections.Last().Port);
    }

    [Fact]
    public void The_developers_panel_keeps_an_account_for_each_server()
    {
        using var game = Playtest.LoggingIn(
            setup: new() { Settings = build => (build.Store.developMode, build.Store.serverTestPort) = (true, 4321) });
        var mainAccount = game.PlayerId;
        // Start without a choice leads to the test server, where the player has no account yet and
        // is asked for a name.
        game.WaitUntil(() => game.CanClick("Start")).Click("Start").WaitForNameStep();
        Assert.NotEqual(mainAccount, game.PlayerId);

        // Choosing External must bring the first account back, so the second one may not have
        // overwritten it.
        game.Restart().WaitUntil(() => game.CanClick("Start")).Click("External").Click("Start").WaitForLobby();
        Assert.Equal(mainAccount, game.PlayerId);
    }

    [Fact]
    public void A_request_that_fails_on_the_server_ends_in_connection_lost()
    {
        using var game = Playtest.Launch().Allow("The disk is full");
        // Throws while the new player is being made, so the request reaches the server but fails
        // there. Setting it to null below lifts the fault before the player tries again.
        game.Server.Settings.ArrangeNewPlayer = _ => throw new IOException("The disk is full");
        game.WaitForText("Connection Lost");

        game.Server.Settings.ArrangeNewPlayer = null;
        game.Wait(1).Click("DefaultPopUp/Confirm").WaitForNameStep();
    }

    [Theory]
    [InlineData("GetVersion")]
    [InlineData("GetConfig")]
    [InlineData("GetClanConfig")]
    [InlineData("Login")]
    [InlineData("Signup")]
    public void An_answer_that_can_never_be_read_ends_in_the_failure_page(string request)
    {
        // Signup is sent only by a device without an account, so that case needs a fresh launch;
        // the other four start from an existing one.
        using var game = (request == "Signup" ? Playtest.Launch() : Playtest.LoggingIn()).Allow("GetError");
        // An array is valid JSON but not the object expected, so asking again brings the same
        // failure until null restores the real answer.
        game.Wires.Answer(request, "[]");
        game.WaitForPage("LocalizationPopUp", seconds: 40);

        game.Wires.Answer(request, null);
        // A second GetVersion shows that the button begins start-up anew instead of repeating only
        // the failed request.
        game.Wait(1).Click("LocalizationPopUp/Confirm").WaitUntil(() => game.Wires.Sent("GetVersion").Count > 1);
        _ = request == "Signup" ? game.WaitForNameStep() : game.WaitForLobby();
    }

    [Fact]
    public void Remote_assets_are_downloaded_once_and_the_bar_ends_on_their_size()
    {
        using var game = Playtest.LoggingIn();
        // 3 << 20 is 3,145,728 bytes, shown as 3MB. The catalogue entry below must carry the same
        // length and the hash of these bytes.
        var bytes = game.Wires.Files["/remote/big.bin"] = new byte[3 << 20];
        var file = new RemoteFile("big.bin", bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        game.Wires.Files["/remote/catalog.json"] =
            JsonSerializer.SerializeToUtf8Bytes(new RemoteCatalog(new() { ["Remote"] = [file] }));
        // Slows the download enough for its steps to be seen. The bar must then stay on the full
        // size for 0.8 seconds.
        game.Wires.Delay = 0.3f;

        game.WaitForText("0/3MB").WaitForText("Downloading").WaitForText("3/3MB").Wait(0.8f);
        Assert.True(game.Shows("3/3MB"));

        game.WaitForLobby().Restart().WaitForLobby();
        // The second start must use the stored file; another fetch would make two entries.
        Assert.Single(game.Wires.Fetched, url => url.AbsolutePath == "/remote/big.bin");
    }

    [Fact]
    public void The_servers_splash_picture_is_shown_from_the_next_start_on()
    {
        using var game = Playtest.LoggingIn();
        game.Wires.Files["/cover.svg"] = Encoding.UTF8.GetBytes(
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 9"><rect width="16" height="9" fill="red"/></svg>""");
        // Starts from the server's real configuration and changes only the splash entry, so that
        // everything else stays readable.
        var config = JsonSerializer.SerializeToNode(game.AddOtherPlayer("Sara").Ask("GetConfig"))!;
        config["SplashScreen"] = JsonNode.Parse("""{"ImageURL":"http://127.0.0.1/cover.svg", "LogoPosition":"Bottom Right"}""");
        game.Wires.Answer("GetConfig", config.ToJsonString());
        // Login comes after the configuration, so the new picture is known by now, yet this start
        // still shows the built-in one.
        game.WaitUntil(() => game.Wires.Sent("Login").Count > 0);
        Assert.Contains("menu/splash", Cover().Select(image => image.Picture?.Name));

        game.WaitForLobby().Restart().Wait(0.2f);
        Assert.DoesNotContain("menu/splash", Cover().Select(image => image.Picture?.Name));
        var logo = Cover().First(image => image.Picture?.Name.Contains("logo") == true).Node.ScreenRect().Center;
        // Bottom right means a small Y here, as Y counts upwards from the lower edge.
        Assert.True(logo.X > Screen.Size.X / 2 && logo.Y < Screen.Size.Y / 2, $"The logo is at {logo}");

        static IEnumerable<Image> Cover() => SplashScreen.Instance.Node.GetAllInChildren<Image>();
    }

    [Fact]
    public void A_games_account_is_linked_from_the_settings()
    {
        using var game = Playtest.InLobby();
        Runtime.Provide<IGamesService>(new GamesService());
        game.Wires.Answer("SetGMail", """{"Status":0}""");

        game.Open("Setting").Wait(1).Click("GamesAccount").WaitForText(Strings.Get("Account", "Success Link Account"));

        Assert.Equal("arash@games.example", Data.Instance.SPlayerProfile.player.gmail);
        Assert.True(game.IsVisible("GamesAccount/Linked"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_device_with_a_games_account_signs_up_with_it_or_takes_over_its_player(bool hasPlayer)
    {
        using var game = Playtest.Launch();
        // With a player, the account exists on the server while the device knows nothing of it.
        // Without one, the empty id in the answer says that nobody was found.
        var (id, _, code) = hasPlayer ? game.Server.AddPlayer() : new("", "", "");
        Runtime.Provide<IGamesService>(new GamesService());
        var player = new { Id = id, Name = "Arash", GMail = "", PublicId = "", AuthCode = code };
        game.Wires.Answer("CheckGMail", JsonSerializer.Serialize(player));

        GoogleGameServices.Instance.SignIn(null);

        if (!hasPlayer)
        {
            // Nothing to take over, so the test ends once the sign-up request carries the games
            // account's address.
            game.WaitUntil(() => game.Wires.Sent("Signup").Count > 0);
            Assert.Contains("arash@games.example", game.Wires.Sent("Signup")[0].ToString());
            return;
        }

        game.WaitForPage("RecoveryAccountPopUp").Wait(1).Click("RecoveryAccountPopUp/Confirm").WaitForLobby();
        Assert.Equal(id, game.PlayerId);
        // Taking over must not create a second player on the way.
        Assert.Empty(game.Wires.Sent("Signup"));
    }

    [Fact]
    public void An_unknown_reason_for_a_block_gets_the_general_words()
    {
        using var game = Playtest.InLobby();
        // Reason 9 has no words of its own, so the text has to fall back to the general one.
        game.Wires.Push("GetInterruptReasonComplete", """{"Reason":9, "Time":"0-00:00:00"}""");
        game.WaitForText(Strings.Get("SignInError", "NoneDescription"));
    }

    [Fact]
    public void A_link_that_arrives_during_start_up_or_later_is_followed()
    {
        using var game = Playtest.LoggingIn();
        // Arrives before the lobby exists, so the link has to be kept until its page can open. The
        // second one below comes with the lobby running.
        DeepLinkManager.Receive("roriv?page=news");
        game.WaitForPage("VersionsManager").Wait(1).Press(Key.Escape).Wait(1);

        DeepLinkManager.Receive("roriv?page=shop");
        game.WaitForPage("Shop");
    }

    private sealed class GamesService : IGamesService
    {
        /// <summary>
        /// Null until Authenticate has run and again after SignOut.
        /// </summary>
        public GamesAccount? Account { get; private set; }

        /// <summary>
        /// Ignores configuration and prompt and answers within the call. The account is set first,
        /// so the callback can already read it.
        /// </summary>
        public void Authenticate(SignInConfiguration configuration, SignInPrompt prompt, Action<SignInStatus> answer)
        {
            Account = new("games-1", "arash@games.example");
            answer(SignInStatus.Success);
        }

        public void SignOut() => Account = null;
    }
}
