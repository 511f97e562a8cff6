/*
 * Checks visual effects and small view components, each test building or fetching its own in an
 * empty scene. Timed effects are started and read again after game time has passed. Several
 * components are hidden and shown, or told the same thing twice, to prove that they resume where
 * they were or apply their change only once. Those that answer to global events are driven through
 * EventManager.
 */
using Roriv.Game.Framework.Collecting;
using Roriv.Game.Framework.Effects;
using Roriv.Game.Unused;

namespace Roriv.Game.Tests.Framework;

public sealed class EffectTests : EmptyGameTest
{
    [Fact]
    public void A_streak_waits_for_its_start_sweeps_across_its_button_and_pauses_while_hidden()
    {
        var streak = new ButtonEffectComponent(new EffectVariable { duration = 1 }).Sized(40, 80);
        game.Show(Group(streak).Sized(200, 80));
        game.Wait(1);
        // The streak rests just outside its button: half of 200 plus half of its own 40 gives 120,
        // here on the left side.
        Assert.Equal(-120, streak.Node.X);

        streak.StartEffects();
        game.Wait(0.5f);
        streak.SetActive(false);
        game.Wait(3);
        streak.SetActive(true);
        // The three hidden seconds do not count, so half of the one-second sweep is done. The
        // streak has covered 180 of its 240 units, which shows that the motion is eased and not
        // linear.
        Assert.Equal(60, streak.Node.X, 0.1f);
        game.Wait(1);
        Assert.Equal(120, streak.Node.X);
        // This makes 2.05 seconds of visible time: the streak has rested at the right end and is
        // starting again from the left.
        game.Wait(0.55f);
        Assert.InRange(streak.Node.X, -120, -80);
    }

    [Fact]
    public void Collected_things_fly_one_after_another_to_their_goal_unless_the_run_is_reset()
    {
        var goal = new Node().At(300, 100);
        var flight = game.Show(new CollectParticleManager
        {
            runType = RunType.Event,
            runParticleEventName = "Collect",
            particle = () => Kit.Icon("gold", 40),
            timeDistanceBetweenParticles = 0.1f,
            collectConfig = [new(LimitedAreaConfig.Ring(20, 50), new PathConfig(LimitedAreaConfig.In(goal), 0.5f, delay: 0.3f))],
        });
        EventManager.Instance.SendGlobalEvent("Collect", new CollectRewardUI { count = 3 });
        // The coins start at 0, 0.1 and 0.2 seconds, so all three are out, but the path's delay of
        // 0.3 holds them inside the ring of 20 to 50.
        game.Wait(0.25f);
        // The copy keeps hold of the coins for the check after they have landed and ceased to
        // exist.
        var coins = flight.Node.Children.ToList();
        Assert.Equal(3, coins.Count);
        Assert.All(coins, coin => Assert.InRange(coin.Position.Length(), 20, 50));
        game.Wait(1);
        // The last coin starts at 0.2, waits 0.3 and flies 0.5, so it lands at about 1.0 of the
        // 1.25 seconds passed.
        Assert.All(coins, coin => Assert.Equal((false, goal.Position), (coin.Exists, coin.Position)));

        flight.ShowParticle(10);
        game.Wait(0.25f);
        // Most of the ten coins have yet to start, so the reset must stop the run as well as
        // remove the coins already out.
        flight.ResetParticle();
        game.Wait(0.25f);
        Assert.Empty(flight.Node.Children);
    }

    [Fact]
    public void A_still_that_comes_during_the_fade_of_another_stays_until_it_is_hidden()
    {
        var cover = LoadingCapture.Instance;
        cover.Init(Kit.IconPicture("shop"));
        cover.Hide();
        game.Wait(0.3f);
        // The second still arrives while the first is fading, and the wait after it outlasts that
        // fade, whose end must not take the new still away.
        cover.Init(Kit.IconPicture("news"));
        game.Wait(1);
        Assert.True(cover.isActive);
        cover.Hide();
        game.Wait(0.6f);
        Assert.False(cover.Exists);
    }

    [Fact]
    public void A_long_list_starts_at_its_top_and_stops_scrolling_when_it_gets_short()
    {
        var row = new Node().Sized(100, 900);
        var list = Kit.Scroll(Column(gap: 0, row)).Sized(100, 300);
        game.Show(new PreventScrollWhenElemntIsLow(list)
        {
            preventType = PreventScrollerType.BasedOnContentSize,
            minContentHeightSize = 300,
        });
        game.Frames(3);
        Assert.Equal((true, 0), (list.Enabled, list.Offset));
        // The content drops from 900 to 200, below minContentHeightSize of 300, so the list must
        // switch off while it is on screen.
        row.Height = 200;
        game.Frames(3);
        Assert.False(list.Enabled);
    }

