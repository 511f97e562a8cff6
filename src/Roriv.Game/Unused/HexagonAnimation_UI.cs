using Roriv.Engine.Drawing.Lines;

namespace Roriv.Game.Unused;

/// <summary>The band between two hexagons, whose sizes a clip drives to make a ring that opens or closes.</summary>
public sealed class HexagonAnimation_UI(Color color) : Component
{
    private const int Sides = 6;

    /// <summary>Shares of the node's box.</summary>
    public float maskScale1, maskScale2;

    private readonly Mesh image = new() { Color = color };
    private Vector2 shownRadii;

    protected override Node Build() => image;

    protected override void OnFixedStep()
    {
        var radii = new Vector2(maskScale1, maskScale2) * Math.Min(Node.Width, Node.Height) / 2;
        if (radii == shownRadii)
            return;
        shownRadii = radii;
        image.Clear();
        for (var side = 0; side < Sides; side++)
        {
            var (from, to) = (Corner(side), Corner(side + 1));
            image.AddQuad(from * radii.X, to * radii.X, to * radii.Y, from * radii.Y);
        }
    }

    private static Vector2 Corner(int index) => Maths.Direction(90 + index * 360f / Sides);
}
