using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Balance;

/// <summary>
/// How long a hero trembles: when within a second he turns round, turns his face, stops or sets off at least five times.
/// </summary>
internal sealed class Tremor(HeroFighter hero)
{
    /// <summary>A bot decides so often where it walks.</summary>
    public const int StepsPerSample = 4;

    private const int SamplesPerSecond = World.StepsPerSecond / StepsPerSample, TurnsOfTremor = 5;

    private readonly Queue<bool> lastSecond = new();
    private Vector2 place = hero.Motion.Destination;
    private Vector2 way;
    private float side;

    /// <summary>Those in which he could walk.</summary>
    public int Samples { get; private set; }

    public int Trembling { get; private set; }

    public void Watch()
    {
        var (before, sideBefore) = (way, side);
        way = hero.Motion.Destination - place;
        place = hero.Motion.Destination;
        if (!hero.CanWalk)
        {
            (way, side) = (Vector2.Zero, 0);
            lastSecond.Clear();
            return;
        }

        side = way.X == 0 ? side : MathF.Sign(way.X);
        var turned = Vector2.Dot(way, before) < 0 || side != sideBefore || way == Vector2.Zero != (before == Vector2.Zero);
        lastSecond.Enqueue(turned);
        if (lastSecond.Count > SamplesPerSecond)
            lastSecond.Dequeue();

        Samples++;
        Trembling += lastSecond.Count(turn => turn) >= TurnsOfTremor ? 1 : 0;
    }
}
