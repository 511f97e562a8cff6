using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Views;

/// <summary>Makes a bubble over the battlefield see-through while a fighter is beneath it.</summary>
internal sealed class SeeThrough : Component
{
    private const float Faint = 0.25f, FadeSeconds = 0.2f;

    /// <summary>A fighter with the bars over his head, around his feet and in cells.</summary>
    private static readonly Rect Body = new(new(-0.6f, -0.4f), new(1.2f, 2.2f));

    /// <summary>Not with a motion, since the bubble ends those of its node when it dissolves.</summary>
    protected override void OnLateFrame()
    {
        var step = Clock.DeltaTime / FadeSeconds;
        Node.Alpha = Math.Clamp(Node.Alpha + (CoversFighter() ? -step : step), Faint, 1);
    }

    private bool CoversFighter()
    {
        if (BattleManager.Existing is not { } battle)
            return false;
        var camera = Camera.Main;
        foreach (var fighter in battle.Bodies)
        {
            var feet = fighter.Node.WorldPosition;
            if (fighter is { playerStateManager.isAlive: true, IsSeen: true }
                && Covers(Rect.Between(camera.WorldToScreen(feet + Body.Min), camera.WorldToScreen(feet + Body.Max))))
                return true;
        }

        return false;
    }

    /// <summary>The guide and his words count apart, since he is taller and hides nothing below them.</summary>
    private bool Covers(Rect body)
    {
        foreach (var part in Node.Children)
        {
            if (part.ScreenRect().Overlaps(body))
                return true;
        }

        return false;
    }
}
