using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Roriv.Game.Services.Pictures;

/// <summary>Tells whether a drawing stays small once its references are followed. A few nested ones can make millions.</summary>
internal sealed partial class SvgBounds(XElement svg)
{
    private const int MostElements = 20_000;
    private const int DeepestNesting = 40;

    /// <summary>A path's cost grows faster than its length.</summary>
    private const int LongestText = 20_000;

    /// <summary>So much text counts as one more element, since a long path may clip thousands of others.</summary>
    private const int TextOfAnElement = 100;

    private static readonly Extent Endless = new(double.PositiveInfinity, DeepestNesting + 1);

    /// <summary>The renderer takes an id of any namespace.</summary>
    private readonly ILookup<string, XElement> byId = svg.DescendantsAndSelf().Attributes()
        .Where(attribute => attribute.Name.LocalName == "id").ToLookup(id => id.Value.Trim(), id => id.Parent!);

    private readonly Dictionary<XElement, Extent> known = [];

    public bool AreKept => Measure(svg, depth: 0) is { Elements: <= MostElements, Depth: <= DeepestNesting };

    /// <summary>Comes before the tree is built, which is slow for a deep one.</summary>
    public static bool IsShallow(byte[] xml)
    {
        using var reader = XmlReader.Create(new MemoryStream(xml));
        while (reader.Read())
        {
            if (reader.Depth > DeepestNesting)
                return false;
        }

        return true;
    }

    [GeneratedRegex(@"url\(#([^)]*)")]
    private static partial Regex Link();

    [GeneratedRegex(@"\A[\w.:-]+\z")]
    private static partial Regex PlainName();

    private static IEnumerable<string> IdsNamedBy(XAttribute attribute) => attribute.Name.LocalName == "href"
        ? [attribute.Value.TrimStart('#')]
        : Link().Matches(attribute.Value).Select(link => link.Groups[1].Value);

    /// <summary>Any other spelling might lead the renderer to another element than it leads us.</summary>
    private bool IsPlainLink(string id) => PlainName().IsMatch(id) && byId.Contains(id);

    private Extent Measure(XElement element, int depth)
    {
        if (known.TryGetValue(element, out var extent))
            return extent;

        // Until it is measured it counts as endless, which is right for one that leads back to itself.
        known[element] = Endless;
        var ids = element.Attributes().SelectMany(IdsNamedBy).ToList();
        var texts = element.Attributes().Select(attribute => attribute.Value)
            .Concat(element.Nodes().OfType<XText>().Select(text => text.Value)).ToList();
        if (depth > DeepestNesting || element.Name.LocalName == "marker" || !ids.TrueForAll(IsPlainLink)
            || texts.Exists(text => text.Length > LongestText))
            return Endless;

        extent = new(1 + texts.Sum(text => text.Length) / TextOfAnElement, 1);
        foreach (var part in element.Elements().Concat(ids.SelectMany(id => byId[id])).OrderBy(IsPaintFor))
        {
            var inner = Measure(part, depth + 1);
            var elements = IsPaintFor(part) ? extent.Elements * inner.Elements : extent.Elements + inner.Elements;
            extent = new(elements, Math.Max(extent.Depth, inner.Depth + 1));
            if (elements > MostElements)
                return Endless;
        }

        return known[element] = extent;

        // A pattern is drawn once for each shape that inherits it.
        bool IsPaintFor(XElement part) => part.Name.LocalName == "pattern" && ids.Exists(id => byId[id].Contains(part));
    }

    private readonly record struct Extent(double Elements, int Depth);
}
