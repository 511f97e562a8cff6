namespace Roriv.Server.Battles.Simulation;

/// <summary>
/// Where a fighter is, and the movement records that say so. His owner predicts and only needs a starting point and a speed;
/// everyone else glides to where a record ends. So each move makes two records.
/// </summary>
public sealed class Motion(Fighter fighter, Vector2 centre)
{
    /// <summary>The seconds that one sample walks, and so the beat of a client's inputs.</summary>
    public const float Interval = 0.098f;

    /// <summary>A glide outlasts its sample a little, so that a late record causes no stutter.</summary>
    private const float GlideSeconds = 1.2f * Interval;

    private const float ReleaseDelay = 0.1f;

    /// <summary>For so long after something that the owner could not foresee, he may have missed the word of it.</summary>
    private const float OwnerDoubtSeconds = 1.3f;

    /// <summary>Clients turn a hero whose velocity has no x to the left, so a trace of it keeps him facing his way.</summary>
    private const float FacingTrace = 0.01f;

    private Vector2 from = centre;
    private float startedAt;
    private float duration = Interval;
    private float heldUntil;
    private float? releaseAt;

    /// <summary>When his owner last could not foresee where he would be.</summary>
    private float surprisedAt = float.NegativeInfinity;

    /// <summary>A push is told twice, since a client that misses it stands still until it ends.</summary>
    private MovementEvent? push;

    private float side = centre.X < fighter.World.Map.Centre.X ? 1 : -1;

    /// <summary>The speed that the owner last heard of.</summary>
    private float? toldSpeed;

    /// <summary>The centre of the box at the end of the move under way.</summary>
    public Vector2 Destination { get; private set; } = centre;

    /// <summary>The centre of the box at this moment, which is what bullets hit.</summary>
    public Vector2 Centre => Vector2.Lerp(from, Destination, MathF.Min((Now - startedAt) / duration, 1));

    /// <summary>
    /// The lower-left corner of the box at the end of that move, which is what the wire calls a position. It is kept to the last
    /// bit, since half a box taken off the centre again may leave it a hair inside a wall.
    /// </summary>
    public Vector2 Corner { get; private set; } = Terrain.CornerOf(centre);

    public Vector2 Velocity =>
        Now - startedAt <= duration + 2 * World.StepSeconds ? (Destination - from) / duration : Vector2.Zero;

    /// <summary>The way he last walked.</summary>
    public Vector2 Heading { get; private set; } = new(centre.X < fighter.World.Map.Centre.X ? 1 : -1, 0);

    public bool IsDisplaced => Now < heldUntil;
    public ushort MovementId { get; private set; }

    /// <summary>The number of the sample that he walks next, as his owner counts them.</summary>
    public int NextSample { get; set; }

    /// <summary>The records not sent yet. A newer one replaces an older, since a client takes only one a frame.</summary>
    public MovementEvent? ForOwner { get; private set; }

    public MovementEvent? ForOthers { get; private set; }

    private float Now => fighter.World.Time;
    private float WalkingSpeed => fighter.CanWalk ? fighter.Speed : 0;
    private Terrain Terrain => fighter.World.Terrain;

    /// <summary>His owner may have seen him walk another way, as a sample was lost or a wall broke.</summary>
    public void DoubtOwner() => surprisedAt = Now;

    /// <summary>One movement sample in a unit direction. If he may not walk, his owner is told so, and where he still is.</summary>
    public void Walk(Vector2 direction)
    {
        var (sample, start) = (NextSample++, Corner);
        if (direction == Vector2.Zero || releaseAt is not null)
            return;

        if (fighter.CanWalk)
        {
            var end = Terrain.Grid.SimulateMove(start, direction * fighter.Speed, Interval);
            GlideTo(Terrain.Fits(end + Terrain.HalfBox) ? end : start, Interval);
            Heading = direction;
            side = direction.X == 0 ? side : MathF.Sign(direction.X);
        }

        Tell(sample, start, direction);
    }

