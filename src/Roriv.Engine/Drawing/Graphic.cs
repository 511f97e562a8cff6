namespace Roriv.Engine.Drawing;

/// <summary>A component that draws. A node's graphics are drawn in the order attached, then its children.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplies the colours of what is drawn.</summary>
    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Adds its light to what lies beneath, as glows and sparks do.</summary>
    public bool Additive { get; set; }

    /// <summary>
    /// All that it draws lies in here, in the node's space, so it can be skipped when out of sight. Null: anywhere.
    /// </summary>
    protected internal virtual Rect? Bounds => Node.Rect;

    /// <summary>Draws in the node's space. It is not called without a window, so no game logic may live here.</summary>
    protected internal abstract void Draw(Painter painter);
}
