namespace Roriv.Game.Framework.Feedback;

/// <summary>
/// Runs an action once, when its node's pivot first lies on the screen. Clearing <see cref="hasBeenSeen"/> arms it.
/// </summary>
public sealed class VisibilityChecker : Component
{
    /// <summary>The node that is watched; none is its own.</summary>
    public Node? uiElement;
    public bool hasBeenSeen = true;
    public Action? onSeenAction;

    protected override void OnFrame()
    {
        if (hasBeenSeen)
            return;

        // A list that has just been filled has all its items in one spot until it is laid out.
        var watched = uiElement ?? Node;
        watched.SettleLayout();
        if (!Screen.Rect.Contains(watched.LocalToScreen().Translation))
            return;
        hasBeenSeen = true;
        onSeenAction?.Invoke();
    }
}