    /// <summary>
    /// A move that he does not steer. It ends at the first wall, or with breaksWalls at the first that cannot break.
    /// </summary>
    public void Force(Vector2 direction, float distance, float speed, bool breaksWalls = false)
    {
        var start = Corner;
        var wall = Terrain.Grid.CollisionTime_PlayerToBlock(start, direction, 1, distance, breaksWalls);
        distance = wall.IsHit ? MathF.Max(wall.Time - 0.02f, 0) : distance;
        if (breaksWalls)
            Terrain.Break(Terrain.Under(Swath(start, direction, distance)), Terrain.IsBreakable);

        // Only a ram can come to rest over water.
        while (distance > 0 && !Terrain.Fits(Destination + direction * distance))
            distance = MathF.Max(distance - 0.1f, 0);

        var seconds = MathF.Max(distance / speed, 0.05f);
        GlideTo(start + direction * distance, seconds);
        Hold(seconds);
        MovementId++;
        push = ForOwner = ForOthers = Record(start, direction * distance / seconds, seconds) with
        {
            isForceMove = true,
            hasDestroy = breaksWalls,
        };
    }

    /// <summary>He is out of sight for some seconds, and then stands at the free place nearest to this one.</summary>
    public void Teleport(Vector2 centre, float seconds)
    {
        Put(centre);
        Hold(seconds);
        fighter.World.Events.Add(new PlayerTeleportEvent { pid = fighter.Pid, position = Corner, time = seconds });
    }

    /// <summary>Puts him at the free place nearest to this one, and tells everyone.</summary>
    public void PlaceAt(Vector2 centre)
    {
        Put(centre);
        (heldUntil, releaseAt) = (0, null);
        Resend();
    }

    /// <summary>Tells everyone where he stands, and his owner how fast he walks.</summary>
    public void Resend()
    {
        surprisedAt = Now;
        TellRest();
    }

    public void Step()
    {
        if (Now >= releaseAt)
        {
            releaseAt = null;
            Resend();
            return;
        }

        var restsFor = Now - startedAt;
        if (releaseAt is not null || restsFor < 2 * GlideSeconds || ForOthers is not null)
            return;
        if (toldSpeed != WalkingSpeed)
        {
            Resend();
        }
        else if (fighter.World.Every(0.5f))
        {
            // Mends a lost last record. The owner gets one only where he may need it: if it met his next start, it would set an
            // older client back by a step.
            TellRest();
            ForOwner = Now - surprisedAt < OwnerDoubtSeconds ? ForOwner : null;
        }
    }

    public void MarkSent() => (ForOwner, ForOthers, push) = (push, push, null);

    private void Hold(float seconds)
    {
        heldUntil = Now + seconds;
        releaseAt = heldUntil + ReleaseDelay;
    }

    private void Put(Vector2 centre)
    {
        from = Destination = Terrain.NearestFree(centre);
        Corner = Terrain.CornerOf(Destination);
        startedAt = Now;
    }

    private void GlideTo(Vector2 corner, float seconds)
    {
        from = Centre;
        Corner = Walking.Aligned(corner);
        Destination = Corner + Terrain.HalfBox;
        startedAt = Now;
        duration = seconds;
    }

    private void TellRest() => Tell(NextSample, Corner, Heading);

    private void Tell(int sample, Vector2 start, Vector2 direction)
    {
        MovementId++;
        var speed = WalkingSpeed;
        toldSpeed = speed;
        ForOwner = Record(start, direction * speed, Interval) with { sample = MovementEvent.NumberOf(sample) };
        ForOthers = Glide(start);
    }

    private MovementEvent Glide(Vector2 start)
    {
        var velocity = (Corner - start) / GlideSeconds;
        if (MathF.Abs(velocity.X) < FacingTrace)
            velocity.X = side * FacingTrace;
        return Record(start, velocity, GlideSeconds);
    }

    private MovementEvent Record(Vector2 position, Vector2 velocity, float seconds) => new()
    {
        pid = fighter.Pid,
        position = position,
        velocity = velocity,
        velocityLifeTime = seconds,
        movementId = MovementId,
    };

    /// <summary>The corners of a box all along its way.</summary>
    private static IEnumerable<Vector2> Swath(Vector2 start, Vector2 direction, float distance) =>
        from step in Enumerable.Range(0, (int)(distance * 10) + 2)
        from x in (float[])[0, BattleGrid.playerWidth]
        from y in (float[])[0, BattleGrid.playerHeight]
        select start + direction * MathF.Min(step / 10f, distance) + new Vector2(x, y);
}
