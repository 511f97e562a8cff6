namespace Roriv.Rules.Grid;

/// <summary>
/// Moves the player's own hero ahead of the server: one short walk for each input, rebased by every correction.
/// </summary>
/// <param name="maxPredictTime">The battle's input interval, which is how long one input walks.</param>
public sealed class MovePrediction(BattleGrid grid, float maxPredictTime, Vector2 position, float speed)
{
    /// <summary>Cells a second for the next input.</summary>
    public float speed = speed;

    /// <summary>As many walks as a client may be ahead of the server.</summary>
    private const int MostUnconfirmed = 3;

    /// <summary>A correction this near to the start of a walk is the server's word on that walk.</summary>
    private const float SameStart = 0.1f;

    /// <summary>Where the walks began that no correction has come for yet, the oldest first.</summary>
    private readonly List<Vector2> unconfirmed = [];

    private Vector2 serverPos;
    private float interpolationTime;
    private bool canMove;
    private Vector2 forceVelocity;
    private float velocityLifeTime;
    private bool forceHasDestroy;

    /// <summary>The forced move is still being played, so corrections are ignored.</summary>
    private bool isForcePredict;

    /// <summary>The lower-left corner of the hero's box.</summary>
    public Vector2 Position { get; set; } = position;

    /// <summary>Input is ignored from the start of a forced move until the first ordinary correction after its end.</summary>
    public bool IsForced { get; private set; }

    /// <summary>One local input: a unit vector or zero.</summary>
    /// <param name="elapsed">The seconds since it was due, which count as walked.</param>
    public void Force(Vector2 direction, float elapsed = 0)
    {
        if (IsForced)
            return;

        Begin(Position, direction.IsStill() ? Vector2.Zero : direction * speed, maxPredictTime);
        interpolationTime = elapsed;
        if (direction.IsStill())
            return;

        if (unconfirmed.Count == MostUnconfirmed)
            unconfirmed.RemoveAt(0);
        unconfirmed.Add(Position);
    }

    /// <summary>An ordinary correction. The walk goes on from the server's position with the time already elapsed.</summary>
    public void SetData(Vector2 position, float speed, bool isForced = false)
    {
        if (isForcePredict)
            return;

        IsForced = isForced;
        if (isForced)
            return;

        serverPos = Rebased(position);
        this.speed = speed;
        canMove = true;
    }

    /// <summary>A knock-back or dash, played out as the server described it.</summary>
    public void SetForceData(Vector2 position, Vector2 velocity, float lifeTime, float speed, bool hasDestroy)
    {
        Begin(position, velocity, lifeTime);
        unconfirmed.Clear();
        this.speed = speed;
        forceHasDestroy = hasDestroy;
        IsForced = isForcePredict = true;
    }

    public void StopMove(Vector2 position)
    {
        (Position, forceVelocity) = (position, Vector2.Zero);
        canMove = isForcePredict = false;
        unconfirmed.Clear();
    }

    /// <summary>One fixed step. False while the hero is at rest and <see cref="Position"/> was left alone.</summary>
    public bool Step(float deltaTime)
    {
        if (!canMove)
            return false;

        interpolationTime += deltaTime;
        var elapsed = MathF.Min(interpolationTime, velocityLifeTime);
        Position =
            grid.SimulateMove(serverPos, forceVelocity, elapsed, IsForced && forceHasDestroy, IsForced && !forceHasDestroy);
        if (IsForced && interpolationTime > velocityLifeTime)
        {
            serverPos = Position;
            velocityLifeTime = maxPredictTime;
            isForcePredict = false;
            forceVelocity = Vector2.Zero;
        }

        return true;
    }

    /// <summary>
    /// A correction that comes after the next walk has begun is about an earlier one. Only its error counts then, or he would be
    /// set back by a whole step.
    /// </summary>
    private Vector2 Rebased(Vector2 correction)
    {
        var walk = 0;
        while (walk < unconfirmed.Count && Vector2.Distance(unconfirmed[walk], correction) > SameStart)
            walk++;
        if (walk == unconfirmed.Count)
        {
            unconfirmed.Clear();
            return correction;
        }

        var error = correction - unconfirmed[walk];
        unconfirmed.RemoveRange(0, walk + 1);
        for (var later = 0; later < unconfirmed.Count; later++)
            unconfirmed[later] += error;
        return serverPos + error;
    }

    private void Begin(Vector2 start, Vector2 velocity, float lifeTime)
    {
        serverPos = start;
        forceVelocity = velocity;
        velocityLifeTime = lifeTime;
        interpolationTime = 0;
        canMove = true;
    }
}