    [Fact]
    public void The_window_opens_and_closes_with_its_sounds_and_light()
    {
        var shade = new Box(Color.White);
        var anim = new Animator(new Clip("Open"), new Clip("Close")).OnFlag("play", "Open", "Close");
        game.Show(shade.With(anim).With(new WindowAnimation(anim, shade) { firstDelay = 3, secondDelay = 2 }));
        // The two delays add up to 5 seconds, so at 4.8 the window is still open and fully lit; at
        // 7.3 it has closed.
        game.Wait(4.8f);
        Assert.Equal(("Open", 1), (anim.Current?.Name, shade.Alpha));
        game.Wait(2.5f);
        Assert.Equal(("Close", 0), (anim.Current?.Name, shade.Alpha));
        Assert.Equal(["SFX_Apearing_Bubble_Background", "SFX_Fading_Bubble_Background"], game.Sounds);
    }

    [Fact]
    public void A_locked_button_gets_its_own_picture_back_however_often_it_was_locked()
    {
        var locker = new ButtonLocker(LockType.ChangeSprite) { replaceSprite = Kit.IconPicture("lock") };
        var icon = game.Show(Kit.Icon("shop", 80).With(locker));
        EventManager.Instance.SendGlobalEvent("Lock_Button_Event");
        // The lock picture is already showing at this second event. Remembering the current
        // picture again would make unlocking restore the lock.
        EventManager.Instance.SendGlobalEvent("Lock_Button_Event");
        Assert.Same(Kit.IconPicture("lock"), icon.Picture);
        EventManager.Instance.SendGlobalEvent("UnLock_Button_Event");
        Assert.Same(Kit.IconPicture("shop"), icon.Picture);
    }

    [Fact]
    public void A_name_keeps_its_style_until_it_is_removed()
    {
        var (name, styles) = (Kit.Title("Deniz"), NameGradient.instance);
        styles.Add(name, "battlepass-1");
        // The name already has a style, so this call changes nothing: the first preset stays until
        // Remove.
        styles.Add(name, "battlepass-2");
        Assert.Equal(styles.presets[0].Face, name.Gradient);
        styles.Remove(name);
        Assert.Null(name.Gradient);
        styles.Add(name, "battlepass-2");
        Assert.Equal(styles.presets[1].Face, name.Gradient);
    }

    [Fact]
    public void Only_the_listed_children_change_places_with_the_direction()
    {
        Label[] labels = [.. "abcd".Select(letter => Kit.Text($"{letter}"))];
        // Only a and c are listed, so they trade places while b and d stay: "abcd" becomes "cbad".
        // Persian comes twice to prove that a second showing does not swap them back.
        var row = game.Show(Row(gap: 10, labels).With(new LocalizeDirectionEvent(labels[0], labels[2])));
        foreach (var (locale, order) in new[] { (Locale.Persian, "cbad"), (Locale.Persian, "cbad"), (Locale.Turkish, "abcd") })
        {
            row.SetActive(false);
            Strings.Locale = locale;
            row.SetActive(true);
            game.Frames();
            Assert.Equal(order, string.Concat(labels.OrderBy(label => label.Node.WorldPosition.X).Select(label => label.Text)));
        }
    }

    [Theory]
    [InlineData(960, 1)]
    [InlineData(1600, 1.25f)]
    public void Wide_screens_widen_a_grid_once_however_often_it_is_shown(float width, float factor)
    {
        game.Resize(new(width, 720));
        // Two columns of 100 and a gap of 20 make 220. At 1600 by 720 the aspect is 1.25 times
        // 16:9, giving 275; 960 by 720 is narrower and keeps a factor of 1.
        var grid = Grid(2, 20, Space(100), Space(100));
        game.Show(grid.With(new FitGridLayoutBasedOnAspect()).With(new FitScaleBasedOnAspect()));
        // A factor applied again on the second showing would compound to 1.25 * 1.25 = 1.5625.
        grid.SetActive(false);
        grid.SetActive(true);
        game.Frames(2);
        Assert.Equal(220 * factor, grid.Width, 0.1f);
        Assert.Equal(factor, grid.Scale.X, 0.001f);
    }
}
