namespace Roriv.Game.Battle;

/// <summary>Replays a bullet's flight from the last point and time that the server reported.</summary>
public sealed class BulletPhysics
{
    private BulletFlight flight;
    private BattleBullet reported;
    private float lastGameTime;

    /// <summary>Where it is drawn, its arc included.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The spot of the floor that it is over.</summary>
    public Vector2 Ground { get; private set; }

    public Vector2 Velocity { get; private set; }

    /// <summary>The factor on its size, above 1 during a lob.</summary>
    public float Growth { get; private set; } = 1;

    public void Initial(Models.Bullets kind) =>
        flight = new(kind.radius, kind.bounceCount, kind.maxCollisionCount, kind.canPassWall, kind.movementAtAltitude);

    public void SetData(BattleBullet state, float generateTime)
    {
        (reported, lastGameTime) = (state, generateTime);
        Step();
    }

    public void Step()
    {
        var seconds = Math.Clamp(BattleManager.Instance.gameTime - lastGameTime, 0, Math.Max(reported.lifeTime, 0));
        var position = reported.position;
        var grid = GridPhysics.Instance.Grid;
        (Velocity, Growth) = (reported.velocity, 1);
        if (!Velocity.IsStill())
            (position, Velocity, Growth) = flight.SimulateMove(grid, position, Velocity, seconds, reported.lifeTime);
        Position = position - FieldArt.HalfCell;
        Ground = flight.MovementAtAltitude ? reported.position + reported.velocity * seconds - FieldArt.HalfCell : Position;
    }
}
