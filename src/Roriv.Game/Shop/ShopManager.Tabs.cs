using Roriv.Game.Tutorials;

namespace Roriv.Game.Shop;

// Choosing and showing a tab.
public sealed partial class ShopManager
{
    private IEnumerable<ShopTabType> OpenTabs => shopTabs.Keys.Where(IsOpen);

    /// <summary>Shows the tab of that title or currency; with the warning, for a player who can't pay.</summary>
    public void FixOnTarget(string title, bool warningState)
    {
        ShowTab(GetShopTabType(title));
        if (warningState)
            Utility.Instance.SetWarningDescription("ErrorTable", "You do not have enough resources");
    }

    /// <summary>A shop that is closed only remembers it.</summary>
    public void ShowTab(ShopTabType tabType)
    {
        if (!isActivated || shopPageButtons is not { } bar)
        {
            activeTabName = tabType;
            return;
        }

        // The bar announces no switch to the button that is selected already.
        if (bar.activeButtonName == $"{tabType}")
            ShowSubPage(tabType);
        bar.TabOnButton($"{tabType}");
    }

    private bool IsOpen(ShopTabType type) => shopTabs[type].HasGoods && (type != ShopTabType.BattlePass || higherPassIsForSale);

    private void OpenShopTarget()
    {
        if (TutorialManager.Instance.IsDue(tutorial_ShopFreeReward))
            openShopData = Target("DailyOffer");
        var wanted = openShopData switch
        {
            { fixOnFirstState: true } => OpenTabs.First(),
            { fixOnTargetState: true } target => GetShopTabType(target.fixOnTargetType),
            _ => activeTabName,
        };

        // The target is spent: a later reload leaves the player on the tab that he has gone to.
        (inReceiving, openShopData) = (false, null);
        ShowTab(IsOpen(wanted) ? wanted : OpenTabs.First());
    }

    private void SetPageState(string tab) => ShowSubPage(GetShopTabType(tab));

    private void ShowSubPage(ShopTabType type)
    {
        activeTabName = type;
        foreach (var other in shopTabs.Values.Where(tab => tab != shopTabs[type]))
            other.HideTab();
        ScrollButtonOnTabType(type);
        if (!Store.receiveData)
        {
            (inReceiving, openShopData) = (true, null);
            LoaderManager.Instance.ShowIfSlow(loadingRoot);
            return;
        }

        shopTabs[type].ShowTab();
        Checkout.Uncover();
    }

    private void ScrollButtonOnTabType(ShopTabType type)
    {
        if (type == OpenTabs.First())
            buttonScroll.GlideTo(0);
        else if (type == OpenTabs.Last())
            buttonScroll.GlideTo(buttonScroll.MaxOffset);
    }

    private void SetButtonStates()
    {
        if (shopPageButtons is not { } bar)
            return;
        foreach (var (button, type) in bar.buttonAnimator.Zip(shopTabs.Keys))
            button.control.SetActive(button.state = IsOpen(type));
    }

    private void CheckTabsNotification()
    {
        foreach (var tab in shopTabs.Values)
            tab.SetTabNotification();
    }
}
