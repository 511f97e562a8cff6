/*
 * Provokes failures in the test harness and checks that it reports them with a useful reason. The
 * tests share the set-up of an empty game, onto which they put their own controls; the one about
 * returning players starts a lobby game instead. AssertFails expects a PlaytestFailure with a
 * given text, and Connect supplies a live socket for the tests of lost, late and unanswered
 * events.
 */
using Roriv.Engine.Net;

namespace Roriv.Game.Tests.Harness;

/// <summary>Every other test trusts the harness to fail when it should.</summary>
public sealed class PlaytestTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_click_scrolls_to_its_target_and_says_why_it_cannot_reach_one()
    {
        var clicked = new List<int>();
        var rows = Enumerable.Range(1, 40).Select(row => Kit.PrimaryButton($"Row {row}", () => clicked.Add(row))).ToList();
        // Forty rows do not fit into a height of 500, so row 33 starts out of view and the click
        // has to scroll down to it, then back up for row 2.
        game.Show(Group(Kit.Scroll(Column(gap: 8, rows))).Sized(600, 500).Named("List"));
        Assert.False(game.Shows("Row 33"));

        game.Click("Row 33").Click("List/Row 2");
        Assert.Equal([33, 2], clicked);

        rows[0].Interactable = false;
        AssertFails("not interactable", () => game.Click(rows[0]));
        AssertFails("has that name", () => game.Click("Nothing"));
        // The veil fills the page and blocks input, so the row below still exists but cannot be
        // hit; the message must name what covers it.
        game.Show(Group().Fill().Blocking().Named("Veil"));
        AssertFails("covered by Test/PageManager/Veil", () => game.Click("Row 2"));
    }

    [Fact]
    public void A_returning_player_stays_on_the_device_over_a_crash_and_on_the_server_for_good()
    {
        using var returning = Playtest.InLobby(player => player.Gems = 449);
        Assert.Equal(449, returning.Restart(crash: true).Account.Gems);

        // Kept from before the change of device, because the new device knows no account to ask.
        // The server must still list this id.
        var id = returning.PlayerId;
        AssertFails("Nobody has signed up", () => _ = returning.RestartOnNewDevice().Account);
        Assert.Contains(id, returning.Server.PlayerIds);
    }

    [Fact]
    public void Filling_a_field_replaces_its_text()
    {
        var field = game.Show(Kit.InputField("Name").Named("Field"));
        game.Fill("Field", "first").Fill("Field", "آرش");
        Assert.Equal("آرش", field.Text);
    }

    [Fact]
    public void What_the_game_swallows_fails_the_test_unless_it_is_allowed()
    {
        // The call itself does not throw. The harness raises the fault when frames run next, which
        // is why the assertion wraps Frames; an unanswered event likewise shows up during a wait.
        AudioManager.Sfx("SFX_Nothing");
        AssertFails("Missing sound SFX_Nothing", () => game.Frames());
        Connect().Emit("Nonsense");
        AssertFails("no answer to Nonsense", () => game.Wait(3));

        game.Allow("SFX_Nothing");
        AudioManager.Sfx("SFX_Nothing");
        // Passes by not throwing, now that this sound is allowed.
        game.Frames();
    }

    [Fact]
    public void Layout_faults_name_overflowing_texts_and_controls_beyond_the_screens_edge()
    {
        game.Show(Kit.Text("Far too long a text for so small a box", 40).Sized(90, 50).Named("Tight"));
        game.Show(Kit.PrimaryButton("Go", null).Named("Far").At(1000, 0));
        Assert.Collection(game.LayoutFaults(), fault => Assert.Contains("Tight", fault), fault => Assert.Contains("Far", fault));
        // The button's fault depends on where the screen ends, while the tight box keeps its size,
        // so widening the screen must leave one fault.
        Assert.Single(game.Resize(new(1680, 720)).LayoutFaults());
    }

    [Fact]
    public void The_wires_delay_lose_and_repeat_events()
    {
        var (socket, pongs) = (Connect(), 0);
        socket.On("Pong", _ => pongs++);
        (game.Wires.Delay, game.Wires.RequestCopies) = (0.5f, 3);
        // Three copies of the request bring three answers, and losing one leaves two. With half a
        // second each way they are due after one second: none at 0.95, both by 1.1.
        game.Wires.Lose("Pong", times: 1);
        socket.Emit("SendPing", """{"i":0}""");

        game.Wait(0.95f);
        Assert.Equal(0, pongs);
        game.Wait(0.15f);
        Assert.Equal(2, pongs);

        // The socket has to notice the loss by itself and, once the server is back, connect again
        // without a new Connect, as its Poll is still registered.
        game.Server.Stop();
        game.Wait(5);
        Assert.False(socket.IsConnected);
        game.Server.Start();
        game.WaitUntil(() => socket.IsConnected, seconds: 5);
    }

    private static void AssertFails(string reason, Action act) =>
        Assert.Contains(reason, Assert.Throws<PlaytestFailure>(act).Message);

    /// <summary>
    /// Poll has to be registered before the wait, since the frames that WaitUntil runs are what
    /// moves the connection on.
    /// </summary>
    private EventSocket Connect()
    {
        var socket = new EventSocket(new Uri("ws://127.0.0.1/socket.io/?EIO=4&transport=websocket"));
        Runtime.On(FramePhase.Network, socket.Poll);
        game.WaitUntil(() => socket.IsConnected, seconds: 1);
        return socket;
    }
}
