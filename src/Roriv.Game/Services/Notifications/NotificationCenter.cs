using Roriv.Engine.Device;

namespace Roriv.Game.Services.Notifications;

public enum Importance { Low = 2, Default = 3 }

public sealed record NotificationChannel(string Id, string Name, string Description, Importance Importance, bool Vibrates);

public sealed record Notification(
    string ChannelId, string Title, string Text, DateTime FireTime, string SmallIcon, string LargeIcon, string IntentData);

/// <summary>
/// The desktop's notification service: what falls due while the window is minimised asks for the user's attention.
/// </summary>
public sealed class NotificationCenter
{
    private readonly List<Notification> pending = [];

    public static NotificationCenter Current => Runtime.Local<NotificationCenter>();

    public Dictionary<string, NotificationChannel> Channels { get; } = [];

    public IReadOnlyList<Notification> Pending => pending;

    /// <summary>One whose time has passed is dropped: the player has only just left.</summary>
    public void Send(Notification notification)
    {
        if (notification.FireTime > Clock.Now)
            pending.Add(notification);
    }

    public void CancelAll() => pending.Clear();

    /// <summary>No frames run in the background, so the host calls this instead.</summary>
    public void ShowDue()
    {
        foreach (var due in pending.FindAll(notification => notification.FireTime <= Clock.Now))
        {
            pending.Remove(due);
            var quietly = Channels.GetValueOrDefault(due.ChannelId)?.Importance == Importance.Low;
            Machine.RequestAttention($"{due.Title}: {due.Text}", quietly);
        }
    }
}
