using SkiaSharp;

namespace Roriv.Game;

/// <summary>The kit's pictures that are made in code. The white ones are meant to be tinted.</summary>
public static class Shapes
{
    [field: ThreadStatic]
    private static Dictionary<(string, Color), Picture> Coloured => field ??= [];

    public static Picture StarPattern => Picture.Load("menu/star-pattern");

    /// <summary>The game's sign, white and without an outline.</summary>
    public static Picture Star => Picture.Load("battle/fx/star8");

    public static Picture Glow { get; } = Picture.Soft(new(256), canvas =>
    {
        var glow = Picture.Load("battle/fx/glow");
        canvas.Scale(256 / glow.Size.X);
        glow.DrawOn(canvas);
    });

    /// <summary>Pointing down, cream with an outline.</summary>
    public static Picture Chevron { get; } = Picture.Drawn(new(64), canvas =>
    {
        using var path = Polyline(close: false, new(14, 23), new(32, 42), new(50, 23));
        Stroke(canvas, path, Palette.Night, 17);
        Stroke(canvas, path, Palette.Cream, 10);
    });

    /// <summary>A white sunburst that fades outwards.</summary>
    public static Picture Rays { get; } = Picture.Soft(new(512), canvas =>
    {
        var middle = new Vector2(256);
        using var fade = SKShader.CreateRadialGradient(
            middle.ToSkia(), 256, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        for (var angle = 0f; angle < 360; angle += 22.5f)
        {
            using var ray = Polyline(
                close: true, middle, middle + Maths.Direction(angle) * 260, middle + Maths.Direction(angle + 11) * 260);
            canvas.DrawPath(ray, paint);
        }
    });

    /// <summary>The game's sign in a colour, with its outline: the plate for a level or a rank.</summary>
    public static Picture StarPlate(Color color) => Outlined(nameof(StarPlate), color, new(100), width: 6,
        [.. Enumerable.Range(0, 16).Select(i => new Vector2(50) + Maths.Direction(i * 22.5f) * (i % 2 == 0 ? 46 : 35.2f))]);

    /// <summary>An SVG picture whose parts "light", "base" and "dark" take the colours of a tone.</summary>
    public static Picture InTone(this Picture art, Tone tone) => art.Edited(tone.Base.ToHex(), svg =>
    {
        (string Part, Color Color)[] colours = [("light", tone.Light), ("base", tone.Base), ("dark", tone.Dark)];
        foreach (var (name, colour) in colours)
        {
            var part = svg.Descendants().First(part => (string?)part.Attribute("id") == name);
            part.SetAttributeValue(part.Name.LocalName == "stop" ? "stop-color" : "fill", $"#{colour.ToHex()}");
        }
    });

    /// <summary>The left end of a ribbon.</summary>
    public static Picture RibbonTail(Color color) => Outlined(nameof(RibbonTail), color, new(100, 86), width: 5.5f,
        [new(5, 4), new(96, 4), new(96, 82), new(5, 82), new(30, 43)]);

    private static Picture Outlined(string shape, Color color, Vector2 size, float width, Vector2[] corners) =>
        Coloured.GetValueOrDefault((shape, color)) ?? (Coloured[(shape, color)] = Picture.Drawn(size, canvas =>
        {
            using var path = Polyline(close: true, corners);
            using var fill = new SKPaint { IsAntialias = true, Color = color.ToSkia() };
            canvas.DrawPath(path, fill);
            Stroke(canvas, path, Palette.Night, width);
        }));

    private static SKPath Polyline(bool close, params Vector2[] points)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(Array.ConvertAll(points, point => point.ToSkia()), close);
        return path.Detach();
    }

    private static void Stroke(SKCanvas canvas, SKPath path, Color color, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = width, Color = color.ToSkia() };
        (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Round, SKStrokeCap.Round);
        canvas.DrawPath(path, paint);
    }
}
