/*
 * Plays the first battle lessons and checks both what the player sees and what happens in the
 * server's battle. A Pupil carries the lessons forward to a named step such as "BattleOne 3", and
 * the test then takes over with its own input. HeroIn fetches the player's fighter from the
 * server, so shots, charge and health are read from the simulation and not from the screen.
 */
using Roriv.Game.Battle;
using Roriv.Game.Tutorials;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Tutorials;
using static Roriv.Server.Tutorials.TutorialTask;

namespace Roriv.Game.Tests.Tutorials;

public sealed class FirstBattlesTests
{
    [Fact]
    public void Each_stage_offers_only_what_it_teaches_and_a_missed_ultimate_still_leads_to_the_win()
    {
        using var game = Playtest.AtLesson(BattleOne);
        var pupil = new Pupil(game);
        var hero = HeroIn(pupil.LearnUntil("BattleOne 1").Wait(1.5f));
        var rival = hero.World.Heroes[1];
        // None of these inputs may count as a shot on the server while the first step is running.
        game.Press(Key.Space).Fire(3, 0).Press(Key.F).Wait(0.5f);
        Assert.Equal(0, hero.Tally.Shots);
        game.Walk(1, 0, 0.2f).WaitForText("Just a few more steps!", seconds: 6);

        pupil.LearnUntil("BattleOne 3").Wait(1).Press(Key.Space).WaitForText("Hold, aim, then let go!", seconds: 1);
        Assert.Equal(0, hero.Tally.Shots);

        // The pupil may have fired on the way here, so the count at step 4 is the baseline. One
        // shot by key and one aimed shot must add exactly two.
        var shots = HeroIn(pupil.LearnUntil("BattleOne 4").Wait(3)).Tally.Shots;
        game.Press(Key.Space).Wait(1).Fire(-3, 0).Wait(1);
        Assert.Equal(shots + 2, hero.Tally.Shots);

        pupil.LearnUntil("BattleOne 5").Wait(3);
        Assert.Equal(rival.MaxHealth, rival.Health);
        // The rival is moved only once the charge is spent, so the ultimate is already released
        // and misses. Full health at step 6 proves the miss.
        game.Press(Key.MouseRight).WaitUntil(() => hero.Charge == 0, seconds: 1);
        rival.Motion.PlaceAt(hero.Centre - new Vector2(5, 0));
        game.WaitUntil(() => Pupil.Lesson == "BattleOne 6");
        Assert.Equal(rival.MaxHealth, rival.Health);
        pupil.LearnUntil(() => game.CanClick("SignUpManager/Name"), minutes: 2);
    }

    [Fact]
    public void The_first_lesson_goes_on_after_a_minute_in_the_background()
    {
        using var game = Playtest.AtLesson(BattleOne);
        var pupil = new Pupil(game);
        pupil.LearnUntil("BattleOne 3").Minimise(TimeSpan.FromSeconds(58));
        pupil.LearnUntil("BattleOne 5");
    }

    [Fact]
    public void The_guides_words_can_be_read_and_then_let_the_rival_beneath_them_be_seen()
    {
        using var game = Playtest.AtLesson(BattleOne);
        var hero = HeroIn(new Pupil(game).LearnUntil("BattleOne 5").Wait(3));
        var rival = hero.World.Heroes[1];
        game.Server.Battles.Running.Single().BotsPlay = false;

        game.Press(Key.MouseRight).WaitUntil(() => Pupil.Lesson == "BattleOne 6");
        // This spot lies beneath the speech. The words stay opaque for 2.5 seconds, and by 4
        // seconds they have faded to about 0.6. The two places below are clear of it, so alpha
        // returns to 1 within a second.
        rival.Motion.PlaceAt(hero.Centre + new Vector2(-4, 3));
        Assert.Equal(1, game.Wait(2.5f).Find("Speech").Alpha);
        Assert.InRange(game.Wait(1.5f).Find("Speech").Alpha, 0.5, 0.7);
        foreach (var place in (Vector2[])[new(5, 0), new(-2, 1.5f)])
        {
            rival.Motion.PlaceAt(hero.Centre + place);
            Assert.Equal(1, game.Wait(1).Find("Speech").Alpha);
        }
    }

    [Fact]
    public void The_first_battle_is_won_by_touch()
    {
        using var game = Playtest.AtLesson(BattleOne);
        var pupil = new Pupil(game) { Touches = true };

        pupil.LearnUntil("BattleOne 3").Wait(1);
        Assert.Equal((true, false), (game.IsVisible("Finger"), game.IsVisible("LessonKeys")));
        pupil.LearnUntil("BattleOne 8");
    }

