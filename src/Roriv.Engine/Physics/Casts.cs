namespace Roriv.Engine.Physics;

/// <summary>Where a cast met a collider, the way its surface faces there, and how far the cast had come.</summary>
public readonly record struct CastHit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance);

/// <summary>Questions about the enabled colliders as they lie right now, in world units.</summary>
public static class Casts
{
    /// <summary>The first collider on the way between two points. One around the start is hit at once.</summary>
    public static CastHit? Line(Vector2 from, Vector2 to, LayerMask layers) =>
        Ray(from, to - from, Vector2.Distance(from, to), layers);

    /// <inheritdoc cref="Line"/>
    public static CastHit? Ray(Vector2 origin, Vector2 direction, float distance, LayerMask layers, string? exceptTag = null)
    {
        direction = direction.Normalized();
        CastHit? nearest = null;
        foreach (var collider in TriggerWorld.Current.Colliders)
        {
            if (!layers.Has(collider.Node.Layer) || collider.Node.Tag == exceptTag)
                continue;
            if (collider.Outline.Cast(origin, direction) is not { } hit)
                continue;
            if (hit.Distance <= distance)
                (nearest, distance) = (new(collider, origin + direction * hit.Distance, hit.Normal, hit.Distance), hit.Distance);
        }

        return nearest;
    }

    /// <summary>The collider at a point; of several, the one enabled last.</summary>
    public static Collider? Point(Vector2 point, LayerMask layers)
    {
        Collider? found = null;
        foreach (var collider in TriggerWorld.Current.Colliders)
        {
            if (layers.Has(collider.Node.Layer) && collider.Contains(point))
                found = collider;
        }

        return found;
    }
}
