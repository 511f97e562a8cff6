using Roriv.Engine.Physics;
using SkiaSharp;

namespace Roriv.Game.Battle;

/// <summary>The ground, the wall around it and the land beyond. Each is one repeating picture, and no two overlap.</summary>
public static class ArenaFrame
{
    /// <summary>The cells that the wall's pictures cover on each side.</summary>
    private const float Thickness = 2;

    /// <summary>Enough for the widest screen at the farthest zoom.</summary>
    private const float Beyond = 24;

    private const float ShadowWidth = 0.25f;

    /// <summary>For a map of that size whose middle is the world's origin.</summary>
    public static Node Around(Vector2 size, Theme theme)
    {
        var field = Rect.Around(Vector2.Zero, size).Moved(-0.5f, -0.5f);
        var outer = field.Grown(Thickness);
        var land = outer.Grown(Beyond);
        return Group(
            Repeated("underground", new(land.Left, outer.Top, land.Width, Beyond)),
            Repeated("underground", land with { Size = new(land.Width, Beyond) }),
            Repeated("underground", new(land.Left, outer.Bottom, Beyond, outer.Height)),
            Repeated("underground", new(outer.Right, outer.Bottom, Beyond, outer.Height)),
            Repeated("ground", field),
            Wall("frame-up", new(field.Left, field.Top, size.X, Thickness)),
            Wall("frame-down", new(field.Left, outer.Bottom, size.X, Thickness)),
            Wall("frame-left", new(outer.Left, field.Bottom, Thickness, size.Y)),
            Wall("frame-right", new(field.Right, field.Bottom, Thickness, size.Y)),
            Trim("frame-up-shadow", new(field.Left, field.Top - ShadowWidth, size.X, ShadowWidth)),
            Trim("frame-left-shadow", new(field.Left, field.Bottom, ShadowWidth, size.Y - ShadowWidth)),
            Trim("frame-up-extra", new(field.Left, field.Top + 0.55f, size.X, 0.5f)),
            Trim("frame-down-extra", new(field.Left, field.Bottom - 1.3f, size.X, 0.5f)),
            Corner("frame-up-left", outer.Left, outer.Top),
            Corner("frame-up-right", field.Right, outer.Top),
            Corner("frame-down-left", outer.Left, field.Bottom),
            Corner("frame-down-right", field.Right, field.Bottom)).Sorted(SortingLayer.Ground);

        Node Repeated(string name, Rect box, bool isOpaque = true) =>
            new Pattern(theme.Piece(name), isOpaque).Sized(box.Width, box.Height).At(box.Center.X, box.Center.Y);

        Node Trim(string name, Rect box) => Repeated(name, box, isOpaque: false);

        Node Wall(string name, Rect box) => Repeated(name, box)
            .Set(wall => wall.Layer = BattleLayers.Block).With(new BoxCollider(box.Width, box.Height) { IsFixed = true });

        Image Corner(string name, float left, float top) =>
            Image.InWorld(theme.Piece(name), FieldArt.UnitsPerCell, Vector2.Zero).At(left, top);
    }

    /// <summary>These cover the whole screen, so they do without soft edges and, where they can, without blending.</summary>
    private sealed class Pattern(Picture picture, bool isOpaque) : Graphic
    {
        private float lastZoom;

        protected override void Draw(Painter painter)
        {
            var (tile, zoom) = (new Rect(Node.Rect.Min, picture.Size / FieldArt.UnitsPerCell), Camera.Main.PixelsPerUnit);
            var paint = painter.PaintOf(picture, tile, Color, atRest: isOpaque && zoom == lastZoom);
            lastZoom = zoom;
            (paint.IsAntialias, paint.BlendMode) = (false, isOpaque ? SKBlendMode.Src : SKBlendMode.SrcOver);
            painter.Sketch().DrawRect(Node.Rect.ToSkia(), paint);
        }
    }
}
