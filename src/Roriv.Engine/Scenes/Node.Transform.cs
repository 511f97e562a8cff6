namespace Roriv.Engine.Scenes;

public sealed partial class Node
{
    private Vector2 turn = Vector2.UnitX;

    /// <summary>
    /// Where the pivot lies, from the anchor point in the parent. In the world, where nodes have no size, that is simply
    /// the local position. In a row, column or grid it is an offset from the place given, and so free to be animated.
    /// </summary>
    public Vector2 Position { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, counter-clockwise. Whole turns are kept.</summary>
    public float Rotation
    {
        get;
        set => (field, turn) = (value, Maths.Direction(value));
    }

    public float X
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float Y
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    /// <summary>Where the pivot lies, from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => PivotInParent();
        set => Position += (value - PivotInParent()) * (IsMirroredNow ? new Vector2(-1, 1) : Vector2.One);
    }

    /// <summary>UI nodes have one too, through the camera.</summary>
    public Vector2 WorldPosition
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Vector2.Transform(value, ParentToWorld.Inverted());
    }

    public float WorldRotation
    {
        get => Vector2.TransformNormal(Vector2.UnitX, LocalToWorld).Angle();
        set => Rotation = Vector2.TransformNormal(Maths.Direction(value), ParentToWorld.Inverted()).Angle();
    }

    public Matrix3x2 LocalToParent
    {
        get
        {
            var origin = PivotInParent();
            return new(turn.X * Scale.X, turn.Y * Scale.X, -turn.Y * Scale.Y, turn.X * Scale.Y, origin.X, origin.Y);
        }
    }

    public Matrix3x2 LocalToWorld => Surface?.ToWorld ?? LocalToParent * ParentToWorld;

    /// <summary>Set on a node that is placed by the screen rather than by its parent.</summary>
    internal IScreenSurface? Surface { get; set; }

    private Matrix3x2 ParentToWorld => Parent?.LocalToWorld ?? Matrix3x2.Identity;

    public Vector2 ToWorld(Vector2 localPoint) => Vector2.Transform(localPoint, LocalToWorld);

    public Vector2 ToLocal(Vector2 worldPoint) => Vector2.Transform(worldPoint, LocalToWorld.Inverted());

    private void SetWorldTransform(Matrix3x2 world)
    {
        if (!Matrix3x2.Invert(ParentToWorld, out var toParent))
            return;
        var local = world * toParent;
        var (xAxis, yAxis) = (new Vector2(local.M11, local.M12), new Vector2(local.M21, local.M22));
        var flip = local.GetDeterminant() < 0 ? -1 : 1;
        Scale = new(xAxis.Length() * flip, yAxis.Length());
        Rotation = (xAxis * flip).Angle();
        LocalPosition = local.Translation;
    }
}

/// <summary>A rectangle that covers the screen, with its origin in the middle.</summary>
internal interface IScreenSurface
{
    Vector2 Size { get; }
    Matrix3x2 ToScreen { get; }
    Matrix3x2 ToWorld { get; }
}
