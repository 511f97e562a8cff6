using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Tutorials;

namespace Roriv.Tools.Soak;

/// <summary>Looks for the way to a quiet lobby, with nothing but keys and mouse. Where there is none, the soak fails.</summary>
internal sealed class WayHome(Playtest game, Random random, RandomPlayer player, Watch watch)
{
    private const int QuietSeconds = 9;

    /// <summary>Longer than all the tutorials, with a lost battle or two.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(20);

    /// <summary>They would only lead into another battle.</summary>
    private static readonly string[] Detours = ["BattleButton", "NewMatch", "PlayAgain", "Try", "Controls"];

    private readonly TimeSpan end = game.Played + Patience;
    private readonly Pupil pupil = new(game);

    /// <summary>They often run out before the lessons do, so that the next spell's mishaps meet one in its middle.</summary>
    private int hintsToFollow = random.Next(4, 40);

    private bool FollowsHint => hintsToFollow > 0 && Pupil.Hinted != null;

    private bool IsHome =>
        game is { Scene: "MainMenu", TopPage: "UIManager" } && game.CanClick("BattleButton") && !FollowsHint
        && PhysicalBack.physicalBackState && PhysicalBack.replaceBackAction == null;

    /// <summary>Until all have been there together for a while, since one's search or call can lead another astray.</summary>
    public static void Walk(params IReadOnlyList<WayHome> everyone)
    {
        for (var quiet = 0; quiet < QuietSeconds; quiet++)
        {
            while (everyone.Count(one => one.HasFurtherToGo()) > 0)
                quiet = 0;
            everyone[^1].Rest();
        }
    }

    private bool HasFurtherToGo()
    {
        if (game.Hall.As(game).Played > end)
            throw game.Failure($"There is no way on: {Patience.TotalMinutes} minutes did not lead to a working lobby.");
        if (IsHome)
            return false;
        Step();
        watch.AfterStep();
        return true;
    }

    private void Rest()
    {
        game.Wait(1);
        watch.AfterStep();
    }

    private void Step()
    {
        // Chance alone would never get through the first battle, nor far along the lessons after it.
        var isInLessonBattle = game.Scene != "MainMenu" && TutorialManager.Existing?.IsNewcomer == true
            && Data.Instance.SBattleData.matchMake.mode != GameMode.Try;
        if ((FollowsHint || isInLessonBattle) && random.Chance(0.95))
        {
            hintsToFollow -= FollowsHint ? 1 : 0;
            pupil.Step();
            return;
        }

        var isPractice = Data.Instance.SBattleData.matchMake.mode == GameMode.Try;
        if (player.IsFighting && random.Chance(isPractice ? 0.3 : 0.9))
        {
            player.Fight();
            return;
        }

        // Quitting is no way on, and the lobby's buttons only lead away.
        var mayClick = game.TopPage != nameof(ExitGamePopUp) && !game.CanClick("BattleButton");
        random.Do(
            (4, () => player.Press(Key.Escape)),
            (mayClick ? 4 : 0, () => player.Click([.. game.Clickable.Where(node => !Detours.Contains(node.Name))])),

            // A bundle cannot be left before its last card is claimed, and the player may have dragged that out of sight.
            (game.TopPage == BundleRewardManager.PageName ? 2 : 0, player.Drag),
            (Input.FocusedField == null ? 0 : 4, () => player.Type("Deniz")));
        game.Wait(0.6f);
    }
}
