using Roriv.Game.Battle;
using Roriv.Game.Tutorials;
using Roriv.Game.Tutorials.Views;
using Roriv.Rules.Modes;

namespace Roriv.Playtesting;

/// <summary>A newcomer who does only what the screen shows him, and presses Esc on a page that shows him nothing.</summary>
public sealed partial class Pupil(Playtest game)
{
    private const float Glance = 0.25f;

    /// <summary>The glances after which he gives a page up.</summary>
    private const int Patience = 8;

    /// <summary>The buttons that plainly lead on, where there is no hint.</summary>
    private static readonly string[] WaysOn =
        ["Fight", "TutorialRewardPopUp/Claim", "BundleReward/Select", "GameResult/Next", "Exit"];

    private int idleGlances;

    /// <summary>He knocks out his opponents through the server, to save the time of a fight.</summary>
    public bool WinsAtOnce { get; init; }

    /// <summary>The current tutorial and the index of its step, like "BattleOne 3".</summary>
    public static string? Lesson => TutorialManager.Existing?.GetCurrentTutorial() is { } current
        ? $"{current.tutorialName} {current.tutorial.currentStep}"
        : null;

    /// <summary>What the hand points at.</summary>
    public static Node? Hinted => Stage.FindAll<Hint>().Select(hint => hint.Target).FirstOrDefault(target => target != null);

    private static BattleManager? Battle =>
        BattleManager.Existing is { isJoinComplete: true, mapParent.ActiveSelf: true } battle ? battle : null;

    public Playtest LearnUntil(string lesson) => LearnUntil(() => Lesson == lesson, what: lesson);

    public Playtest LearnUntil(Func<bool> goal, float minutes = 15, string what = "his goal")
    {
        for (var end = game.Played + TimeSpan.FromMinutes(minutes); !goal(); Step())
        {
            if (game.Played > end)
                throw game.Failure($"The pupil did not reach {what}; he is at the lesson \"{Lesson}\".");
        }

        return game;
    }

    public void Step()
    {
        if (Battle is { } battle && game.TopPage == null)
            Fight(battle);
        else if (FollowTheScreen() || game.TopPage is null or "UIManager" or "GameResult" or "GameAchievement")
            idleGlances = 0;
        else if (++idleGlances % Patience == 0)
            game.Press(Key.Escape);
        game.Wait(Glance);
    }

    /// <summary>False when the screen asks for nothing.</summary>
    public bool FollowTheScreen()
    {
        if (game.CanClick("SignUpManager/Name"))
        {
            game.Fill("SignUpManager/Name", "Deniz").Press(Key.Enter);
            return true;
        }

        if (game.TopPage == "Reward")
        {
            game.ClickAt(Screen.Size / 2);
            return true;
        }

        var point = Hinted?.ClickPoint
            ?? WaysOn.SelectMany(game.FindAll).Select(node => node.ClickPoint).FirstOrDefault(found => found != null);
        if (point is { } there)
            game.ClickAt(there);
        return point != null;
    }

    private void Fight(BattleManager battle)
    {
        if (battle.map.gameMode == GameMode.Tutorial1)
            FollowLesson(battle);
        else if (!WinsAtOnce)
            Brawl(battle);
        else if (game.Server.Battles.Running.LastOrDefault() is { World.IsFrozen: false } match)
            match.World.Heroes.FindAll(hero => hero.Seat.IsBot)
                .ForEach(bot => bot.Wound(bot.Health, match.HeroOf(game.PlayerId)));
    }
}
