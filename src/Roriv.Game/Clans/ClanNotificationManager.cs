namespace Roriv.Game.Clans;

/// <summary>Counts the clan's unread lines and open requests on a badge.</summary>
public sealed class ClanNotificationManager(NotificationManager chatNotification) : Component
{
    private const string key = "ClanNotification";

    private int lastSeenNotifId;

    public void SetLastMessageId(int Id) => lastSeenNotifId = Id;

    public void SetNotification() => chatNotification.ShowCappedCount(ClanManager.Clan is { } clan
        ? Data.Instance.SClan.ClanMessages.LastMessageId - lastSeenNotifId + clan.JoinRequests.Count
        : 0);

    public void SaveClanLastNotification()
    {
        SaveManager.Save(key, lastSeenNotifId);
        SetNotification();
    }

    /// <summary>The next clan numbers its lines afresh.</summary>
    public void ResetNotification()
    {
        lastSeenNotifId = 0;
        SaveManager.DeleteKey(key);
        SetNotification();
    }

    protected override void OnCreated()
    {
        lastSeenNotifId = SaveManager.Load<int>(key);
        this.Listen(ClanManager.Instance, clans => ref clans.OnClanChanaged, (Result _) => SetNotification());
    }
}
