/*
 * Turns the stored inbox into rows and reports unseen messages shortly after they are shown.
 * ShowPage rebuilds only when the store holds another Inbox than the one in built, then schedules
 * SendSeeMessages. The Seen marks are set later, by InboxManager, when SeeMessagesComplete
 * arrives.
 */
namespace Roriv.Game.Inbox;

/// <summary>The inbox's list. Showing it tells the server that the messages have been seen.</summary>
public sealed class InboxSystemManager() : EntryList("inbox", "NoMessages")
{
    private const float SeenAfterSeconds = 0.1f;

    private List<BaseInboxItem> inboxSystemItems = [];

    /// <summary>The inbox that the items were built from.</summary>
    private Models.Inbox? built;

    public static IEnumerable<MessageInboxModel> UnseenMessages =>
        Stored.inboxData.OfType<MessageInboxModel>().Where(message => BaseInboxItem.IsMessage(message) && !message.Seen);

    private static Models.Inbox Stored => Data.Instance.SInbox.Inbox;

    public void ShowPage()
    {
        Node.SetActive(true);
        ScrollToTop();
        if (built != Stored)
        {
            built = Stored;
            // Entries for which Of returns null get no row, because OfType drops nulls.
            Show(inboxSystemItems = [.. built.inboxData.Select(BaseInboxItem.Of).OfType<BaseInboxItem>()]);
        }

        // The node may be active itself while a parent is hidden, and then the player has seen
        // nothing yet.
        if (Node.ActiveInTree)
            After(SeenAfterSeconds, SendSeeMessages);
    }

    public void ClaimAllRewardInBundle(string bundleId)
    {
        if (inboxSystemItems.Find(item => item.Exists && item.inboxData.Id == bundleId) is { } gone)
            Remove(gone);
    }

    private static void SendSeeMessages()
    {
        if (UnseenMessages.Any())
            SocketIOController.Instance.SeeMessages();
    }
}
