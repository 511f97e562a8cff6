namespace Roriv.Game.Services.Notifications;

/// <summary>Words a reminder and hands it to the platform's notification service.</summary>
public abstract class MobileNotification
{
    private const int LastQuietHour = 7;

    public static MobileNotification Instance => Runtime.Local<AndroidMobileNotification>();

    public virtual void Init() => CancelAllNotifications();

    public abstract void CancelAllNotifications();

    /// <summary>Registers a channel and gives its id.</summary>
    public abstract string InitNotification(string type, bool vibration, string addedTypeId);

    public abstract void MakeNotification(string chanelId, string title, string body, DateTime time, string largeIconName);

    /// <param name="notificationData">The title, then at least one body to pick from.</param>
    /// <param name="data">What "{data}" in the body stands for.</param>
    public void CallNotification(
        string notificationType, DateTime time, IReadOnlyList<string> notificationData, string largeIconName, string data,
        string addedTypeId)
    {
        var channel = InitNotification(notificationType, vibration: time.Hour > LastQuietHour, addedTypeId);
        var body = notificationData[Chance.Range(1, notificationData.Count)].Replace("{data}", data);
        MakeNotification(channel, notificationData[0], body, time, largeIconName);
    }
}

/// <summary>Reminders in channels, as Android has them. The <see cref="NotificationCenter"/> needs no permission.</summary>
public sealed class AndroidMobileNotification : MobileNotification
{
    public override void CancelAllNotifications() => NotificationCenter.Current.CancelAll();

    public override string InitNotification(string type, bool vibration, string addedTypeId)
    {
        var id = type + addedTypeId;
        var importance = vibration ? Importance.Default : Importance.Low;
        NotificationCenter.Current.Channels[id] = new(id, type, "AndroidNotification", importance, vibration);
        return id;
    }

    public override void MakeNotification(string chanelId, string title, string body, DateTime time, string largeIconName) =>
        NotificationCenter.Current.Send(new(chanelId, title, body, time, "iconsmall", largeIconName, "OpenApp"));
}
