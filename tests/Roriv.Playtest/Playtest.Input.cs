namespace Roriv.Playtesting;

// Everything goes through the same feed as a window's events. Points are pixels from the screen's lower left corner.
public sealed partial class Playtest
{
    /// <summary>As long as a player would wait for a button that is still moving in.</summary>
    private const float PatienceSeconds = 3;

    /// <summary>For what has no call of its own here, such as fingers and composed text.</summary>
    public InputFeed Feed => InputFeed.Current;

    /// <summary>Whether a click can reach one of that name, to which it scrolls if need be.</summary>
    public bool CanReach(string name) => Reach(FindAll(name)) != null;

    /// <summary>Clicks the first of that name that a click can reach. It scrolls to it and waits for it if need be.</summary>
    public Playtest Click(string name) => Click(() => FindAll(name), name);

    public Playtest Click(IElement element) => Click(() => [element.Node], element.Node.Path);

    /// <summary>Clicks there, whatever lies there.</summary>
    public Playtest ClickAt(Vector2 point)
    {
        Feed.MouseMove(point);
        return Press(Key.MouseLeft);
    }

    /// <summary>Clicks twice in one place, stamped as a window would. Other clicks never count as a double click.</summary>
    public Playtest DoubleClick(string name, float gap = 0.15f)
    {
        WaitUntil(() => CanClick(name)).Feed.MouseMove(Reach(FindAll(name))!.Value);
        for (var click = 0; click < 2; click++)
        {
            Feed.MouseButton(Key.MouseLeft, isDown: true, Played);
            Feed.MouseButton(Key.MouseLeft, isDown: false, Played);
            Wait(gap);
        }

        return this;
    }

    /// <summary>Types into the field that has the focus.</summary>
    public Playtest Type(string text)
    {
        if (Input.FocusedField == null)
            throw Failure($"No field has the focus to take \"{text}\".");
        Feed.Type(text);
        return Frames();
    }

    /// <summary>Clicks a field and replaces its text by typing.</summary>
    public Playtest Fill(string field, string text) =>
        Click(field).Hold(Key.Control).Press(Key.A).Release(Key.Control).Press(Key.Backspace).Type(text);

    /// <summary>Presses a key or mouse button and lets it go at once.</summary>
    public Playtest Press(Key key)
    {
        Feed.KeyDown(key);
        Feed.KeyUp(key);
        return Frames(2);
    }

    /// <summary>Keeps keys or mouse buttons down until <see cref="Release"/>.</summary>
    public Playtest Hold(params Key[] keys)
    {
        Array.ForEach(keys, Feed.KeyDown);
        return Frames();
    }

    public Playtest Hold(Key key, float seconds) => Hold(key).Frames(FramesIn(seconds) - 1).Release(key);

    public Playtest Release(params Key[] keys)
    {
        Array.ForEach(keys, Feed.KeyUp);
        return Frames();
    }

    public Playtest MoveMouse(Vector2 point)
    {
        Feed.MouseMove(point);
        return Frames();
    }

    /// <summary>Drags from a node's middle by that many pixels.</summary>
    public Playtest Drag(string name, Vector2 by, float seconds = 0.25f) => Drag(PointOf(name), PointOf(name) + by, seconds);

    public Playtest Drag(Vector2 from, Vector2 to, float seconds = 0.25f)
    {
        MoveMouse(from).Hold(Key.MouseLeft);
        var steps = Math.Max(1, FramesIn(seconds));
        for (var step = 1; step <= steps; step++)
            MoveMouse(Vector2.Lerp(from, to, (float)step / steps));
        return Release(Key.MouseLeft);
    }

    /// <summary>Turns the wheel over a node; negative notches go down a list.</summary>
    public Playtest Wheel(string name, float notches)
    {
        Feed.MouseMove(PointOf(name));
        Feed.Wheel(new(0, notches));
        return Frames();
    }

    private static Vector2? Reach(IReadOnlyList<Node> nodes) =>
        nodes.Select(node => node.ClickPoint).FirstOrDefault(point => point != null)
        ?? nodes.Select(ReachByScrolling).FirstOrDefault(point => point != null);

    private static Vector2? ReachByScrolling(Node node)
    {
        if (node.Window.Contains(node.ScreenRect().Center))
            return null;
        foreach (var list in node.AndAncestors.Select(outer => outer.Get<ScrollView>()).OfType<ScrollView>())
        {
            if (!node.IsWithin(list.Content))
                continue;
            list.StopMovement();
            list.Offset = list.OffsetOf(node);
        }

        return node.ClickPoint;
    }

    private Playtest Click(Func<IReadOnlyList<Node>> find, string name)
    {
        Vector2? point = null;
        if (TryWaitUntil(() => (point = Reach(find())) != null, PatienceSeconds))
            return ClickAt(point!.Value);
        var reasons = find().Take(3).Select(node => node.WhyNotClickable)
            .DefaultIfEmpty("nothing that is switched on has that name");
        throw Failure($"Cannot click \"{name}\": {string.Join("; ", reasons)}.");
    }
}
