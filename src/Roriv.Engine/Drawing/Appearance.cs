namespace Roriv.Engine.Drawing;

/// <summary>What a node inherits from its ancestors when it is drawn.</summary>
internal struct Appearance
{
    public Matrix3x2 ToScreen;

    /// <summary>The scale of things at rest: the canvas's or the camera's, without any node's passing scale.</summary>
    public float PixelsPerUnit;

    public float Alpha;
    public float Grey;
    public float Dissolve;
    public Color Flash;
    public Mask Mask;

    public static Appearance OfWorld(Camera camera) => new()
    {
        ToScreen = camera.WorldToScreenMatrix,

        // In steps, or a zooming camera would need every picture anew in every frame.
        PixelsPerUnit = MathF.Pow(2, MathF.Ceiling(MathF.Log2(camera.PixelsPerUnit) * 3) / 3),
        Alpha = 1,
        Mask = Mask.WholeScreen,
    };

    public void Enter(Node node)
    {
        ToScreen = node.Surface?.ToScreen ?? node.LocalToParent * ToScreen;
        if (node.Surface is not null)
            PixelsPerUnit = ToScreen.M11;
        else if (node.ScalesUnits)
            PixelsPerUnit *= MathF.Abs(node.Scale.Y);

        Alpha *= node.Alpha;
        Grey = node.KeepsColor ? node.Grey : Math.Max(Grey, node.Grey);
        Dissolve = Math.Max(Dissolve, node.Dissolve);
        if (node.Flash.A > 0)
            Flash = node.Flash;
        if (node.Sorting is not null)
            Mask = Mask.WholeScreen;
        if (node.Cut is { } cut)
            Mask = Mask with { Cut = cut.Transformed(ToScreen) };
    }

    public void ClipTo(Node node)
    {
        var box = node.Rect.Transformed(ToScreen);
        Mask = Mask with { Bounds = Mask.Bounds.Intersect(box) };
        if (node.ClipRadius > 0 && node.Height > 0)
            Mask = Mask with { Rounded = box, Radius = node.ClipRadius * box.Height / node.Height };
    }
}

/// <summary>
/// The part of the screen that may be drawn on: all masks together, and the corners of the innermost round one.
/// </summary>
internal readonly record struct Mask(Rect Bounds, Rect Rounded = default, float Radius = 0, HalfPlane? Cut = null)
{
    public static Mask WholeScreen => new(Screen.Rect);
}
