using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Roriv.Game.Services.Pictures;

/// <summary>Turns bytes from outside into pixels, and pixels into PNG. Safe on any thread.</summary>
internal static class PictureCodec
{
    /// <summary>A small file can unpack to any number of pixels.</summary>
    private const int LongestSide = 4096;

    /// <summary>By area, so that a long, low banner is as sharp as a square picture.</summary>
    private const int MostDrawnPixels = 800 * 600;

    /// <summary>The renderer's work grows faster than the text.</summary>
    private const int LongestSvg = 500_000;

    /// <summary>What can keep the renderer busy for minutes with a few words.</summary>
    private static readonly string[] DearAttributes = ["filter", "stroke-dasharray"];

    /// <summary>Nothing for bytes that are no picture, or too large a one.</summary>
    public static SKImage? Decode(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return DrawSvg(bytes);
        if (Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;
        using var bitmap = SKBitmap.Decode(codec);
        return bitmap == null ? null : SKImage.FromBitmap(bitmap);
    }

    /// <summary>A file of our own. It is unpacked at its first drawing, so a page's pictures take turns.</summary>
    public static SKImage? Open(byte[] bytes) =>
        bytes.Length > 0 && SKImage.FromEncodedData(bytes) is { Width: <= LongestSide, Height: <= LongestSide } image
            ? image
            : null;

    public static byte[] ToPng(SKImage image)
    {
        using var pixels = image.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1));
        return png?.ToArray() ?? throw new IOException("The picture cannot be encoded.");
    }

    /// <summary>A drawing that is sharp at any size. Nothing for bytes that are no SVG, or one that reaches outside.</summary>
    public static Picture? ReadDrawing(byte[] bytes) => WithDrawing(bytes, picture =>
    {
        picture.Prepare();
        return picture;
    });

    private static SKImage? DrawSvg(byte[] bytes) => WithDrawing(bytes, picture =>
    {
        var (area, longest) = (picture.Size.X * picture.Size.Y, Math.Max(picture.Size.X, picture.Size.Y));
        var scale = Math.Min(3, Math.Min(MathF.Sqrt(MostDrawnPixels / area), LongestSide / longest));
        using var surface = SKSurface.Create(new SKImageInfo((int)(picture.Size.X * scale), (int)(picture.Size.Y * scale)));
        surface?.Canvas.Scale(scale);
        if (surface != null)
            picture.DrawOn(surface.Canvas);
        return surface?.Snapshot();
    });

    private static T? WithDrawing<T>(byte[] bytes, Func<Picture, T?> use) where T : class
    {
        try
        {
            if (bytes.Length > LongestSvg || !SvgBounds.IsShallow(bytes))
                return null;
            using var reader = XmlReader.Create(new MemoryStream(bytes));
            var svg = XElement.Load(reader);
            var isSafe = svg.Name.LocalName == "svg" && !ReachesOutside(svg) && !IsDear(svg) && new SvgBounds(svg).AreKept;
            return isSafe ? use(Picture.FromSvg(svg)) : null;
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            return null;
        }
    }

    private static bool IsDear(XElement svg) => svg.DescendantsAndSelf().Attributes().Any(attribute =>
        Array.Exists(DearAttributes, dear => attribute.Name.LocalName == "style"
            ? attribute.Value.Contains(dear, StringComparison.OrdinalIgnoreCase)
            : attribute.Name.LocalName.Equals(dear, StringComparison.OrdinalIgnoreCase)));

    /// <summary>A drawing may name files and addresses, which the renderer would then read.</summary>
    private static bool ReachesOutside(XElement svg) =>
        svg.DescendantsAndSelf().Any(element => element.Name.LocalName is "style" or "script" or "image" or "feImage")
        || svg.DescendantsAndSelf().Attributes().Any(ReachesOutside);

    private static bool ReachesOutside(XAttribute attribute) => (attribute.Name.LocalName, attribute.Value) switch
    {
        ("href", var link) => !link.StartsWith('#'),

        // A style can set any attribute, a link too, and can spell it with escapes.
        ("style", var style) when style.Contains("href", StringComparison.OrdinalIgnoreCase) || style.Contains('\\') => true,
        (_, var value) => value.Replace("url(#", "").Contains("url(", StringComparison.OrdinalIgnoreCase),
    };
}
