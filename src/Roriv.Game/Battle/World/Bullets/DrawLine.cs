namespace Roriv.Game.Battle;

/// <summary>A picture repeated between two points of its parent: a rope, a bolt of lightning, a beam.</summary>
public sealed class DrawLine(string picture, float width) : Graphic
{
    private readonly Picture piece = FieldArt.Load(picture);
    private Vector2 from;
    private Vector2 to;

    public float widthMultiplier { get; set; } = 1;

    /// <summary>The share of a piece that the next one covers, for pictures with loose ends.</summary>
    public float Overlap { get; init; }

    protected override Rect? Bounds => Rect.Between(from, to).Grown(width * widthMultiplier);

    public void Draw(Vector2 start, Vector2 end) => (from, to) = (start, end);

    protected override void Draw(Painter painter)
    {
        var size = piece.Size * width / piece.Size.Y;
        var stride = size.X * (1 - Overlap);
        var count = Math.Max(1, Maths.RoundToInt(Vector2.Distance(from, to) / stride));
        var step = (to - from) / count;
        var (along, across) = (step / stride, step.Normalized().Rotated(90) * widthMultiplier);
        for (var i = 0; i < count && step != Vector2.Zero; i++)
        {
            var middle = from + step * (i + 0.5f);
            var place = new Matrix3x2(along.X, along.Y, across.X, across.Y, middle.X, middle.Y);
            painter.Draw(piece, Rect.Around(default, size), place, Color);
        }
    }
}
