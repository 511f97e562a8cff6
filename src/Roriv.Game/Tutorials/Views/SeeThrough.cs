using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Views;

/// <summary>Makes a bubble over the battlefield see-through while a fighter is beneath it.</summary>
internal sealed class SeeThrough : Component
{
    private const float Faint = 0.25f, FadeSeconds = 0.2f;

    /// <summary>A fighter with the bars over his head, around his feet and in cells.</summary>
    private static readonly Rect Body = new(new(-0.6f, -0.4f), new(1.2f, 2.2f));

    private bool isFaint;

    protected override void OnLateFrame()
    {
        if (BattleManager.Existing is not { } battle || CoversFighter(battle) == isFaint)
            return;
        isFaint = !isFaint;
        Node.KillTweens();
        Node.FadeTo(isFaint ? Faint : 1, FadeSeconds);
    }

    private bool CoversFighter(BattleManager battle)
    {
        var covered = Node.ScreenRect();
        foreach (var fighter in battle.Bodies)
        {
            if (!fighter.playerStateManager.isAlive || !fighter.IsSeen)
                continue;
            var (feet, camera) = (fighter.Node.WorldPosition, Camera.Main);
            if (covered.Overlaps(Rect.Between(camera.WorldToScreen(feet + Body.Min), camera.WorldToScreen(feet + Body.Max))))
                return true;
        }

        return false;
    }
}
