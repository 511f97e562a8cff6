using System.Collections.Concurrent;
using System.Xml.Linq;
using Roriv.Engine.Assets;
using SkiaSharp;
using Svg.Skia;

namespace Roriv.Engine.Drawing;

/// <summary>
/// Something that can be drawn at any size. It never changes, and costs next to nothing until it is first drawn.
/// </summary>
public sealed class Picture
{
    private static readonly ConcurrentDictionary<string, Picture> Loaded = new();
    private static readonly Picture Nothing = Drawn(Vector2.One, _ => { });

    private readonly Lazy<Action<SKCanvas>> draw;
    private readonly Func<XElement>? readSvg;

    private Picture(string name, Rect viewBox, Func<Action<SKCanvas>> prepare) =>
        (Name, ViewBox, draw) = (name, viewBox, new(prepare));

    private Picture(string name, Rect viewBox, Func<XElement> readSvg)
        : this(name, viewBox, () => Compile(readSvg(), viewBox)) => this.readSvg = readSvg;

    /// <summary>The names of all files in <c>content/pictures</c>.</summary>
    public static IEnumerable<string> Names => Directory
        .EnumerateFiles(Content.PathOf("pictures"), "*.svg", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(Content.PathOf("pictures"), file)[..^".svg".Length].Replace('\\', '/'));

    public string Name { get; }

    /// <summary>As in the SVG file, so here y points down and "Min" is the upper left corner.</summary>
    public Rect ViewBox { get; }

    public Vector2 Size => ViewBox.Size;

    internal bool IsSoft { get; private init; }

    /// <summary>The file <c>content/pictures/NAME.svg</c>. A missing one is an error and draws nothing.</summary>
    public static Picture Load(string name)
    {
        if (Loaded.TryGetValue(name, out var picture))
            return picture;
        if (!Exists(name))
        {
            Log.Error($"Missing picture {name}.");
            return Nothing;
        }

        using var reader = System.Xml.XmlReader.Create(FileOf(name));
        reader.MoveToContent();
        return Loaded.GetOrAdd(
            name, new Picture(name, ReadViewBox(reader.GetAttribute("viewBox")), () => XElement.Load(FileOf(name))));
    }

    public static bool Exists(string name) => Loaded.ContainsKey(name) || File.Exists(FileOf(name));

    /// <summary>Keep the result: each call makes a picture that is drawn afresh.</summary>
    public static Picture FromSvg(XElement svg, string name = "") =>
        new(name, ReadViewBox((string?)svg.Attribute("viewBox")), () => new XElement(svg));

    /// <summary>The same for an SVG that is written when it is needed, and not kept. It must have that view box.</summary>
    internal static Picture FromSvg(Rect viewBox, Func<XElement> write, string name) => new(name, viewBox, write);

    /// <summary>A picture made in code, from (0, 0) at the upper left to <paramref name="size"/>. Keep the result.</summary>
    public static Picture Drawn(Vector2 size, Action<SKCanvas> draw) => new("", new Rect(Vector2.Zero, size), () => draw);

    /// <summary>The same for light and haze, which never need more pixels than <paramref name="size"/>.</summary>
    public static Picture Soft(Vector2 size, Action<SKCanvas> draw) =>
        new("", new Rect(Vector2.Zero, size), () => draw) { IsSoft = true };

    public static Picture FromImage(SKImage image) => Drawn(
        new(image.Width, image.Height),
        canvas => canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));

    /// <summary>
    /// An SVG picture with something changed, such as groups left out. It is made once for each <paramref name="variant"/>.
    /// </summary>
    public Picture Edited(string variant, Action<XElement> edit) => Loaded.GetOrAdd($"{Name}#{variant}", name =>
    {
        var svg = readSvg?.Invoke() ?? throw new InvalidOperationException("Only an SVG picture can be edited.");
        edit(svg);
        return FromSvg(svg, name);
    });

    /// <summary>A part of it, measured from its upper left corner. The part does not keep the SVG's text alive.</summary>
    internal Picture Cropped(Rect part)
    {
        var drawWhole = draw.Value;
        return Drawn(part.Size, canvas =>
        {
            canvas.Translate(-part.Min.X, -part.Min.Y);
            drawWhole(canvas);
        });
    }

    /// <summary>Reads and compiles it now, so that its first drawing is quick. Safe on any thread.</summary>
    public void Prepare() => _ = draw.Value;

    /// <summary>Draws it from (0, 0) to <see cref="Size"/>, with y pointing down.</summary>
    public void DrawOn(SKCanvas canvas) => draw.Value(canvas);

    public override string ToString() => Name;

    private static string FileOf(string name) => Content.PathOf($"pictures/{name}.svg");

    private static Rect ReadViewBox(string? text) =>
        text?.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(float.Parse).ToArray()
            is [var x, var y, var width, var height]
            ? new(x, y, width, height)
            : throw new FormatException("An SVG picture needs a viewBox.");

    private static Action<SKCanvas> Compile(XElement svg, Rect viewBox)
    {
        svg.SetAttributeValue("width", viewBox.Width);
        svg.SetAttributeValue("height", viewBox.Height);
        var picture = new SKSvg().FromSvg(svg.ToString(SaveOptions.DisableFormatting));
        return canvas => canvas.DrawPicture(picture);
    }
}
