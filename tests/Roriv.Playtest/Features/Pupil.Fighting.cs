using Roriv.Game.Battle;

namespace Roriv.Playtesting;

public sealed partial class Pupil
{
    private const float FiringDistance = 4;

    private Vector2 lastPlace;
    private int sidesteps;

    /// <summary>He plays the first battle with a finger on the sticks.</summary>
    public bool Touches { get; init; }

    /// <summary>The way to the nearest enemy in sight, in cells.</summary>
    private static Vector2? WayToEnemy(BattleManager battle) => battle.MainPlayer is not { } me ? null : battle.Bodies.ToArray()
        .Where(other => other.teamid != me.teamid && other.playerStateManager is { isAlive: true, isObservable: true })
        .Select(other => (Vector2?)(other.Node.Position - me.Node.Position))
        .MinBy(way => way!.Value.Length());

    /// <summary>He uses whichever control the lesson offers.</summary>
    private void FollowLesson(BattleManager battle)
    {
        // The rival on his island is nobody to walk to.
        var way = battle.rageJs.IsUsable || battle.Bodies.Length > 2 ? WayToEnemy(battle) ?? Vector2.UnitX : Vector2.UnitX;
        if (battle.rageJs.IsUsable && !battle.shootJs.IsUsable)
            Tap(battle.rageJs.Base, Key.F);
        else if (battle.shootJs.IsUsable && way.Length() > FiringDistance + 1)
            Drag(battle.moveJs.Base, way, () => game.Walk(way.X, way.Y, Glance));
        else if (battle.shootJs is { IsUsable: true, autoAimState: false })
            Drag(battle.shootJs.Base, way, () => game.Fire(way.X, way.Y));
        else if (Lesson == "BattleOne 1")
            Drag(battle.moveJs.Base, Vector2.UnitX, () => game.Walk(1, 0, Glance));
        else if (battle.shootJs.IsUsable)
            Tap(battle.shootJs.Base, Key.Space);
    }

    /// <summary>He walks at the nearest enemy, round whatever stops him, and taps fire and the ultimate.</summary>
    private void Brawl(BattleManager battle)
    {
        if (WayToEnemy(battle) is not { } way)
            return;
        var place = battle.MainPlayer!.Node.Position;
        var (isStuck, heading) = (Vector2.Distance(place, lastPlace) < 0.3f, way.Rotated(++sidesteps / 6 % 2 == 0 ? 90 : -90));
        lastPlace = place;
        if (way.Length() < 2 * FiringDistance - 1)
            game.Press(Key.F).Press(Key.Space);
        if (isStuck)
            game.Walk(heading.X, heading.Y, 2 * Glance);
        else if (way.Length() > FiringDistance)
            game.Walk(way.X, way.Y, 2 * Glance);
    }

    private void Tap(Node stick, Key key) => Drag(stick, Vector2.Zero, () => game.Press(key));

    private void Drag(Node stick, Vector2 way, Action withKeys)
    {
        if (!Touches)
        {
            withKeys();
            return;
        }

        var box = stick.ScreenRect();
        game.Feed.TouchDown(0, box.Center);
        game.Frames(2).Feed.TouchMove(0, box.Center + way.Normalized() * box.Width / 2);
        game.Wait(way == Vector2.Zero ? 0.05f : Glance).Feed.TouchUp(0);
    }
}
