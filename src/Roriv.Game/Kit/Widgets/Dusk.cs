namespace Roriv.Game;

/// <summary>The town behind a page. It goes when a list reaches down to it, since the gaps would show only slivers.</summary>
internal sealed class Dusk(Node page) : Component
{
    private const float Height = 300;

    private readonly Node town = Kit.Skyline(Height);

    protected override Node Build() => Group(town).Fill();

    protected override void OnLateFrame() => town.SetActive(!IsReached(page));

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
