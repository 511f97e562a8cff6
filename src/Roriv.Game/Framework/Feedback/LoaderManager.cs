namespace Roriv.Game.Framework.Feedback;

/// <summary>The busy overlay of a scene, which features put over a page while a request is pending.</summary>
public sealed class LoaderManager : Component
{
    private Node root = null!;

    public static LoaderManager Instance => Existing ?? throw new InvalidOperationException("The scene has no busy overlay.");

    public static LoaderManager? Existing => Runtime.Local<Current>().Loader is { Exists: true } loader ? loader : null;

    public bool IsShown => root is { Exists: true, ActiveSelf: true };

    /// <summary>Covers the parent, or the screen. Without its image it only keeps pointers away.</summary>
    public void Show(Node? parent = null, bool showImage = true)
    {
        // It is destroyed with a page that is closed while it covers it.
        if (!root.Exists)
            root = Overlay();
        root.KillTweens();
        root.Alpha = showImage ? 1 : 0;
        root.SetParent(parent ?? Node);
        root.BringToFront();
        root.SetActive(true);
    }

    /// <summary>Keeps pointers away at once, but is seen only in a long wait, so that a quick answer doesn't flicker.</summary>
    public void ShowIfSlow(Node? parent = null)
    {
        Show(parent, showImage: false);
        root.FadeTo(1, 0.2f).Delayed(0.35f);
    }

    public void Hide()
    {
        root.SetActive(false);
        root.SetParent(Node);
    }

    protected override Node Build() => new Canvas(SortingLayer.Overlay).Holding(root = Overlay());

    protected override void OnCreated() => Runtime.Local<Current>().Loader = this;

    private static Node Overlay() =>
        new Box(Palette.Night.WithAlpha(0.5f)).Holding(Kit.Spinner(128)).Fill().Floating().Blocking().Hidden().Named("Busy");

    private sealed class Current
    {
        public LoaderManager? Loader;
    }
}
