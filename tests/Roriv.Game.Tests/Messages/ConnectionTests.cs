/*
 * Drives Socket through the life of a session: opening, pinging, falling silent, and being
 * restarted or blocked by the server. The tests push server messages with Push, move game time on
 * with game.Wait, and then read the scene, the top page, the ping count and what was sent.
 * AnswersPings decides whether the server side replies to pings, and socketIOFullEnable whether
 * silence and a Reload take effect. Times matter here, because the waits are chosen to fall just
 * before and just after a limit.
 */
namespace Roriv.Game.Tests.Messages;

/// <summary>Opening the connection, keeping it alive, and the ways in which a session ends.</summary>
public sealed class ConnectionTests : ConnectedTest
{
    public ConnectionTests() => Stage.Define("Splash", () => []);

    [Fact]
    public void The_identity_is_escaped_and_never_logged_and_nothing_is_sent_before_the_connection_stands()
    {
        // Both values hold characters that mean something in a URL. Unescaped, the & in "a&b"
        // would begin a new parameter and the # would cut off the rest as a fragment.
        Socket.Init("localhost", 81, "a&b", "s3cret+/=#");

        Assert.Equal(
            "ws://localhost:81/socket.io/?EIO=4&transport=websocket&pid=a%26b&auth=s3cret%2B%2F%3D%23", Channel.Url.AbsoluteUri);
        Assert.False(Socket.Login());
        game.Wait(2.5f);
        Assert.Equal(2, Pings);
        Assert.Empty(sent);
        Assert.DoesNotContain(game.LogLines, line => line.Contains("s3cret"));
    }

    [Fact]
    public void Silence_ends_the_session_after_eight_to_nine_seconds()
    {
        var latencies = new List<int>();
        Socket.socketIOFullEnable = true;
        game.WaitUntil(() => Pings == 2).Frames(1);
        Socket.pingTimeAction = (latency, _, _) => latencies.Add(latency);
        AnswersPings = false;

        // 7.9 seconds of silence must still leave the session usable though marked as bad, and 1.2
        // more make 9.1, past the upper limit.
        game.Wait(7.9f);
        Assert.True(Socket.GetShop());
        Assert.True(Socket.isBadConnection);
        Assert.All(latencies, latency => Assert.InRange(latency, 950, 1050));

        game.Wait(1.2f);
        Assert.False(Socket.GetShop());
        game.WaitForText("Connection Lost");
        // The count is taken after the loss, so an equal count three seconds later shows that
        // pinging has stopped, and the same top page shows that Escape does not dismiss the popup.
        var pings = Pings;
        game.Press(Key.Escape).Wait(3);
        Assert.Equal(("DefaultPopUp", pings), (game.TopPage, Pings));

        game.Click("Try again").WaitForScene("Splash");
    }

    [Fact]
    public void Silence_in_a_battle_or_across_a_pause_ends_nothing()
    {
        AnswersPings = false;
        game.Wait(12);
        Assert.False(Socket.isConnected);

        // From here silence would count, but the thirty skipped seconds must not be added to it;
        // the three that follow stay under the limit of eight.
        Socket.socketIOFullEnable = true;
        game.Skip(TimeSpan.FromSeconds(30)).Wait(3);
        Assert.True(Socket.isConnected);
        Assert.True(Socket.GetShop());
    }

    [Theory]
    [InlineData("Reload", true, "Splash", "me")]
    [InlineData("Reload", false, "Test", "me")]
    [InlineData("ResetComplete", false, "Splash", null)]
    public void The_server_can_restart_the_game(string push, bool inLobby, string scene, string? savedId)
    {
        // An id is stored first, so that a null afterwards can only come from the push:
        // ResetComplete forgets it, Reload keeps it.
        SaveManager.Save("id", "me");
        Socket.socketIOFullEnable = inLobby;

        Push(push, "{}");
        game.Frames(3);

        Assert.Equal((scene, savedId), (game.Scene, SaveManager.Load<string>("id")));
    }

    /// <summary>
    /// A reason is matched strictly: the number 1 is Maintenance while the text '1' is None, and
    /// 'cheat' in lower case is None too. A time of 99999999 days is cut to 31,536,000,000 seconds,
    /// which is 365,000 days, and a missing time gives 0.
    /// </summary>
    [Theory]
    [InlineData("GetInterruptReasonComplete", "{Reason:1, Time:'0-00:02:00'}", "SignInErrorPopUp", "Maintenance", 120)]
    [InlineData("GetInterruptReasonComplete", "{Reason:'1', Time:'0-00:02:00'}", "SignInErrorPopUp", "None", 120)]
    [InlineData("GetBanReasonComplete", "{Reason:'Cheat', Time:'0-00:02:00'}", "BanPopUp", "Cheat", 120)]
    [InlineData("GetBanReasonComplete", "{Reason:'Cheat', Time:'99999999-00:00:00'}", "BanPopUp", "Cheat", 31_536_000_000)]
    [InlineData("GetBanReasonComplete", "{Reason:'cheat'}", "BanPopUp", "None", 0)]
    public void A_block_opens_its_page_once_and_lets_only_the_ping_out(
        string push, string payload, string page, string reason, long seconds)
    {
        game.Allow("FormatException");
        AssetCatalogue.Define(page, () => new BlockPage(calls));

        Push(push, payload);
        // The second push carries another reason and time, so a page that opened again or was
        // refilled would show up in calls.
        Push(push, "{Reason:2, Time:'9-00:00:00'}");
        game.Wait(2);

        Notation.AssertLike($"[{{Reason:'{reason}', Time:{seconds}}}]", calls);
        Assert.False(Socket.Login());
        Assert.False(PhysicalBack.physicalBackState);
        Assert.Equal(2, Pings);
    }

    /// <summary>
    /// Describes its data at the moment it is shown, because Notation turns a time into seconds
    /// from now and a later reading would give a smaller number.
    /// </summary>
    private sealed class BlockPage(List<System.Text.Json.Nodes.JsonNode?> shown) : Page
    {
        public override void ShowPage(object? data) => shown.Add(Notation.Describe(data));

        protected override Node BuildView() => new();
    }
}
