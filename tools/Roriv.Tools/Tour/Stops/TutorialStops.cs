/*
 * Builds a stop for the steps of the tutorials by playing up to each one. A Pupil follows the
 * lessons on the screen until the wanted one is current, and lessons are known by a text of task
 * and step, such as "BattleTwo 0". Reach does this for any task and Hinted also waits for the
 * hint, while FirstBattle, Intro, Winner and Introduce cover parts that need other actions or
 * conditions.
 */
using Roriv.Game.Battle;
using Roriv.Server.Tutorials;
using static Roriv.Server.Tutorials.TutorialTask;

namespace Roriv.Tools.Tour.Stops;

/// <summary>Every step of every tutorial, reached by a pupil who follows the screen.</summary>
internal sealed class TutorialStops : IStops
{
    /// <summary>
    /// Steps is a count, and steps are numbered from 0: (BattleReward, 3) gives
    /// tutorial-lobby-battlereward-0, -1 and -2. The eight lessons make 20 stops, and a lesson that
    /// gains a step needs its number raised here.
    /// </summary>
    private static readonly (TutorialTask Task, int Steps)[] LobbyLessons =
    [
        (BattleThree, 1), (BattleReward, 3), (HeroLevelup, 6), (ChangeHero, 3), (BattleFour, 1),
        (TrophyRoadReward, 2), (BattlePassReward, 2), (ShopFreeReward, 2),
    ];

    public IEnumerable<Stop> Stops =>
    [
        .. Enumerable.Range(1, 4).Select(line => new Stop($"tutorial-intro-{line}", setup => Intro(setup, line))),
        .. Enumerable.Range(1, 8).Select(step => new Stop($"tutorial-battle-one-{step}", setup => FirstBattle(setup, step))
        {
            SettleSeconds = step == 5 ? 2.8f : 1.3f,
        }),
        new("tutorial-battle-one-reminder", setup => FirstBattle(setup, 3).Wait(1).Press(Key.Space)),
        new("tutorial-battle-one-touch",
            setup => new Pupil(Playtest.AtLesson(BattleOne, setup: setup)) { Touches = true }.LearnUntil("BattleOne 3")),
        new("tutorial-battle-two", setup => Reach(setup, BattleTwo, 0)) { SettleSeconds = 2.5f },
        new("tutorial-battle-two-reload", RunLow) { SettleSeconds = 0.6f },
        .. from lesson in LobbyLessons
           from step in Enumerable.Range(0, lesson.Steps)
           select new Stop($"tutorial-lobby-{lesson.Task}-{step}".ToLowerInvariant(), setup => Hinted(setup, lesson.Task, step)),
        new("tutorial-gift", setup => Reach(setup, TutorialReward, 0)) { SettleSeconds = 2.5f },
        new("tutorial-rate", setup => Winner(setup, "RatePopUp")),
        new("tutorial-social", setup => Winner(setup, "RatePopUp").Wait(0.5f).Click("Cancel").WaitForPage("InstagramPopUp")),
        .. from mode in ModeRules.Competitive
           select new Stop($"tutorial-mode-{mode}".ToLowerInvariant(), setup => Introduce(setup, mode)) { SettleSeconds = 2.5f },
    ];

    private static Playtest Intro(Setup setup, int line)
    {
        var game = Playtest.AsNewcomer(setup);
        int Spoken() => game.Sounds.Count(sound => sound.StartsWith("Hero1_") || sound.StartsWith("Black&White"));
        return game.WaitUntil(() => Spoken() == line, seconds: 40);
    }

    /// <summary>
    /// Steps of this battle are numbered from 1, unlike those of the lobby lessons.
    /// </summary>
    private static Playtest FirstBattle(Setup setup, int step)
    {
        var game = Playtest.AtLesson(BattleOne, setup: setup);

        // The last lesson comes only to a pupil who takes his time.
        return step == 6
            ? new Pupil(game).LearnUntil("BattleOne 5").Wait(3).Press(Key.F).WaitUntil(() => Pupil.Lesson == "BattleOne 6")
            : new Pupil(game).LearnUntil($"BattleOne {step}");
    }

    private static Playtest RunLow(Setup setup)
    {
        var game = Reach(setup, BattleTwo, 1).WaitUntil(() => BattleManager.Instance.gameTime > 3.2f);
        // The three shots are 0.8 seconds apart, and no wait follows the last, so the stop's own
        // 0.6 seconds alone decide how soon after it the picture is taken.
        return game.Fire(0, 3).Wait(0.8f).Fire(0, 3).Wait(0.8f).Fire(0, 3);
    }

    private static Playtest Reach(Setup setup, TutorialTask task, int step) =>
        new Pupil(Playtest.AtLesson(task, setup: setup)).LearnUntil($"{task} {step}");

    /// <summary>
    /// A lesson can be current before its hint is up, so reaching the step is not enough for the
    /// picture.
    /// </summary>
    private static Playtest Hinted(Setup setup, TutorialTask task, int step) =>
        Reach(setup, task, step).WaitUntil(() => Pupil.Hinted != null);

    /// <summary>
    /// The ten wins are set on the account beforehand, so the pop-up comes without any battle being
    /// played.
    /// </summary>
    private static Playtest Winner(Setup setup, string popUp) =>
        Playtest.AtLesson(Rate, player => player.Record.Wins = 10, setup).WaitForPage(popUp);

    private static Playtest Introduce(Setup setup, GameMode mode)
    {
        var game = Playtest.AtLesson(Mode_1, setup: setup);
        (game.Server.Settings.StableMode, game.Server.Settings.RotatingModes) = (mode, []);
        return game.WaitForLobby().Click("BattleButton");
    }
}
