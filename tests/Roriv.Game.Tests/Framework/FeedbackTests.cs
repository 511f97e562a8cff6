/*
 * Checks what tells the player something: toasts, badges, countdowns, seen marks and hint boxes. A
 * test shows its component, lets time or frames pass and compares the texts on screen. Callbacks
 * made with Note add their word to calls, so that list tells which of them ran and in what order.
 */
namespace Roriv.Game.Tests.Framework;

public sealed class FeedbackTests : EmptyGameTest
{
    [Fact]
    public void Toasts_come_at_most_twice_a_second_and_are_gone_after_two()
    {
        var toasts = ToastTextManager.Instance;
        toasts.ShowText("first");
        // This comes in the same instant as the first toast and is discarded, not queued, as it
        // does not turn up later.
        toasts.ShowText("dropped");
        game.Wait(0.6f);
        toasts.ShowText("second", TextType.Confirm);
        // At 1.1 seconds both toasts are up. At 2.1 the first is past its two seconds, and at 2.7
        // so is the second, which came at 0.6.
        Assert.Equal(["first", "second"], game.Wait(0.5f).Texts);
        Assert.Equal(["second"], game.Wait(1).Texts);
        game.Wait(0.6f);
        Assert.Empty(Toasts);
        Assert.Equal(["SFX_Error_Button", "SFX_Error_Button"], game.Sounds);
    }

    [Fact]
    public void A_badge_shows_one_shape_at_a_time()
    {
        var badge = game.Show(new NotificationManager());
        badge.ShowNew();
        Assert.Equal(["New"], game.Frames().Texts);
        badge.ShowCount(12);
        Assert.Equal(["12"], game.Frames().Texts);
        badge.ShowCount(100);
        Assert.Equal(["+99"], game.Frames().Texts);
        badge.ShowCount(0);
        Assert.Empty(game.Frames().Texts);
    }

    [Theory]
    [InlineData(TimerType.Auto, 86400 + 59, "1d ")]
    [InlineData(TimerType.Auto, 7380, "2h 3m ")]
    [InlineData(TimerType.Auto, 300, "5m ")]
    [InlineData(TimerType.Auto, 0, "0s")]
    [InlineData(TimerType.DHMS, 93784, "1d 2h 3m 4s")]
    [InlineData(TimerType.HMS, 93784, "26h 3m 4s")]
    [InlineData(TimerType.MS, 93784, "1563m 4s")]
    [InlineData(TimerType.S, 93784, "93784s")]
    [InlineData(TimerType.DH, 93784, "1d 2h ")]
    public void A_countdown_writes_its_format_at_once(TimerType type, int seconds, string text)
    {
        // Auto writes only the leading units: 7380 seconds are 2 * 3600 + 3 * 60. In the fixed
        // formats the largest unit takes up the rest: 93784 seconds are 1d 2h 3m 4s, so HMS writes
        // 24 + 2 = 26 hours and MS 26 * 60 + 3 = 1563 minutes.
        var timer = Timer();
        timer.Show(seconds, type, null, "Ends in");
        Assert.Equal($"Ends in {text}", timer.timer.Text);
    }

    [Fact]
    public void A_second_countdown_replaces_the_first_and_a_hidden_one_ends_silently()
    {
        var timer = Timer();
        timer.Show(2, TimerType.Auto, Note("replaced"));
        timer.Show(4, TimerType.Auto, Note("finished"));
        game.Wait(8);
        Assert.Equal("0s", timer.timer.Text);

        // A time already past ends at once, so its callback runs before the next Show could
        // replace it.
        timer.Show(-1, TimerType.Auto, Note("past"));
        timer.Show(2, TimerType.Auto, Note("hidden"));
        timer.Hide();
        game.Wait(4);
        Assert.Equal(["finished", "past"], calls);
    }

    [Theory]
    [InlineData(-5, "1m ")]
    [InlineData(59, "59m ")]
    [InlineData(190, "3h ")]
    [InlineData(2880, "2026/2/28")]
    public void How_long_ago_is_told_in_minutes_hours_or_by_date(int minutes, string text)
    {
        // A moment in the future still reads as one minute, 190 minutes are cut to 3 whole hours,
        // and 2880, two days, give a date. The literal date needs a test clock that starts at a
        // set moment.
        var timer = Timer();
        timer.Show(Clock.Now.AddMinutes(-minutes));
        Assert.Equal(text, timer.timer.Text);
    }

    [Fact]
    public void An_item_is_seen_once_when_it_is_scrolled_onto_the_screen()
    {
        var checker = new VisibilityChecker { hasBeenSeen = false, onSeenAction = Note("seen") };
        // The 3000 units of space keep the item off the screen until the list goes to position 0,
        // its end.
        var list = game.Show(Kit.Scroll(Column(gap: 0, Space(3000), checker.Sized(100))));
        Assert.Empty(calls);
        list.NormalizedPosition = 0;
        game.Frames(3);
        Assert.Equal(["seen"], calls);
    }

    [Fact]
    public void A_hint_lives_on_when_played_again_even_while_it_closes()
    {
        var hint = game.Show(new DialogBox(DialogBox.Words("Hint")) { lifeTime = 1 });
        hint.Show();
        game.Wait(0.8f);
        // The hint is still open, so playing it again prolongs it without a second sound.
        hint.Play();
        game.Wait(0.8f);
        Assert.Equal(["SFX_PopUp"], game.Sounds);

        // isOpen turns false before the box has finished closing, so this Play has to call off the
        // closing and start a new lifetime.
        game.WaitUntil(() => !hint.isOpen).Frames(3);
        hint.Play();
        Assert.True(game.Wait(0.8f).Shows("Hint"));
        game.Wait(0.5f);
        Assert.False(hint.Node.ActiveSelf);
    }

    private TimerManager Timer() => game.Show(new TimerManager(Kit.Text("")));
}
