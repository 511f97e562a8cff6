using Roriv.Game.Inbox;
using Roriv.Game.Logs;
using Roriv.Game.Settings;
using Roriv.Game.Social.Referrals;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>A line of the drawer that only opens a page.</summary>
public abstract class DrawerButton(string page, string icon, bool isCounted = false) : LobbyButton
{
    protected override Node Build() => DrawerRow($"{page}Button", icon, $"Lobby{page}", OnClick);

    private void OnClick()
    {
        if (!MayOpen())
            return;

        ConfirmAndOpen(page);
        if (isCounted)
            AnalyticsManager.Design(page, "Button");
    }
}

/// <summary>Opens the battle log.</summary>
public sealed class LogButtonUI() : DrawerButton(LogManager.PageName, "log", isCounted: true);

/// <summary>Opens the page for inviting friends to the game.</summary>
public sealed class ReferralFriendsButtonUI() : DrawerButton(ReferralfriendsManager.PageName, "team-up");

/// <summary>Opens the settings.</summary>
public sealed class SettingButtonUI() : DrawerButton(nameof(Setting), "settings");

/// <summary>
/// Opens the inbox, and counts what waits there. It may never be shown, so its request and listener are the lobby's.
/// </summary>
public sealed class InboxButtonUI() : DrawerButton(InboxManager.PageName, "inbox", isCounted: true)
{
    private readonly RepeatedRequest request = new();
    private readonly Image hasPrizeInboxObject = Kit.Icon("gift", 40).Hidden();

    public int inboxSystemNotificationCount { get; private set; }

    public void Init(UIManager lobby) =>
        lobby.Listen(SocketIOController.Instance, socket => ref socket.GetInboxNotificationsComplete, (InboxBadgeAnswer)OnAnswer);

    public void ReloadInboxNotifications(UIManager lobby) =>
        request.Start(lobby, () => SocketIOController.Instance.GetInboxNotifications());

    /// <summary>The gift lies on the button's picture, since a long caption takes the rest.</summary>
    protected override Node Build() => base.Build().Holding(hasPrizeInboxObject.Pin(Anchor.BottomLeft, 54, 8).Mirrored());

    private void OnAnswer(int notificationCount, bool hasReward)
    {
        request.Stop();
        inboxSystemNotificationCount = Math.Max(0, notificationCount);
        hasPrizeInboxObject.SetActive(hasReward);
        badge.ShowCount(notificationCount);
        if (notificationCount > 0)
            EventManager.Instance.SendGlobalEvent("ReloadInbox");

        EventManager.Instance.SendGlobalEvent("UpdateUtilityNotifications");
    }
}
