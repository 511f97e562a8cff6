namespace Roriv.Game;

/// <summary>
/// The town behind a page. It comes with a fade, and goes when a list reaches down to it, since the gaps would show only slivers.
/// </summary>
internal sealed class Dusk(Node page) : Component
{
    private const float Height = 300, FadeSeconds = 0.25f;

    protected override Node Build() => Kit.Skyline(Height);

    protected override void OnEnabled() => Node.Alpha = 0;

    protected override void OnLateFrame() =>
        Node.Alpha = Maths.MoveTowards(Node.Alpha, IsReached(page) ? 0 : 1, Clock.DeltaTime / FadeSeconds);

    private static bool IsReached(Node part)
    {
        if (part.Get<ScrollView>() is { } list)
            return list.IsVertical && list.Content.Height > list.Node.Height - Height / 2;
        foreach (var child in part.Children)
        {
            if (child.ActiveSelf && IsReached(child))
                return true;
        }

        return false;
    }
}
