using System.Runtime.InteropServices;
using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>Draws the running game. Each thread has one, which outlives games, and with it the pixels of their pictures.</summary>
public sealed class Renderer
{
    private readonly Painter painter = new();
    private readonly SKRoundRect roundedMask = new();
    private readonly List<Item> items = [];
    private readonly List<Branch> branches = [];
    private Matrix3x2 screenToDevice;
    private Mask mask;

    private Renderer()
    {
    }

    [field: ThreadStatic]
    private static Renderer Shared => field ??= new();

    private SKCanvas Canvas => painter.Canvas;

    /// <summary>Whether the last frame lacked a picture that there was no time to make.</summary>
    public static bool HasHoles => Shared.painter.Rasters.HasHoles;

    /// <summary>All the time spent on copying pixels into the shared pages, which a graphics card takes over.</summary>
    public static TimeSpan PackingTime => Shared.painter.Rasters.Kept.Atlas.PackingTime;

    /// <summary>A host with a graphics card says so, and again when it has lost it. The pictures are kept there.</summary>
    public static void Use(GRContext? graphics) => Shared.painter.Rasters.Kept.KeepOn(graphics);

    /// <summary>From now on, tells of each picture that is turned into pixels, with their width and height.</summary>
    public static void Watch(Action<Picture, int, int> made) =>
        Shared.painter.Rasters.Kept.Made += key => made(key.Picture, key.Width, key.Height);

    /// <summary>Draws the present state on a canvas of <see cref="Screen.Size"/>.</summary>
    public static void Draw(SKCanvas canvas) => Shared.DrawFrame(canvas);

    /// <summary>The present state as an image; it needs no window.</summary>
    public static SKImage Capture()
    {
        var format = new SKImageInfo((int)Screen.Size.X, (int)Screen.Size.Y);
        if (Shared.painter.Rasters.Kept.Atlas.Graphics is not { } graphics
            || SKSurface.Create(graphics, budgeted: false, format) is not { } surface)
            return Capture(SKSurface.Create(format));
        using var texture = Capture(surface);
        return texture.ToRasterImage() ?? SKImage.Create(format);
    }

    private static SKImage Capture(SKSurface surface)
    {
        using (surface)
        {
            Draw(surface.Canvas);
            return surface.Snapshot();
        }
    }

    private void DrawFrame(SKCanvas target)
    {
        Stage.Root.SettleLayout();
        branches.Add(new Branch(SortKey.Unsorted));
        Collect(Stage.Root, Appearance.OfWorld(Camera.Main), branch: 0);
        branches.Sort(static (a, b) => a.Key.CompareTo(b.Key));

        (screenToDevice, mask) = (new(1, 0, 0, -1, 0, Screen.Size.Y), Mask.WholeScreen);
        painter.BeginFrame(target);
        Canvas.Clear(Camera.Main.Background.ToSkia());
        var untouched = Canvas.Save();
        var all = CollectionsMarshal.AsSpan(items);
        foreach (var branch in branches)
        {
            for (var i = branch.First; i >= 0; i = all[i].Next)
                DrawItem(all[i].Graphic, all[i].Appearance);
        }

        Canvas.RestoreToCount(untouched);
        items.Clear();
        branches.Clear();
    }

    private void Collect(Node node, Appearance appearance, int branch)
    {
        appearance.Enter(node);
        if (appearance.Alpha <= 0.002f || appearance.Dissolve >= 1)
            return;
        if (node.Sorting is { } sorting)
        {
            branch = branches.Count;
            branches.Add(new Branch(new(sorting, appearance.ToScreen.M32, branch)));
        }

        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is Graphic { IsActiveAndEnabled: true, Alpha: > 0 } graphic && IsInSight(graphic, appearance))
                Append(branch, new Item(graphic, appearance));
        }

        if (node.Clips)
            appearance.ClipTo(node);
        for (var i = 0; i < node.Children.Count; i++)
        {
            if (node.Children[i].ActiveInTree)
                Collect(node.Children[i], appearance, branch);
        }
    }

    private static bool IsInSight(Graphic graphic, in Appearance appearance) =>
        appearance.ToScreen.GetDeterminant() != 0
        && (graphic.Bounds is not { } bounds || appearance.Mask.Bounds.Overlaps(bounds.Transformed(appearance.ToScreen)));

    private void Append(int branchIndex, in Item item)
    {
        ref var branch = ref CollectionsMarshal.AsSpan(branches)[branchIndex];
        if (branch.First < 0)
            branch.First = items.Count;
        else
            CollectionsMarshal.AsSpan(items)[branch.Last].Next = items.Count;
        branch.Last = items.Count;
        items.Add(item);
    }

    private void DrawItem(Graphic graphic, in Appearance appearance)
    {
        if (appearance.Mask != mask)
            ApplyMask(appearance.Mask);
        var dissolves = appearance.Dissolve > 0;
        if (dissolves)
        {
            Canvas.ResetMatrix();
            Canvas.SaveLayer(OnDevice(graphic.Bounds?.Transformed(appearance.ToScreen) ?? mask.Bounds), null);
        }

        painter.Begin(appearance, screenToDevice, graphic.Additive);
        Log.Guard(static call => call.graphic.Draw(call.painter), (graphic, painter));
        if (dissolves)
        {
            Canvas.ResetMatrix();
            Canvas.DrawPaint(Effects.Dissolving(appearance.Dissolve));
            Canvas.Restore();
        }
    }

    private void ApplyMask(Mask wanted)
    {
        mask = wanted;
        Canvas.Restore();
        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(OnDevice(mask.Bounds));
        if (mask.Cut is { } cut)
        {
            using var kept = cut.Transformed(screenToDevice).ToPath();
            Canvas.ClipPath(kept, antialias: true);
        }

        if (mask.Shape is not { } shape)
            return;
        var box = OnDevice(shape);
        roundedMask.SetRect(box, mask.Radius, mask.Radius);
        Canvas.RotateDegrees(-mask.Slant, box.MidX, box.MidY);
        Canvas.ClipRoundRect(roundedMask, antialias: true);
    }

    private SKRect OnDevice(Rect onScreen) => onScreen.Transformed(screenToDevice).ToSkia();

    /// <summary>A graphic to draw, chained to the next of its branch.</summary>
    private struct Item(Graphic graphic, Appearance appearance)
    {
        public readonly Graphic Graphic = graphic;
        public readonly Appearance Appearance = appearance;
        public int Next = -1;
    }

    /// <summary>The graphics below one sorted node, as a chain of items.</summary>
    private struct Branch(SortKey key)
    {
        public readonly SortKey Key = key;
        public int First = -1;
        public int Last;
    }
}
