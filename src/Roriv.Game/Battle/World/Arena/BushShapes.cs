using SkiaSharp;

namespace Roriv.Game.Battle;

/// <summary>
/// Bushes without what their neighbours in front cover. Where half transparent bushes overlap, dark seams would show.
/// </summary>
public sealed class BushShapes(ThemeManager arena)
{
    /// <summary>The cells whose bushes are drawn over that of (0, 0).</summary>
    private static readonly (int X, int Y)[] InFront = [(1, 0), (-1, -1), (0, -1), (1, -1)];

    private readonly Dictionary<(Picture Bush, int Neighbours), Picture> cuts = [];

    /// <param name="neighbours">A bit for each of the cells in front.</param>
    private static Picture Cut(Picture bush, int neighbours) => Picture.Drawn(bush.Size, canvas =>
    {
        using var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut };
        canvas.SaveLayer();
        bush.DrawOn(canvas);
        for (var i = 0; i < InFront.Length; i++)
        {
            if ((neighbours & 1 << i) == 0)
                continue;
            canvas.SaveLayer(eraser);
            canvas.Translate(InFront[i].X * FieldArt.UnitsPerCell, -InFront[i].Y * FieldArt.UnitsPerCell);
            bush.DrawOn(canvas);
            canvas.Restore();
        }

        canvas.Restore();
    });

    /// <summary>All bushes of a theme have the same outline, so one picture also stands for its neighbours.</summary>
    public Picture Of(Picture bush, Vector2 cell)
    {
        var neighbours = 0;
        for (var i = 0; i < InFront.Length; i++)
        {
            if (arena.BlockAt((int)cell.X + InFront[i].X, (int)cell.Y + InFront[i].Y) is Cloud)
                neighbours |= 1 << i;
        }

        if (!cuts.TryGetValue((bush, neighbours), out var cut))
            cuts[(bush, neighbours)] = cut = neighbours == 0 ? bush : Cut(bush, neighbours);
        return cut;
    }
}
