namespace Roriv.Server.Bots;

// A badly hurt bot runs for a refuge, and stands there until it has healed or is found.
public sealed partial class Bot
{
    /// <summary>It turns to flee below the first share of its health, and comes back above the second.</summary>
    private const float FleeBelow = 0.3f, ReturnAbove = 0.7f;

    /// <summary>The same with one life, when a fight is worth no risk.</summary>
    private const float WaryFleeBelow = 0.6f, WaryReturnAbove = 0.9f;

    /// <summary>Then it fights it out, or two wary teams would heal until the time is up.</summary>
    private const float WarySeconds = 75;

    /// <summary>It keeps to a flight, or to a last stand, for so long before it looks around again.</summary>
    private const float ResolveSeconds = 1.2f;

    /// <summary>In cells of distance from its enemies: what a refuge must gain, and what a bush or a wall is worth.</summary>
    private const float LeastGain = 1.5f, CoverWorth = 2;

    private bool isFleeing;
    private bool isCornered;
    private Vector2? refuge;
    private float resolvedUntil;

    private bool IsUnderFire => hero.SinceHurt < ResolveSeconds;

    private bool IsWary => !World.Referee.Respawns && World.Time < WarySeconds;

    private void JudgeHealth()
    {
        var (flee, comeBack) = World.Referee.Respawns ? (FleeBelow * BySkill(0.5f, 1), ReturnAbove)
            : IsWary ? (WaryFleeBelow, WaryReturnAbove)
            : (0, 0);
        isFleeing = hero.HealthShare < (isFleeing ? comeBack : flee);
        if (!isFleeing)
            (refuge, isCornered, resolvedUntil) = (null, false, 0);
    }

    private Vector2 Retreat(float threat)
    {
        var isDone = refuge is { } aim && (Vector2.Distance(Here, aim) < ArrivalDistance || !navigator.IsWalkable(Here, aim));
        if (isDone)
            (refuge, resolvedUntil) = (null, 0);
        if (threat < EngageDistance && World.Time >= resolvedUntil)
        {
            refuge = FindRefuge();
            isCornered = refuge is null;
            resolvedUntil = World.Time + ResolveSeconds;
        }

        if (refuge is { } place)
            return WalkTo(place);

        // With its back to the wall it keeps still, unless they have come for it.
        return isCornered && target is not null && IsUnderFire ? Duel(target) : Vector2.Zero;
    }

    /// <summary>The safest place that it can run straight to; null when none is much safer than where it stands.</summary>
    private Vector2? FindRefuge()
    {
        Vector2? best = null;
        var bestSafety = SafetyAt(Here, isFound: IsUnderFire) + LeastGain;
        for (var degrees = 0; degrees < 360; degrees += 30)
        {
            foreach (var distance in (ReadOnlySpan<float>)[3, 6])
            {
                var place = Here + Vector2.UnitX.Turned(degrees) * distance;
                if (navigator.IsWalkable(Here, place) && SafetyAt(place) is var safety && safety > bestSafety)
                    (best, bestSafety) = (place, safety);
            }
        }

        return best;
    }

    private float SafetyAt(Vector2 place, bool isFound = false)
    {
        var enemy = World.NearestEnemy(hero, place, float.PositiveInfinity);
        var isInBush = World.Terrain.TypeAt(place) == BlockType.Hidden;
        var isBehindWall = IsWary && enemy is not null && !World.Terrain.IsClear(RaycastType.bullet, enemy.Centre, place);
        var cover = !isFound && (isInBush || isBehindWall) ? CoverWorth : 0;
        return cover + (enemy is null ? 0 : Vector2.Distance(place, enemy.Centre));
    }
}
