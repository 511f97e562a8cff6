using Roriv.Game.Shop.Items;

namespace Roriv.Game.Shop.Tabs;

/// <summary>
/// One tab of the shop. Its view is built at its first showing and its cards whenever the catalogue is new, so its badge and
/// <see cref="HasGoods"/> must be worked out from the stores alone.
/// </summary>
public abstract class TabControllerBase : Component
{
    /// <summary>The cards, in the order in which they come in.</summary>
    public readonly List<BaseShopItem> shopTabItems = [];

    /// <summary>None until the shop has been opened.</summary>
    public NotificationManager? tabNotification;

    /// <summary>The cards are stale.</summary>
    protected bool reset = true;
    protected bool resetShopItemAnimation = true;
    protected float showItemsDellay = 0.25f;

    private Node? root;

    /// <summary>False hides its button.</summary>
    public virtual bool HasGoods => true;

    /// <summary>Each new catalogue replaces the cards on screen, also when its answer selects no tab.</summary>
    protected virtual bool FollowsCatalogue => false;

    protected static Models.Shop Catalogue => Data.Instance.SShop.Shop;

    protected static bool HasCatalogue => Data.Instance.SShop.receiveData;

    protected bool IsShown => root is { ActiveInTree: true };

    /// <summary>The shop calls it only with a catalogue at hand.</summary>
    public virtual void ShowTab()
    {
        root ??= Node.Add(BuildView().Fill());
        root.SetActive(true);
        if (reset)
            Init();
        reset = false;
        PlayShowItemAnimation();
    }

    public virtual void HideTab() => root?.SetActive(false);

    public virtual NotificationValueType GetTabNotificaion() => NotificationValueType.None;

    public void SetTabNotification()
    {
        if (tabNotification is not { } badge)
            return;
        var news = GetTabNotificaion();
        if (news is NotificationValueType.Free or NotificationValueType.New)
            badge.Show(NotificationType.Qube, NotificationColorType.Red, Strings.Entry("UI", $"{news}"));
        else
            badge.Hide();
    }

    /// <summary>The end of a countdown to the next day's offers.</summary>
    protected static void SetFinishTimer() => ShopManager.Existing?.ReloadShop();

    protected static NotificationValueType FreeIf(bool isFree) =>
        isFree ? NotificationValueType.Free : NotificationValueType.None;

    /// <summary>Scrolls the cards, with room for those that swell under the mouse and for their tags.</summary>
    protected static ScrollView Shelf(Node cards) => Kit.Scroll(cards.Padded(18)).Fill(-18);

    /// <summary>What stays when the cards are replaced.</summary>
    protected abstract Node BuildView();

    /// <summary>Builds the cards from the catalogue.</summary>
    protected abstract void Init();

    protected virtual void PlayShowItemAnimation()
    {
        foreach (var (i, card) in shopTabItems.Index())
        {
            if (resetShopItemAnimation)
                card.PlayAnimation(showItemsDellay * i);
            else
                card.ActiveMyButton();
        }

        resetShopItemAnimation = false;
    }

    protected void Restock(Node content, IEnumerable<BaseShopItem> cards)
    {
        shopTabItems.Clear();
        shopTabItems.AddRange(content.Refill(cards, card => card));
    }

    protected sealed override Node Build() => Group().Fill();

    protected override void OnCreated()
    {
        this.Listen("ResetShopTabsData", ResetTabData);
        this.Listen("ResetShopTabsAnimation", () => resetShopItemAnimation = true);
    }

    private void ResetTabData()
    {
        reset = true;
        if (FollowsCatalogue)
            CallLater(RebuildIfShown, 0);
    }

    /// <summary>The old cards stay until the new catalogue is there.</summary>
    private void RebuildIfShown()
    {
        if (reset && IsShown && HasCatalogue)
            ShowTab();
    }
}
