using Roriv.Game.Framework.Pages;
using SkiaSharp;

namespace Roriv.Playtesting;

// A name is that of a switched-on node; "Outer/Inner" narrows it to a branch. Where no node has it, a label's whole text does.
public sealed partial class Playtest
{
    public string Scene => Stage.ActiveScene;

    /// <summary>The name of the pop-up on top, or else of the full page.</summary>
    public string? TopPage => ActivePage?.pageName;

    /// <summary>The logical texts of all visible labels, in tree order.</summary>
    public IReadOnlyList<string> Texts => TextsIn(Stage.Root);

    /// <summary>The nodes of all controls that a click would reach now.</summary>
    public IReadOnlyList<Node> Clickable =>
        [.. Stage.FindAll<Control>().Select(control => control.Node).Where(node => node.ClickPoint != null)];

    private static Page? ActivePage => PageManager.Existing?.GetActivePage();

    /// <summary>Whether a visible text contains this one.</summary>
    public bool Shows(string text) => TextsIn(Stage.Root, containing: text).Count > 0;

    public bool IsVisible(string name) => FindAll(name).Any(node => node.IsVisible);

    public bool CanClick(string name) => FindAll(name).Any(node => node.ClickPoint != null);

    /// <summary>The visible texts in that node, joined by blanks.</summary>
    public string TextOf(string name) => string.Join(' ', TextsIn(Find(name)));

    /// <summary>Of several, the one on the top page comes first.</summary>
    public Node Find(string name) => FindAll(name).FirstOrDefault() ?? throw Failure($"Nothing is named \"{name}\".");

    /// <summary>The first switched-on component of that type: anywhere, or in the named node.</summary>
    public T Find<T>(string? name = null) where T : class =>
        (name == null ? Stage.Root : Find(name)).GetInChildren<T>() ?? throw Failure($"There is no {typeof(T).Name}.");

    public IReadOnlyList<Node> FindAll(string name)
    {
        Stage.Root.SettleLayout();
        var found = Named(Stage.Root, name);
        if (found.Count == 0 && name.Contains('/'))
        {
            found = [Stage.Root];
            foreach (var part in name.Split('/'))
                found = [.. found.SelectMany(outer => Named(outer, part))];
        }

        var top = ActivePage?.Node;
        return [.. found.Distinct().OrderByDescending(node => top != null && node.IsWithin(top))];
    }

    /// <summary>The screen point of a node's middle.</summary>
    public Vector2 PointOf(string name) => Find(name).ScreenRect().Center;

    public Playtest Resize(Vector2 pixels)
    {
        Screen.Size = pixels;
        return Frames(3);
    }

    /// <summary>Draws the screen into a PNG file. Nothing is drawn at any other time.</summary>
    public Playtest Picture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var image = Renderer.Capture();
        using var pixels = image.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 3))!;
        File.WriteAllBytes(path, png.AsSpan());
        FailOnErrors();
        return this;
    }

    /// <summary>
    /// Each text that overflows its box, and each control that sticks out of the screen without being in a mask.
    /// </summary>
    public IReadOnlyList<string> LayoutFaults()
    {
        Stage.Root.SettleLayout();
        var overflowing = Stage.FindAll<Label>().Where(label => label.Enabled && label.Node.IsShown && label.Overflows);
        var outside = Stage.FindAll<Control>().Select(control => control.Node).Where(IsOffScreen);
        return
        [
            .. overflowing.Select(label => $"the text \"{label.Text}\" overflows {label.Node.Path}"),
            .. outside.Select(node => $"the control {node.Path} lies off the screen"),
        ];
    }

    /// <summary>Each pair of visible controls that cover one another, unless one holds the other or fills the screen.</summary>
    public IEnumerable<string> Overlaps(string[] except)
    {
        const float Slack = 2;
        var controls = Stage.FindAll<Control>().Select(control => control.Node)
            .Where(node => node.IsVisible && !node.ScreenRect().Grown(Slack).Contains(Screen.Rect))
            .Where(node => !except.Contains(node.Name)).ToList();
        return controls.SelectMany((one, index) => controls.Skip(index + 1)
            .Where(other => !other.IsWithin(one) && one.ScreenRect().Grown(-Slack).Overlaps(other.ScreenRect().Grown(-Slack)))
            .Select(other => $"the control {one.Path} lies under {other.Path}"));
    }

    private static bool IsOffScreen(Node node) =>
        node.IsShown && node.GetInParent<Canvas>() != null && !node.Masks.Any()
        && !Screen.Rect.Grown(2).Contains(node.ScreenRect()) && !node.ScreenRect().Grown(2).Contains(Screen.Rect);

    private static List<Node> Named(Node outer, string name) =>
        outer.Branch().FindAll(node => node.Name == name && node.ActiveInTree) is { Count: > 0 } named
            ? named
            : [.. outer.GetAllInChildren<Label>().Where(label => label.Text == name).Select(label => label.Node)];

    /// <summary>Whether a label can be seen is asked last, because it costs most and waits ask in every frame.</summary>
    private static List<string> TextsIn(Node node, string containing = "")
    {
        Stage.Root.SettleLayout();
        var labels = node.GetAllInChildren<Label>().Where(label => label is { Enabled: true, Alpha: > 0, Text: not "" });
        return [.. labels.Where(label => label.Text.Contains(containing) && label.Node.IsVisible).Select(label => label.Text)];
    }
}
