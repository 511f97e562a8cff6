using System.Collections.Concurrent;
using System.Xml.Linq;
using Roriv.Engine.Assets;
using Roriv.Engine.Drawing;
using SkiaSharp;

namespace Roriv.Engine.Rigs;

/// <summary>
/// An SVG of <c>content/rigs</c>. Each top group is a bone, which turns about its <c>data-pivot</c> and follows its
/// <c>data-parent</c>, or else the bone "root" at the file's <c>data-origin</c>. Groups with an id inside a bone are its
/// looks, of which one is shown at a time.
/// </summary>
public sealed class Artwork
{
    public const string Root = "root";

    private static readonly ConcurrentDictionary<string, Artwork> Loaded = new();

    private readonly XElement svg;
    private readonly ConcurrentDictionary<(string Bone, string? Look, string? Skin), Piece> pieces = new();
    private readonly ConcurrentDictionary<(Rect Cut, string? Bone, string? Skin), Picture> stills = new();

    /// <summary>For drawings that are not files. Keep the result.</summary>
    public Artwork(string name, XElement svg)
    {
        (Name, this.svg) = (name, svg);
        var box = Numbers(svg, "viewBox");
        ViewBox = new(box[0], box[1], box[2], box[3]);
        var origin = Point(svg, "data-origin");
        Frame = new(ViewBox.Left - origin.X, origin.Y - ViewBox.Max.Y, ViewBox.Width, ViewBox.Height);
        Joints =
        [
            new(Root, null, Vector2.Zero, IsDrawn: false),
            .. Groups(svg).Select(group => new Joint(
                Id(group),
                (string?)group.Attribute("data-parent") ?? Root,
                (Point(group, "data-pivot") - origin) * new Vector2(1, -1),
                group.HasElements)),
        ];
    }

    public string Name { get; }

    /// <summary>As in the file, with y pointing down.</summary>
    public Rect ViewBox { get; }

    /// <summary>The view box as seen from the origin, with y pointing up.</summary>
    public Rect Frame { get; }

    /// <summary>The file's <c>data-colours</c>: those that skins are meant to replace.</summary>
    public string[] Colours => ((string?)svg.Attribute("data-colours"))?.Split(' ') ?? [];

    /// <summary>In drawing order.</summary>
    internal Joint[] Joints { get; }

    public static Artwork Load(string name) =>
        Loaded.GetOrAdd(name, static name => new Artwork(name, XElement.Load(Content.PathOf($"rigs/{name}.svg"))));

    public bool HasBone(string name) => Joints.Any(joint => joint.Name == name);

    internal void Prepare(Skin? skin)
    {
        foreach (var bone in Groups(svg).Where(group => group.HasElements))
        {
            foreach (var look in Groups(bone).Select(Id).Prepend<string?>(null))
                PieceOf(Id(bone), look, skin);
        }
    }

    internal Picture Still(Skin? skin, Rect cut, string? bone) => stills.GetOrAdd((cut, bone, skin?.Name), _ =>
        Picture.FromSvg(cut, () => Copy(Groups(svg).Where(group => bone is null || Id(group) == bone), skin, cut),
            $"{Name}:{skin?.Name}:{bone}:{cut}"));

    internal Piece PieceOf(string bone, string? look, Skin? skin) => pieces.GetOrAdd(
        (bone, look, skin?.Name), static (key, from) => from.artwork.Cut(key.Bone, key.Look, from.skin), (artwork: this, skin));

    private static IEnumerable<XElement> Groups(XElement parent) =>
        parent.Elements().Where(element => element.Name.LocalName == "g" && element.Attribute("id") is not null);

    private static string Id(XElement group) => (string)group.Attribute("id")!;

    private static float[] Numbers(XElement element, string attribute) =>
        ((string?)element.Attribute(attribute))?.Split(' ').Select(float.Parse).ToArray()
        ?? throw new FormatException($"The rig's {element.Attribute("id")?.Value ?? "root"} needs a {attribute}.");

    private static Vector2 Point(XElement element, string attribute) => new(Numbers(element, attribute));

    private XElement Copy(IEnumerable<XElement> groups, Skin? skin, Rect viewBox)
    {
        var copy = new XElement(svg.Name, svg.Attributes(), svg.Elements().Except(Groups(svg)), groups);
        copy.SetAttributeValue("viewBox", $"{viewBox.Min.X} {viewBox.Min.Y} {viewBox.Width} {viewBox.Height}");
        foreach (var attribute in copy.Descendants().Attributes())
            attribute.Value = skin?.Colours.GetValueOrDefault(attribute.Value) ?? attribute.Value;
        return copy;
    }

    private Piece Cut(string bone, string? look, Skin? skin)
    {
        var margin = ViewBox.Width / 4;
        var copy = Copy(Groups(svg).Where(group => Id(group) == bone), skin, ViewBox.Grown(margin));
        var looks = Groups(Groups(copy).Single()).ToList();
        if (looks.Any(group => Id(group) == look))
            looks.ForEach(group => group.SetAttributeValue("display", Id(group) == look ? null : "none"));

        var whole = Picture.FromSvg(copy);
        var ink = InkOf(whole);
        var place = new Rect(Frame.Left - margin + ink.Min.X, Frame.Top + margin - ink.Max.Y, ink.Width, ink.Height);
        return new(whole.Cropped(ink), place);
    }

    /// <summary>
    /// The box around all that a picture draws, with a clear rim so that its edges stay smooth when it is turned.
    /// </summary>
    private static Rect InkOf(Picture picture)
    {
        const int unitsPerPixel = 2;
        var (width, height) = ((int)picture.Size.X / unitsPerPixel, (int)picture.Size.Y / unitsPerPixel);
        using var bitmap = new SKBitmap(width, height, SKColorType.Alpha8, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(1f / unitsPerPixel);
        picture.DrawOn(canvas);

        var (min, max) = (new Vector2(width, height), Vector2.Zero);
        for (var y = 0; y < height; y++)
        {
            var row = bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, width);
            if (row.IndexOfAnyExcept((byte)0) is >= 0 and var left)
            {
                min = Vector2.Min(min, new(left, y));
                max = Vector2.Max(max, new(row.LastIndexOfAnyExcept((byte)0) + 1, y + 1));
            }
        }

        return new Rect(min * unitsPerPixel, Vector2.Max(max - min, Vector2.Zero) * unitsPerPixel).Grown(4);
    }
}

/// <summary>A bone as drawn; its pivot is seen from the origin, with y pointing up.</summary>
internal sealed record Joint(string Name, string? Parent, Vector2 Pivot, bool IsDrawn);

/// <summary>A bone's picture and where it lies at rest.</summary>
internal sealed record Piece(Picture Picture, Rect Box);
