using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Views;

/// <summary>
/// Lets a bubble over the battlefield fade while a fighter is beneath it, once there was time to read it. It stays readable, since
/// the targets of a lesson don't move.
/// </summary>
internal sealed class SeeThrough : Component
{
    private const float Faint = 0.6f, FadeSeconds = 0.2f, ReadingSeconds = 3;

    /// <summary>A fighter with the bars over his head, around his feet and in cells.</summary>
    private static readonly Rect Body = new(new(-0.6f, -0.4f), new(1.2f, 2.2f));

    private float readUntil;

    protected override void OnEnabled() => (Node.Alpha, readUntil) = (1, Clock.Time + ReadingSeconds);

    /// <summary>Not with a motion, since the bubble ends those of its node when it dissolves.</summary>
    protected override void OnLateFrame()
    {
        var step = Clock.DeltaTime / FadeSeconds;
        Node.Alpha = Math.Clamp(Node.Alpha + (Clock.Time > readUntil && CoversFighter() ? -step : step), Faint, 1);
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
