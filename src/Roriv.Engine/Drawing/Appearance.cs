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
        var slant = ToScreen.M12 == 0 ? 0 : float.RadiansToDegrees(MathF.Atan(ToScreen.M12 / ToScreen.M11));
        if (node.ClipRadius == 0 && slant == 0)
            return;
        var scale = new Vector2(new Vector2(ToScreen.M11, ToScreen.M12).Length(), new Vector2(ToScreen.M21, ToScreen.M22).Length());
        Mask = Mask with
        {
            Shape = Rect.Around(box.Center, node.Rect.Size * scale),
            Radius = node.ClipRadius * scale.Y,
            Slant = slant,
        };
    }
}

/// <summary>
/// The part of the screen that may be drawn on: the bounds of all masks together, and the innermost shape that is more than
/// an upright box. That one has round corners, or is turned about its middle by some degrees.
/// </summary>
internal readonly record struct Mask(Rect Bounds, Rect? Shape = null, float Radius = 0, float Slant = 0, HalfPlane? Cut = null)
{
    public static Mask WholeScreen => new(Screen.Rect);
}
