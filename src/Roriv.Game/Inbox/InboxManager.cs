/*
 * Fetches the inbox over the socket, keeps it in the shared store and shows it under two tabs.
 * ShowPage draws from the store if both flags are set, and otherwise puts up the loader and starts
 * the request; GetInboxComplete then stores the answer and draws. InboxSystemManager reads the
 * same store, so the store must be filled before SetInbox runs.
 */
namespace Roriv.Game.Inbox;

/// <summary>The page "Inbox", which fetches the messages, gifts and bundles and keeps them in their store.</summary>
public sealed class InboxManager : TabbedPage
{
    public const string PageName = "Inbox";

    private const string SystemTab = "InboxSystem";
    private const string ClanTab = "InboxClan";

    private readonly RepeatedRequest request = new();
    private readonly InboxSystemManager inboxSystemManager = new();
    /// <summary>
    /// Starts as false in a new page, which therefore fetches once even when the store already
    /// holds an inbox.
    /// </summary>
    private bool receiveInbox;

    private static SInbox Store => Data.Instance.SInbox;

    private static SocketIOController Socket => SocketIOController.Instance;

    public override void SetPageEvents()
    {
        base.SetPageEvents();
        this.Listen("ClaimAllRewardInBundle", ClaimAllRewardInBundle);
        // Only clears both flags. The fetch comes with the next ShowPage, so the event has to be
        // sent before the page is shown, as InboxWatch.OpenInbox does.
        this.Listen("ReloadInbox", () => receiveInbox = Store.receiveData = false);
        this.Listen(Socket, socket => ref socket.GetInboxComplete, GetInboxComplete);
        this.Listen(Socket, socket => ref socket.SeeMessagesComplete, SeeMessagesComplete);
    }

    public override void ShowPage(object? data)
    {
        if (Store.receiveData && receiveInbox)
        {
            SetInbox();
            return;
        }

        // The overlay leaves the header free, so that the way back stays open.
        LoaderManager.Instance.Show(inboxSystemManager.Node.Parent);
        request.Start(this, () => Socket.GetInbox());
    }

    public override void HidePage(object? data) => inboxSystemManager.SetActive(false);

    protected override Node BuildView() => TabbedView(
        Strings.Entry("UI", "LobbyInbox"),
        new(SystemTab, Strings.Entry("Inbox", "Messages"), inboxSystemManager.Node),
        new(ClanTab, Strings.Entry("Inbox", "Clan"), Group(Kit.EmptyNote("clan", "NoClanMail"))));

    private static void SeeMessagesComplete()
    {
        foreach (var message in InboxSystemManager.UnseenMessages)
            message.Seen = true;
    }

    /// <summary>Only the first answer counts: a later one would replace the records that the items on screen mark.</summary>
    private void GetInboxComplete(Models.Inbox inbox)
    {
        if (!request.Stop())
            return;
        (Store.Inbox, Store.receiveData, receiveInbox) = (inbox, true, true);
        SetInbox();
        LoaderManager.Instance.Hide();
    }

    private void SetInbox()
    {
        if (SelectTab() == SystemTab)
            inboxSystemManager.ShowPage();
    }

    private void ClaimAllRewardInBundle(object? argument)
    {
        if (argument is not string bundleId)
            return;
        // The entry goes from the list inside the same Inbox object, which
        // InboxSystemManager.ShowPage does not take as a reason to rebuild. The row on screen
        // therefore has to be removed separately, by the call below.
        Store.Inbox.inboxData.RemoveAll(entry => entry is BundleInboxModel && entry.Id == bundleId);
        inboxSystemManager.ClaimAllRewardInBundle(bundleId);
    }
}