    [Fact]
    public void A_skip_searches_once_and_an_error_is_told_and_asked_again()
    {
        using var game = Playtest.AsNewcomer();
        game.WaitUntil(() => game.CanClick("Skip"));
        game.Wires.Answer("FindTutorialMatch", """{"Error":"busy"}""");

        game.Click("Skip").Click("Skip").WaitForText(Strings.Get("ErrorTable", "something wrong, try again"));
        Assert.Single(game.Wires.Sent("FindTutorialMatch"));
        // Null takes the canned answer away. Nothing clicks again, so reaching step 1 shows that
        // the game repeats the request by itself.
        game.Wires.Answer("FindTutorialMatch", null);
        game.WaitUntil(() => Pupil.Lesson == "BattleOne 1");

        Assert.Single(game.LogLines, line => line.EndsWith("Scene Battle"));
        Assert.DoesNotContain("Black&White_1", game.Sounds);
    }

    [Fact]
    public void Three_quick_bursts_bring_the_reload_hint_and_a_lost_duel_is_offered_again()
    {
        using var game = Playtest.AtLesson(BattleTwo);
        var hero = HeroIn(new Pupil(game).LearnUntil("BattleTwo 1").WaitForText("Knock out your rival 3 times.").Wait(1));
        game.Server.Battles.Running.Single().BotsPlay = false;

        // Two shots are too few for the hint, and the third brings it. After the reload, three
        // more leave it hidden.
        Assert.False(Burst(times: 2).IsVisible("LessonKeys"));
        Assert.True(Burst(times: 1).IsVisible("LessonKeys"));
        Assert.False(game.Press(Key.R).Wait(2.5f).IsVisible("LessonKeys"));
        Assert.False(Burst(times: 3).IsVisible("LessonKeys"));

        for (var i = 0; i < 3; i++)
            game.WaitUntil(() => hero.IsAlive).KnockOut(hero, by: hero.World.Heroes[1]);
        game.WaitForScene("Splash").WaitUntil(() => game.CanClick("Fight"));

        Playtest Burst(int times) => times == 0 ? game : Burst(times - 1).Press(Key.Space).Wait(0.8f);
    }

    [Fact]
    public void A_lost_hunt_is_offered_again_and_one_whose_result_was_never_seen_is_caught_up()
    {
        using var game = Playtest.AtLesson(BattleThree);
        var pupil = new Pupil(game);
        var hero = HeroIn(pupil.LearnUntil(() => BattleManager.Existing is { isJoinComplete: true }));
        hero.Tally.Deaths = 9;
        hero.World.Referee.End(winner: 1);
        pupil.LearnUntil(() => game.Scene == "MainMenu" && Pupil.Hinted?.Name == "BattleButton");
        Assert.False(game.Wait(2).CanClick("Chest 0"));

        // Six trophies stand for a win whose result page was missed. Client and account must then
        // both count the lesson as done.
        game.ReturnFromBattle(player => player.Trophies = 6).WaitUntil(() => game.CanClick("Chest 0"));
        Assert.True(TutorialManager.Instance.IsTutorialDone("BattleThree"));
        Assert.False(game.Account.Tutorials.IsPending(BattleThree));
    }

    [Theory]
    [InlineData(BattleThree)]
    [InlineData(BattleFour)]
    public void A_hunt_that_a_bot_ended_for_him_is_lost_and_offered_again(TutorialTask task)
    {
        using var game = Playtest.AtLesson(task);
        var pupil = new Pupil(game);
        var world = HeroIn(pupil.LearnUntil(() => BattleManager.Existing is { isJoinComplete: true }).Wait(1)).World;
        // The end falls half a second before the game returns from the background. Although the
        // referee names winner 0, the page must say defeat and the task must stay pending.
        world.After(24, () => world.Referee.End(winner: 0));

        game.Minimise(TimeSpan.FromSeconds(24.5)).WaitForPage("GameResult").WaitForText(Strings.Get("FinishPanel", "Defeat"));
        pupil.LearnUntil(() => game.Scene == "MainMenu" && Pupil.Hinted?.Name == "BattleButton", minutes: 1);
        Assert.True(game.Account.Tutorials.IsPending(task));
    }

    /// <summary>
    /// Single throws unless exactly one battle is running, so call this only while the battle
    /// lasts.
    /// </summary>
    private static HeroFighter HeroIn(Playtest game) => game.Server.Battles.Running.Single().HeroOf(game.PlayerId);
}
