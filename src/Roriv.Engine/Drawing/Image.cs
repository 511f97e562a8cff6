using SkiaSharp;

namespace Roriv.Engine.Drawing;

public enum ImageFit
{
    /// <summary>As large as fits in the box, in its own proportions.</summary>
    Contain,

    /// <summary>Fills the box in its own proportions; what sticks out is cut off.</summary>
    Cover,
    Stretch,

    /// <summary>Repeated, each copy <see cref="Image.PictureScale"/> times its own size.</summary>
    Tile,

    /// <summary>Nine slices: the <see cref="Image.Border"/> keeps its proportions and the middle stretches.</summary>
    Sliced,
}

/// <summary>Where <see cref="Image.FillAmount"/> begins. Radial fills begin at twelve o'clock.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>Shows a picture in its node's box, in the UI or in the world.</summary>
public sealed class Image(Picture? picture = null) : Graphic
{
    /// <summary>None draws nothing.</summary>
    public Picture? Picture { get; set; } = picture;

    public ImageFit Fit { get; set; }

    /// <summary>The share that is shown, from 0 to 1.</summary>
    public float FillAmount { get; set => field = Maths.Clamp01(value); } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>
    /// For slices: the width of the side borders and the height of the upper and lower, in the picture's units.
    /// </summary>
    public Vector2 Border { get; set; }

    /// <summary>For tiles and slices: node units to one unit of the picture.</summary>
    public float PictureScale { get; set; } = 1;

    /// <summary>For tiles: how far the pattern has slid to the left and down, in tiles.</summary>
    public Vector2 TileOffset { get; set; }

    /// <summary>Multiplies the picture's colours, changing across the box.</summary>
    public Gradient? Gradient { get; set; }

    /// <summary>
    /// A picture at its own size in a world of that many picture units to a cell. <paramref name="origin"/> is the point
    /// of the SVG's coordinates that lies on the node; by default its middle.
    /// </summary>
    public static Image InWorld(Picture picture, float unitsPerCell, Vector2? origin = null)
    {
        var image = new Image(picture);
        var share = origin is { } point ? (point - picture.ViewBox.Min) / picture.Size : new(0.5f);
        image.Node.Size = picture.Size / unitsPerCell;
        image.Node.Pivot = new(share.X, 1 - share.Y);
        return image;
    }

    protected internal override void Draw(Painter painter)
    {
        var box = Node.Rect;
        if (Picture is null || FillAmount <= 0 || box.Width <= 0 || box.Height <= 0)
            return;
        if (Fit == ImageFit.Contain)
            box = Rect.Around(box.Center, Picture.Size * Math.Min(box.Width / Picture.Size.X, box.Height / Picture.Size.Y));
        if (Gradient is not { } gradient)
        {
            DrawFilled(painter, Picture, box);
            return;
        }

        painter.Sketch().SaveLayer(box.ToSkia(), null);
        DrawFilled(painter, Picture, box);
        using var paint = new SKPaint { Shader = Effects.Running(gradient, box), BlendMode = SKBlendMode.Modulate };
        painter.Sketch().DrawPaint(paint);
        painter.Canvas.Restore();
    }

    private void DrawFilled(Painter painter, Picture shown, Rect box)
    {
        if (FillAmount >= 1)
        {
            DrawWhole(painter, shown, box);
        }
        else if (FillFrom is FillFrom.Clockwise or FillFrom.CounterClockwise)
        {
            painter.DrawSector(shown, box, FillFrom == FillFrom.Clockwise ? FillAmount : -FillAmount, Color);
        }
        else
        {
            painter.Sketch().Save();
            painter.Sketch().ClipRect(FilledPart(box).ToSkia());
            DrawWhole(painter, shown, box);
            painter.Canvas.Restore();
        }
    }

    private void DrawWhole(Painter painter, Picture shown, Rect box)
    {
        switch (Fit)
        {
            case ImageFit.Cover:
                var size = shown.Size * Math.Max(box.Width / shown.Size.X, box.Height / shown.Size.Y);
                painter.DrawPart(shown, size, Rect.Around(new(0.5f), box.Size / size), box, Color);
                break;
            case ImageFit.Tile:
                var tile = shown.Size * PictureScale;
                painter.DrawBox(box, 0, painter.PaintOf(shown, new Rect(box.Min - TileOffset * tile, tile), Color));
                break;
            case ImageFit.Sliced:
                DrawSlices(painter, shown, box);
                break;
            default:
                painter.Draw(shown, box, Color);
                break;
        }
    }

    private void DrawSlices(Painter painter, Picture shown, Rect box)
    {
        var (share, border) = (Border / shown.Size, Vector2.Min(Border * PictureScale, box.Size / 2));
        ReadOnlySpan<Vector2> cuts = [Vector2.Zero, share, Vector2.One - share, Vector2.One];
        ReadOnlySpan<Vector2> edges = [box.Min, box.Min + border, box.Max - border, box.Max];
        for (var i = 0; i < 9; i++)
        {
            var slice = Cell(edges, i % 3, i / 3);
            if (slice.Width > 0 && slice.Height > 0)
                painter.DrawPart(shown, shown.Size * PictureScale, Cell(cuts, i % 3, i / 3), slice, Color);
        }

        static Rect Cell(ReadOnlySpan<Vector2> lines, int x, int y) =>
            Rect.Between(new(lines[x].X, lines[y].Y), new(lines[x + 1].X, lines[y + 1].Y));
    }

    private Rect FilledPart(Rect box)
    {
        var hidden = box.Size * (1 - FillAmount);
        return box.Intersect(FillFrom switch
        {
            FillFrom.Left => box.Moved(-hidden.X, 0),
            FillFrom.Right => box.Moved(hidden.X, 0),
            FillFrom.Bottom => box.Moved(0, -hidden.Y),
            _ => box.Moved(0, hidden.Y),
        });
    }
}
