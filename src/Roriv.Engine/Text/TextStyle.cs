using Roriv.Engine.Drawing;

namespace Roriv.Engine.Text;

public enum FontWeight { Bold = 700, Black = 900 }

/// <summary>Start and End follow the locale; Left and Right do not.</summary>
public enum TextAlign { Center, Start, End, Left, Right }

/// <summary>
/// How a text looks, but for its colour. Lengths other than the size are shares of the size, so they shrink with it.
/// </summary>
public sealed record TextStyle(float Size, FontWeight Weight = FontWeight.Bold)
{
    public float LineHeight { get; init; } = 1.3f;
    public float Outline { get; init; }
    public Color OutlineColor { get; init; }

    /// <summary>How far the outline is repeated downwards, as a shadow.</summary>
    public float Drop { get; init; }
}
