namespace Roriv.Rules.Grid;

/// <summary>
/// Moves the player's own hero ahead of the server: one short walk for each input, walked again from every correction.
/// </summary>
/// <param name="maxPredictTime">The battle's input interval, which is how long one input walks.</param>
public sealed class MovePrediction(BattleGrid grid, float maxPredictTime, Vector2 position, float speed)
{
    /// <summary>Cells a second for the next input.</summary>
    public float speed = speed;

    /// <summary>The directions of the latest samples, each at its number.</summary>
    private readonly Vector2[] ways = new Vector2[MovementEvent.SampleNumbers + 1];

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

    /// <summary>One local input: a unit vector or zero.</summary>
    /// <param name="elapsed">The seconds since it was due, which count as walked.</param>
    public void Force(int tick, Vector2 direction, float elapsed = 0)
    {
        newest = MovementEvent.NumberOf(tick);
        ways[newest] = direction.IsStill() ? Vector2.Zero : direction;
        if (isForcePredict)
            return;

        Begin(Position, IsForced ? Vector2.Zero : ways[newest] * speed, maxPredictTime);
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
            forceVelocity = ways[sample] * speed;
        }
    }

    /// <summary>The number of the sample that had begun this many seconds ago, for a server that doesn't name it.</summary>
    public int SampleBefore(float seconds)
    {
        var later = MathF.Round((seconds - interpolationTime) / maxPredictTime);
        return MovementEvent.NumberOf(newest - 1 - (int)Math.Clamp(later, 0, MovementEvent.SampleNumbers - 2));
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
        Array.Clear(ways);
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
