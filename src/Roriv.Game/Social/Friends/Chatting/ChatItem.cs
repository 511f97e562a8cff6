/*
 * Shows one friend's hero, name, presence, trophies and unread badge inside a button. The page
 * calls Show again whenever something may have changed, so the row remembers its last selection
 * and count, and animates or redraws the badge only when these differ.
 */
namespace Roriv.Game.Social.Friends.Chatting;

/// <summary>A friend's row on the chat page.</summary>
public sealed class ChatItem(Action onSelect) : Component
{
    private const float selectScale = 1.07f;
    private const float selectScaleInterval = 0.15f;

    private readonly HeroPortrait icon = new(88);
    private readonly Label playerName = Kit.Title("", 34).Verbatim().AlignedTo(TextAlign.Start).FillWidth();
    private readonly Label online = Kit.Title("", 24);
    private readonly Amount trophy = new(Kit.IconPicture("trophy"), "", 44);
    private readonly NotificationManager notification = new();
    private KitButton back = null!;
    private bool selectState;
    /// <summary>
    /// Null until the first Show, so even a count of 0 is passed to the badge once.
    /// </summary>
    private int? shownCount;

    public void Show(FriendModel friend, ChatNotification unread, bool isSelected)
    {
        var isOnline = friend.OnlineState.IsOnline;
        Node.Name = $"Chat {friend.FriendMetaData.Name}";
        icon.Show(friend.LastSelectedHero, friend.OnlineState);
        playerName.ShowName(friend.FriendMetaData);
        online.ShowPresence(friend.OnlineState);
        trophy.Label.Text = $"{friend.Trophy}";
        trophy.Label.Color = isOnline ? Palette.Saffron.Light : Palette.Lilac;
        // Selection outranks presence: a selected friend who is offline still gets the turquoise
        // tone.
        back.Slab.Tone = isSelected ? Palette.Turquoise : isOnline ? Palette.Iris : Palette.Shade;
        ShowNotification(unread, isSelected);
        if (isSelected == selectState)
            return;

        selectState = isSelected;
        // A growth still running would otherwise work against the new scale. Growing takes 0.15,
        // while shrinking has no duration and happens at once.
        Node.KillTweens();
        Node.ScaleTo(isSelected ? selectScale : 1, isSelected ? selectScaleInterval : 0).Eased(Ease.InCubic);
    }

    protected override Node Build() => back = new KitButton(Palette.Iris, onSelect,
            Row(gap: 18, icon, Column(gap: -6, playerName, online).Aligned(Align.Start).FillWidth(), trophy)
                .Padded(14, 0, 26, 0).FillWidth())
        .Sized(530, 116).Holding(notification.Pin(Anchor.TopRight, -8, -12).Mirrored());

    /// <summary>
    /// The stored count stops where the badge does, which keeps its "+" until the count changes. In the open conversation it
    /// stands for a moment longer, until the server knows that the player has read it.
    /// </summary>
    private void ShowNotification(ChatNotification unread, bool isRead)
    {
        var count = isRead ? 0 : unread.Notifications;
        if (count != shownCount)
            notification.ShowCount(count);
        // Say 5 more than HighestCount are unread: the badge is given that number, then both
        // counts drop to HighestCount, so the next Show finds them equal and leaves the badge
        // alone. One more message makes HighestCount + 1, which differs and is shown.
        shownCount = Math.Min(count, NotificationManager.HighestCount);
        unread.Notifications = Math.Min(unread.Notifications, NotificationManager.HighestCount);
    }
}
