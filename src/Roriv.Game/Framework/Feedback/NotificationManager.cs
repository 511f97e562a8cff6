namespace Roriv.Game.Framework.Feedback;

/// <summary>The shape of a badge: a tag for a word, a disc for a count.</summary>
public enum NotificationType { Qube, Circle }

public enum NotificationColorType { Green, Red }

/// <summary>One shape of a badge.</summary>
public sealed class Notification
{
    public readonly NotificationType type;
    public readonly Box notificationImage = Kit.BadgeGround();
    public readonly Label countText = Kit.Text("", 24);
    public readonly Node notification;

    public Notification(NotificationType type)
    {
        this.type = type;
        notificationImage.Radius = type == NotificationType.Qube ? 12 : Box.Round;
        notification = Kit.Badge(countText, notificationImage).Hidden();
    }
}

/// <summary>
/// The marker that tells of something waiting behind a button. It is hidden at first, and is pinned to its button's corner:
/// <c>button.Holding(badge.Pin(Anchor.TopRight, -12, -12))</c>.
/// </summary>
public sealed class NotificationManager : Component
{
    public const int HighestCount = 99;

    public readonly List<Notification> notifications = [new(NotificationType.Qube), new(NotificationType.Circle)];

    /// <summary>How small a text of one character, and a longer one, may get.</summary>
    public int singleCharacterFontSize = 24, multiCharacterFontSize = 16;

    public Node root => Node;

    /// <summary>It is meant to be seen, even if its owner has switched <see cref="root"/> off for a while.</summary>
    public bool notificationState { get; private set; }

    public void Show(NotificationType type, NotificationColorType colorType, Phrase value)
    {
        var shape = notifications.Find(entry => entry.type == type);
        ShowOnly(shape);
        root.SetActive(true);
        if (shape is null)
            return;

        shape.countText.Phrase = value;
        shape.countText.MinFontSize = shape.countText.Text.Length < 2 ? singleCharacterFontSize : multiCharacterFontSize;
        shape.notificationImage.Fill = colorType == NotificationColorType.Green ? Palette.Pistachio.Dark : Palette.Pomegranate;
        notificationState = true;
    }

    /// <summary>The red tag "New".</summary>
    public void ShowNew() => Show(NotificationType.Qube, NotificationColorType.Red, Strings.Entry("UI", "New"));

    /// <summary>A red disc with the count, or "+99" for anything above that. Nothing when there is nothing to count.</summary>
    public void ShowCount(int count)
    {
        if (count < 1)
            Hide();
        else
            Show(NotificationType.Circle, NotificationColorType.Red, count > HighestCount ? $"+{HighestCount}" : $"{count}");
    }

    public void Hide()
    {
        notificationState = false;
        root.SetActive(false);
        ShowOnly(null);
    }

    protected override Node Build() => Row(gap: 0, notifications.Select(shape => shape.notification)).Hidden();

    private void ShowOnly(Notification? chosen) => notifications.ForEach(shape => shape.notification.SetActive(shape == chosen));
}
