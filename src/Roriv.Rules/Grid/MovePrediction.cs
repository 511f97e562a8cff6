namespace Roriv.Rules.Grid;

/// <summary>
/// Moves the player's own hero ahead of the server: one short walk for each input, walked again from every correction.
/// </summary>
/// <param name="maxPredictTime">The battle's input interval, which is how long one input walks.</param>
public sealed class MovePrediction(BattleGrid grid, float maxPredictTime, Vector2 position, float speed)
{
    /// <summary>Cells a second for the next input.</summary>
    public float speed = speed;

    /// <summary>How fast an input's walk is played. Under 1, it may still be under way when the next one begins.</summary>
    public float tempo = 1;

    /// <summary>As many samples as a client may be ahead of the server.</summary>
    private const int MostAhead = 3;

    /// <summary>A correction this near to the start of a sample may be the server's word on it.</summary>
    private const float SameStart = 0.1f;

    /// <summary>The latest samples, each at its number.</summary>
    private readonly (Vector2 Start, Vector2 Way)[] samples = new (Vector2, Vector2)[MovementEvent.SampleNumbers + 1];

    private int newest = 1;
    private Vector2 serverPos;
    private float interpolationTime;
    private bool canMove;
    private Vector2 forceVelocity;
    private float velocityLifeTime;
    private bool forceHasDestroy;

    /// <summary>The forced move is still being played, so corrections are ignored.</summary>
    private bool isForcePredict;

    /// <summary>The lower-left corner of the hero's box.</summary>
    public Vector2 Position { get; private set; } = position;

    /// <summary>Input moves nobody from the start of a forced move until the first ordinary correction after its end.</summary>
    public bool IsForced { get; private set; }

    /// <summary>Cells a second of the move under way.</summary>
    public float Pace => forceVelocity.Length();

    /// <summary>One local input: a unit vector or zero. It begins where the last one ends, as it does on the server.</summary>
    /// <param name="late">The seconds since it was due. They count as walked, unless he was still walking the last one.</param>
    public void Force(int tick, Vector2 direction, float late = 0)
    {
        var elapsed = late * tempo;
        if (canMove && !isForcePredict)
        {
            Position = grid.SimulateMove(serverPos, forceVelocity, velocityLifeTime);
            elapsed = Math.Clamp(interpolationTime - velocityLifeTime, 0, elapsed);
        }

        newest = MovementEvent.NumberOf(tick);
        samples[newest] = (Position, direction.IsStill() ? Vector2.Zero : direction);
        if (isForcePredict)
            return;

        Begin(Position, IsForced ? Vector2.Zero : samples[newest].Way * speed, maxPredictTime);
        interpolationTime = elapsed;
    }

    /// <summary>
    /// An ordinary correction: where the sample of this number began, and how fast he walks from then on. It and the later ones are
    /// walked again from there, and the newest goes on with the time already elapsed.
    /// </summary>
    public void SetData(int sample, Vector2 position, float speed)
    {
        if (isForcePredict)
            return;

        (IsForced, canMove, this.speed) = (false, true, speed);
        (serverPos, forceVelocity) = (Walking.Aligned(position), Vector2.Zero);
        for (var end = Next(newest); sample != end; sample = Next(sample))
        {
            serverPos = Walking.Aligned(grid.SimulateMove(serverPos, forceVelocity, maxPredictTime));
            samples[sample].Start = serverPos;
            forceVelocity = samples[sample].Way * speed;
        }
    }

    /// <summary>
    /// The number of the sample that a correction is about whose server doesn't name it: one that began there, and of several the
    /// one that fits this delay best. The delay alone would err with every uneven frame.
    /// </summary>
    public int SampleAt(Vector2 start, float delay)
    {
        var expected = (delay - interpolationTime) / maxPredictTime;
        return Enumerable.Range(0, MostAhead + 1)
            .OrderBy(later => MathF.Abs(later - expected))
            .Select(later => MovementEvent.NumberOf(newest - 1 - later))
            .MinBy(sample => Vector2.Distance(samples[sample].Start, start) > SameStart);
    }

    /// <summary>A knock-back or dash, played out as the server described it.</summary>
    public void SetForceData(Vector2 position, Vector2 velocity, float lifeTime, float speed, bool hasDestroy)
    {
        Begin(position, velocity, lifeTime);
        this.speed = speed;
        forceHasDestroy = hasDestroy;
        IsForced = isForcePredict = true;
    }

    public void StopMove(Vector2 position)
    {
        (Position, forceVelocity) = (position, Vector2.Zero);
        canMove = isForcePredict = false;
        Array.Clear(samples);
    }

    /// <summary>One fixed step. False while the hero is at rest and <see cref="Position"/> was left alone.</summary>
    public bool Step(float deltaTime)
    {
        if (!canMove)
            return false;

        interpolationTime += isForcePredict ? deltaTime : deltaTime * tempo;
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

    private static int Next(int sample) => sample % MovementEvent.SampleNumbers + 1;

    private void Begin(Vector2 start, Vector2 velocity, float lifeTime)
    {
        serverPos = start;
        forceVelocity = velocity;
        velocityLifeTime = lifeTime;
        interpolationTime = 0;
        canMove = true;
    }
}
