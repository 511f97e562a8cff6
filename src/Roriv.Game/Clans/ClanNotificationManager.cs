namespace Roriv.Game.Clans;

/// <summary>Counts the clan's unread lines and open requests on a badge.</summary>
public sealed class ClanNotificationManager(NotificationManager chatNotification) : Component
{
    private const string key = "ClanNotification", ClanKey = "ClanNotificationClan";

    private int lastSeenNotifId;

    /// <summary>Whose line that was: he may have changed clans while the game was closed.</summary>
    private string? seenClanId;

    public void SetLastMessageId(int Id) => (lastSeenNotifId, seenClanId) = (Id, ClanManager.Clan?.ID);

    public void SetNotification() => chatNotification.ShowCount(ClanManager.Clan is { } clan
        ? Data.Instance.SClan.ClanMessages.LastMessageId - LastSeenIn(clan.ID) + clan.JoinRequests.Count
        : 0);

    public void SaveClanLastNotification()
    {
        SaveManager.Save(key, lastSeenNotifId);
        SaveManager.Save(ClanKey, seenClanId ?? "");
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
        (lastSeenNotifId, seenClanId) = (SaveManager.Load<int>(key), SaveManager.Load<string>(ClanKey));
        this.Listen(ClanManager.Instance, clans => ref clans.OnClanChanaged, (Result _) => SetNotification());
    }

    private int LastSeenIn(string clanId) => clanId == seenClanId ? lastSeenNotifId : 0;
}
