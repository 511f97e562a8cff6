namespace Roriv.Game.Framework.Collecting;

public enum RoadType { RandomlyInArea, SpecialPoint }

public enum AreaType { Qube, Circle }

/// <summary>Whether an area is given by nodes or by numbers.</summary>
public enum AreaState { Object, Position }

/// <summary>Where a flying object starts, and the steps of its way.</summary>
public sealed record CollectConfig(LimitedAreaConfig initialAreaConfig, params PathConfig[] pathConfigs);

/// <summary>One step of a flight: after the delay, to a point of the area.</summary>
public sealed record PathConfig(LimitedAreaConfig pathAreaConfig, float duration, float delay = 0, Ease easeType = Ease.OutQuad);

/// <summary>A point, a box or a ring beside the flying objects, and the scale that they have there.</summary>
public sealed class LimitedAreaConfig
{
    public RoadType type;
    public AreaType areaType;
    public AreaState areaState;
    public Vector2 center;
    public float productiveRadius;

    /// <summary>The steps of a way keep out of the ring's middle. A start always does.</summary>
    public bool nonProductiveRadiusState = true;
    public float nonProductiveRadius;

    /// <summary>The box, or the ring's outer circle. A node without size is a point that can be moved.</summary>
    public Node? productiveArea;
    public Node? nonProductiveArea;
    public Vector2 pointPosition;
    public Vector2 scale = Vector2.One;

    /// <summary>Anywhere in the box of a node that has the same parent as the flying objects.</summary>
    public static LimitedAreaConfig In(Node area, float scale = 1) => new() { productiveArea = area, scale = new(scale) };

    /// <summary>Anywhere in a ring around the origin.</summary>
    public static LimitedAreaConfig Ring(float inner, float outer, float scale = 1) => new()
    {
        areaType = AreaType.Circle,
        areaState = AreaState.Position,
        nonProductiveRadius = inner,
        productiveRadius = outer,
        scale = new(scale),
    };

    public Vector2 PickPoint(bool isStart) => (type, areaType, areaState) switch
    {
        (RoadType.SpecialPoint, _, _) => pointPosition,
        (_, AreaType.Qube, _) when productiveArea is { } box =>
            box.LocalPosition + box.Size * new Vector2(Chance.Value - 0.5f, Chance.Value - 0.5f),
        (_, AreaType.Circle, AreaState.Object) when productiveArea is { } outer =>
            InRing(outer.LocalPosition, (nonProductiveArea?.Width ?? 0) / 2, outer.Width / 2),
        (_, AreaType.Circle, AreaState.Position) =>
            InRing(center, isStart || nonProductiveRadiusState ? nonProductiveRadius : 0, productiveRadius),
        _ => Vector2.Zero,
    };

    private static Vector2 InRing(Vector2 middle, float inner, float outer) =>
        middle + Maths.Direction(Chance.Range(0, 360)) * Chance.Range(inner, outer);
}
