namespace Roriv.Game.Services.Notifications;

/// <summary>Schedules reminders when the game goes to the background, and cancels them when it returns.</summary>
public sealed class LocalNotification : MonoSingleton<LocalNotification>
{
    private const string Table = "Notification";

    /// <summary>The player's switch.</summary>
    public bool state = true;

    /// <summary>The least distance between two reminders, in minutes.</summary>
    public float notificationsInterval = 30;

    public void ScheduleNotification()
    {
        MobileNotification.Instance.CancelAllNotifications();
        if (state)
            CreateNotification();
    }

    protected override void OnCreateSingleton() => MobileNotification.Instance.Init();

    protected override void OnDestroySingleton() => ScheduleNotification();

    protected override void OnPause(bool paused)
    {
        if (paused)
            ScheduleNotification();
        else
            MobileNotification.Instance.CancelAllNotifications();
    }

    /// <summary>The entries whose key holds the kind's name: the title first, then the bodies.</summary>
    private static List<string> TextsOf(NotificationType type) =>
        [.. Strings.Keys(Table).Where(key => key.Contains(type.ToString())).Select(key => Strings.Get(Table, key))];

    private void CreateNotification()
    {
        var taken = new List<DateTime>();
        foreach (var reminder in Reminders.ByPriority(Clock.Now))
        {
            var texts = TextsOf(reminder.IsReturnCall ? NotificationType.ReturnGame : reminder.Type);
            if (texts.Count < 2 || taken.Exists(time => Math.Abs((time - reminder.Time).TotalMinutes) < notificationsInterval))
                continue;
            if (!reminder.IsReturnCall)
                taken.Add(reminder.Time);
            MobileNotification.Instance.CallNotification(
                reminder.Type.ToString(), reminder.Time, texts, reminder.LargeIcon, reminder.Data, reminder.ChannelSuffix);
        }
    }
}
