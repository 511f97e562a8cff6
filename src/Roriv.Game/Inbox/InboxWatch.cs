namespace Roriv.Game.Inbox;

/// <summary>Looks into the inbox whenever a selling page is shown: what waits there is the player's, and not for sale.</summary>
public sealed class InboxWatch : Component
{
    public const string LookedEvent = "WaitingRewardsChanged";

    private readonly RepeatedRequest request = new();

    private static SInbox Store => Data.Instance.SInbox;

    /// <summary>As of the last look.</summary>
    public static bool Holds(Predicate<BaseRewardModel> isGoods) => Store.waitingRewards.Exists(isGoods);

    /// <summary>The page's own list may be older than the last look.</summary>
    public static void OpenInbox()
    {
        EventManager.Instance.SendGlobalEvent("ReloadInbox");
        PageManager.Instance.ShowPageByName(InboxManager.PageName, saveLast: true);
    }

    protected override void OnCreated() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.GetInboxComplete, (Action<Models.Inbox>)Note);

    protected override void OnEnabled() => request.Start(this, () => SocketIOController.Instance.GetInbox());

    private void Note(Models.Inbox inbox)
    {
        if (!request.Stop())
            return;
        var items = inbox.inboxData.OfType<BundleInboxModel>().SelectMany(bundle => bundle.Items);
        Store.waitingRewards = [.. items.Select(item => item.Reward).OfType<BaseRewardModel>()];
        EventManager.Instance.SendGlobalEvent(LookedEvent);
    }
}
