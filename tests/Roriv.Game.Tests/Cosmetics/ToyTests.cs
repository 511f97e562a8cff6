/*
 * Plays the toys of the lobby themes through a simulated game, choosing each theme by number, and
 * judges them by what a player sees or hears: texts, sounds, the page on top and whether a toy can
 * be clicked. Most tests begin with InTheme, which enters the lobby in the player's own theme;
 * VisitLeader then hands a team to LobbyThemeController so that the leader's theme is shown
 * instead. The Wheel's rest is stored in the preferences under GameCoolDown.CooldownKey, which is
 * why it outlives Restart and why some tests write or look for that key directly.
 */
using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Cosmetics.Themes.Funfair;
using Roriv.Game.Cosmetics.Themes.Stadium;
using Roriv.Game.Cosmetics.Themes.Stall;

namespace Roriv.Game.Tests.Cosmetics;

public sealed class ToyTests
{
    [Fact]
    public void Five_misses_lose_the_wheel_until_its_countdown_ends()
    {
        using var game = InTheme(1);
        var hub = game.PointOf("Wheel") + new Vector2(10, 0);

        // The popup lies over the Wheel during the first click, so the full count afterwards shows
        // that a covered toy takes no input.
        game.Open(nameof(SpaceQuizPopup)).ClickAt(hub).Press(Key.Escape).Wait(1);
        Assert.Equal("5/5", game.TextOf("Knives"));

        // Seven quick clicks and one after three seconds make only five throws: once the knives
        // are spent, further clicks must be ignored.
        for (var click = 0; click < 7; click++)
            game.ClickAt(hub);
        game.Wait(3).ClickAt(hub);
        Assert.Equal(5, game.Sounds.Count(sound => sound == "SFX_Toy_Throw"));
        Assert.StartsWith("23h 59m", game.TextOf("CoolDown"));
        Assert.Empty(game.FindAll("StuckKnife"));

        // The rest is counted by the clock and not by time spent in the lobby: two hours pass on
        // another page, and 24h less 2h, less the few seconds played, reads 21h 59m.
        game.Click("HeroesButton").Wait(1).Skip(TimeSpan.FromHours(2)).Wait(1).Press(Key.Escape).Wait(1);
        Assert.StartsWith("21h 59m", game.TextOf("CoolDown"));

        // Eight more hours and a restart leave 24 - 2 - 8 = 14 hours, shown as 13h 59m. This fails
        // if the end time lives in memory only.
        game.Skip(TimeSpan.FromHours(8)).Restart().WaitForLobby();
        Assert.StartsWith("13h 59m", game.TextOf("CoolDown"));

        // The last 14 hours complete the 24, so the Wheel is back with a full set, of which one
        // miss takes one knife.
        game.Skip(TimeSpan.FromHours(14)).Wait(2).MissWheel();
        Assert.Equal("4/5", game.TextOf("Knives"));
    }

    /// <summary>
    /// The lobby must come up with each of these. Text that is no number and NaN count as no rest
    /// at all, whereas 1e300 is a finite number far beyond any date and so still reads as a rest
    /// that has not ended.
    /// </summary>
    [Theory]
    [InlineData("abc", false)]
    [InlineData("NaN", false)]
    [InlineData("1e300", true)]
    public void A_spoilt_end_time_does_no_harm(string stored, bool rests)
    {
        using var game = InTheme(1);
        game.Preferences.SetString(GameCoolDown.CooldownKey, stored);
        game.Restart().WaitForLobby();
        Assert.Equal(rests, game.IsVisible("CoolDown"));
    }

    [Fact]
    public void A_theme_that_is_only_shown_takes_no_input_and_leaves_the_cool_down_alone()
    {
        using var game = Playtest.Empty();
        // The key is present beforehand, so finding it at the end shows that the displayed theme
        // did not clear it. The theme is put straight into a bare group here, without a lobby or
        // the controller around it.
        game.Preferences.SetString(GameCoolDown.CooldownKey, "1");
        Data.Instance.lobbiesData.InstantiateLobbyTheme(1, game.Show(Group().Fill()));

        game.Wait(1).MissWheel();

        Assert.Equal("5/5", game.TextOf("Knives"));
        Assert.True(game.Preferences.HasKey(GameCoolDown.CooldownKey));
    }

