using Roriv.Engine.Drawing;

namespace Roriv.Engine.Ui;

/// <summary>
/// Covers the screen with a box of at least 1920 × 1080 units: wider on wide screens, taller on narrow ones.
/// It stays on the screen wherever the camera goes and whatever its parent is.
/// </summary>
public sealed class Canvas(SortingLayer layer = SortingLayer.UI, int order = 0) : Component, IScreenSurface
{
    public static readonly Vector2 ReferenceSize = new(1920, 1080);

    /// <summary>Pixels to one canvas unit.</summary>
    public static float ScaleFactor => Math.Min(Screen.Size.X / ReferenceSize.X, Screen.Size.Y / ReferenceSize.Y);

    public SortingLayer Layer
    {
        get => Node.Sorting!.Value.Layer;
        set => Node.Sorting = Node.Sorting!.Value with { Layer = value };
    }

    public Vector2 Size => Screen.Size / ScaleFactor;

    Matrix3x2 IScreenSurface.ToScreen => Matrix3x2.CreateScale(ScaleFactor) * Matrix3x2.CreateTranslation(Screen.Size / 2);

    Matrix3x2 IScreenSurface.ToWorld => ((IScreenSurface)this).ToScreen * Camera.Main.WorldToScreenMatrix.Inverted();

    /// <summary>A node for UI that stands in the world, such as a name over a head, with that many UI units to a cell.</summary>
    public static Node InWorld(float unitsPerCell) => new() { Scale = new(1 / unitsPerCell), ScalesUnits = true };

    protected override Node Build() => new() { Surface = this, Sorting = new(layer, order) };
}
