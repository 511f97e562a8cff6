namespace Roriv.Game.Social.Chat.Lists;

/// <summary>Moves the content of the scroll view on its node without disturbing a drag or a glide.</summary>
public sealed class ScrollRectDragTracker : Component
{
    public void ShiftContent(float delta_x, float delta_y)
    {
        if (Node.Get<ScrollView>() is { } scrollRect)
            scrollRect.Shift(Vector2.Dot(new(delta_x, delta_y), scrollRect.Direction));
    }
}