    [Fact]
    public void A_guest_in_the_leaders_funfair_plays_on_without_reward_or_rest()
    {
        // The player's own theme is 2, so the Wheel belongs to the leader alone. Five misses are
        // followed by a fresh set instead of a rest, and three hits give the winning sound but
        // leave UIManager on top, with no reward page.
        using var game = InTheme(2);
        VisitLeader(theme: 1);

        game.MissWheel(knives: 5).Wait(3).HitWheel().HitWheel().HitWheel().Wait(3);

        Assert.Contains("SFX_Toy_Win", game.Sounds);
        Assert.Equal(("5/5", "UIManager"), (game.TextOf("Knives"), game.TopPage));
        Assert.False(game.Preferences.HasKey(GameCoolDown.CooldownKey));
    }

    [Fact]
    public void An_attempt_lost_in_a_leaders_funfair_rests_the_players_own_too()
    {
        // Unlike the guest above, this player uses theme 1 himself, so the loss at the leader's
        // Wheel must still count once his own theme is back.
        using var game = InTheme(1);
        VisitLeader(theme: 1);
        game.MissWheel(knives: 5);

        LobbyThemeController.Instance.RevertToMyTheme();

        Assert.True(game.Wait(1).IsVisible("CoolDown"));
    }

    [Theory]
    [InlineData(4, "Door")]
    [InlineData(6, "Spaceman")]
    public void A_guest_is_asked_no_riddle_and_news_of_his_party_leave_the_theme_as_it_stands(int theme, string toy)
    {
        using var game = Playtest.InLobby(player =>
        {
            player.UseTheme(theme);
            player.UseTheme(2);
        });
        VisitLeader(theme);
        // Holds on to the toy's object, because the check at the end compares identity and not
        // looks.
        var shown = game.Wait(1).Find(toy);
        Assert.Equal("UIManager", game.Click(toy).Wait(1).TopPage);

        // The same team news arrives again. Had the theme been rebuilt, Find would give a new
        // object and any game under way in it would be lost.
        VisitLeader(theme);
        Assert.Same(shown, game.Wait(1).Find(toy));
    }

    [Theory]
    [InlineData(1, "Wheel Lamp")]
    [InlineData(2, "Football FloorLight")]
    [InlineData(3, "Scarecrow Sleeper Crow FlyingBat")]
    [InlineData(4, "Stone OldChest Door Cloud")]
    [InlineData(6, "Spaceman Sheep")]
    [InlineData(7, "Dragon")]
    public void Every_toy_can_be_reached_beside_a_full_party_in_any_window(int theme, string toys)
    {
        // The widths give windows of 4:3, 16:9 and 21:9 at the same height, since the room beside
        // the party changes with the shape.
        foreach (var width in new[] { 960, 1280, 1680 })
        {
            var setup = new Setup { StartAs = Server.StartAs.Veteran, ScreenSize = new(width, 720) };
            using var game = Playtest.InLobby(player => player.UseTheme(theme), setup).TeamUpWithBots();
            // A toy may be out of reach for a moment, so each gets up to 60 seconds to become
            // clickable once.
            foreach (var toy in toys.Split(' '))
                game.WaitUntil(() => game.CanClick(toy), 60);
        }
    }

    [Theory]
    [InlineData(960)]
    [InlineData(1280)]
    public void All_four_pieces_can_be_cut_beside_a_full_party(int width)
    {
        var setup = new Setup { StartAs = Server.StartAs.Veteran, ScreenSize = new(width, 720) };
        using var game = Playtest.InLobby(player => player.UseTheme(5), setup).TeamUpWithBots();
        // The reward page comes only after 1, 2, 3 and 4 in this order, so it proves that each
        // piece was really hit.
        game.Cut(1).Cut(2).Cut(3).Cut(4).WaitForPage("SlaughterhouseRewardPopup");
    }

    [Theory]
    [InlineData(1, "Lamp", "SFX_Toy_Bell")]
    [InlineData(2, "FloorLight", "SFX_Toy_Bell")]
    [InlineData(4, "Cloud", "SFX_Toy_Rain")]
    public void What_wins_nothing_answers_a_tap_too(int theme, string toy, string sound)
    {
        using var game = InTheme(theme);
        Assert.Contains(sound, game.Tap(toy, 1).Sounds);
    }

    [Fact]
    public void A_blade_held_still_cuts_once_and_the_stalls_other_toys_answer_it()
    {
        using var game = InTheme(5);
        var (meat, cuts) = (game.Find<HangedMeat>("Meat 1"), 0);
        meat.OnHit += _ => cuts++;
        // The pointer is pressed inside the piece and then rests for two seconds. A hit counted
        // per frame would give many cuts instead of one. ScaleFactor turns canvas units into
        // window units.
        game.MoveMouse(game.PointOf("Meat 1") - new Vector2(0, 120 * Canvas.ScaleFactor)).Hold(Key.MouseLeft).Wait(2);
        game.Release(Key.MouseLeft);
        Assert.Equal(1, cuts);

        Assert.Contains("SFX_Toy_HitRed", game.ClickAt(game.PointOf("Cleaver")).Sounds);
        // FarMeat must have come into view and be fully opaque before it is clicked, hence the
        // wait on its position and alpha.
        game.WaitUntil(() => game.Find<BlurMeatController>().Node.Find("FarMeat") is { X: > -500, Alpha: 1 }, 30);
        Assert.Contains("SFX_Toy_Bounce", game.ClickAt(game.PointOf("FarMeat")).Sounds);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3.5f)]
    [InlineData(6)]
    public void A_slow_stroke_cuts_a_piece_once_and_again_only_on_its_way_back(float seconds)
    {
        using var game = InTheme(5);
        var cuts = 0;
        game.Find<HangedMeat>("Meat 4").OnHit += _ => cuts++;
        var (middle, reach) = (game.PointOf("Meat 4") - new Vector2(0, 120 * Canvas.ScaleFactor), 70 * Canvas.ScaleFactor);

        game.MoveMouse(middle - new Vector2(reach, 0)).Hold(Key.MouseLeft);
        // The blade goes from 70 units left of the middle to 70 right in steps of 3.5. At 6
        // seconds each step lasts 0.15, long enough for the piece to swing against the blade,
        // which must not count as a second cut.
        for (var step = -20; step <= 20; step++)
            game.MoveMouse(middle + new Vector2(reach * step / 20, 0)).Wait(seconds / 40);
        Assert.Equal(1, cuts);

        // The button has stayed down all along. After the piece has had 8 seconds to settle, one
        // jump back across it must count as a new stroke.
        game.Wait(8).MoveMouse(middle - new Vector2(reach, 0)).Wait(0.1f);
        Assert.Equal(2, cuts);
    }

    [Fact]
    public void The_ball_bounces_stays_inside_the_window_and_comes_to_rest_within_reach()
    {
        using var game = InTheme(2, new(1680, 720));
        var ball = game.Find<Ball>().Node;
        game.Tap("Football", 3, pause: 1).Wait(3);
        Assert.Contains("SFX_Toy_Bounce", game.Sounds);

        // 1200 fits the wide window but lies beyond the limit of 960 in the narrow one, so the
        // resize has to bring the ball back in. 0 starts in the middle, which the ball must leave
        // before it rests.
        foreach (var x in new[] { 0, 1200, 600 })
        {
            game.Resize(new(1680, 720)).Frames(2);
            ball.Get<Engine.Physics.RigidBody>()!.Place(new(x, 100));
            game.Resize(new(1280, 720)).Frames(3);
            Assert.InRange(ball.X, -960, 960);

            game.Wait(25);
            Assert.True(Math.Abs(ball.X) >= 250 && game.CanClick("Football"), $"From {x} it came to {ball.Position}.");
        }
    }

    [Fact]
    public void Cut_meat_swings_back_and_a_wrong_piece_restarts_the_order()
    {
        using var game = InTheme(5);
        var first = game.Find<HangedMeat>("Meat 1").Node;

        game.Cut(1).Wait(0.3f);
        Assert.True(first.Rotation > 4);
        // 4 comes too early after 1 and 2, which throws the progress away. Were the wrong piece
        // merely ignored, the later 3 and 4 would complete the order and the reward page would be
        // on top.
        game.Cut(2).Cut(4).Wait(10).Cut(3).Cut(4).Wait(10);
        Assert.InRange(first.Rotation, -1, 1);
        Assert.Equal("UIManager", game.TopPage);

        // The cleaver's cuts of the sausages in between do not count.
        var cleaverCuts = 0;
        game.Find<HangedMeat>("Sausages").OnHit += _ => cleaverCuts++;
        game.Cut(1).Cut(2).Wait(14).Cut(3).Cut(4).WaitForPage("SlaughterhouseRewardPopup");
        // Makes sure that the cleaver did strike during the wait; without this the test could pass
        // with no foreign cut in between.
        Assert.True(cleaverCuts > 0);
    }

    [Theory]
    [InlineData("Confirm")]
    [InlineData("Close")]
    public void The_lock_opens_and_closes_once_whatever_follows_the_right_combination(string next)
    {
        using var game = InTheme(4);
        // The first Confirm is given with a wrong combination and must leave the lock usable. The
        // click on next falls in the half second after the right one, while the lock is still on
        // its way out, and must not close or open anything further.
        game.Click("Door").Click("Confirm").Wait(1.5f).DialCombination().Click("Confirm").Wait(0.5f).Click(next).Wait(2);
        Assert.Equal("UIManager", game.TopPage);

        // The reward needs both the lock and five taps on the chest. Here the lock comes first;
        // the next test takes them the other way round.
        game.Tap("OldChest", 5).WaitForPage("GreeceRewardPopup");
    }

    [Fact]
    public void A_wheel_of_the_lock_that_is_hidden_while_it_turns_can_be_turned_again()
    {
        using var game = InTheme(4).Tap("OldChest", 5).Click("Door").Wait(0.5f);

        // The popup covers the lock in the middle of a turn. If the wheel went on believing that
        // it turns, the click on Down would be lost and the lock could not be dialled.
        game.Click("Wheel 0/Up").Open("ExitGamePopUp").Press(Key.Escape).Wait(0.5f).Click("Wheel 0/Down").Wait(0.5f);

        game.DialCombination().Click("Confirm").WaitForPage("GreeceRewardPopup");
    }

    [Theory]
    [InlineData(3, "Sleeper", "SFX_Toy_Squeak", 17)]
    [InlineData(4, "Stone", "SFX_Toy_Quake", 3)]
    public void A_third_tap_puts_a_sleeper_out_of_reach_for_a_while(int theme, string toy, string sound, float seconds)
    {
        using var game = InTheme(theme);
        // The toy must still be out of reach half a second before the given time and back within
        // two seconds of that check: for 17, between 16.5 and 18.5 seconds.
        game.Tap(toy, 3).Wait(seconds - 0.5f);
        Assert.Contains(sound, game.Sounds);
        Assert.False(game.CanClick(toy));
        game.WaitUntil(() => game.CanClick(toy), seconds: 2);
    }

    /// <summary>
    /// The leader is found by matching Leader with the Id of a team player, so both must carry the
    /// same name for the theme to take effect.
    /// </summary>
    private static void VisitLeader(int theme) => LobbyThemeController.Instance.SetThemeByTeam(
        new() { Id = "party", Leader = "Mina", TeamPlayers = [new() { Id = "Mina", LobbyThemeId = theme }, new()] });

    private static Playtest InTheme(int theme, Vector2? screen = null) =>
        Playtest.InLobby(player => player.UseTheme(theme), new() { ScreenSize = screen ?? new(1280, 720) });
}
