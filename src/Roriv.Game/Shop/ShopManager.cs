using Roriv.Game.Lobby;
using Roriv.Game.Progression.Roads;
using Roriv.Game.Shop.Gifts;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Shop.Pass;
using Roriv.Game.Shop.Tabs;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Shop;

/// <summary>What a badge of the shop announces.</summary>
public enum NotificationValueType { None, Value, Free, New }

/// <summary>The page "Shop". It keeps the catalogue from the lobby's start on, but has no view until it is opened.</summary>
public sealed partial class ShopManager : Page
{
    public const string PageName = "Shop";
    public const string tutorial_ShopFreeReward = "ShopFreeReward";

    /// <summary>In the order of their buttons.</summary>
    private readonly OrderedDictionary<ShopTabType, TabControllerBase> shopTabs = new()
    {
        [ShopTabType.Offer] = new ShopOfferTabController(),
        [ShopTabType.BattlePass] = new ShopBattlePassTabController(),
        [ShopTabType.DailyOffer] = new ShopDailyOfferTabController(),
        [ShopTabType.Chest] = new ShopChestTabController(),
        [ShopTabType.Gem] = new ShopGemTabController(),
        [ShopTabType.Coin] = new ShopCoinTabController(),
        [ShopTabType.Gift] = new ShopGiftTabController(),
        [ShopTabType.CardOffer] = new ShopCardOfferTabController(),
    };

    private readonly RepeatedRequest request = new();
    private OpenShopData? openShopData;

    /// <summary>A tab is to be chosen as soon as the catalogue and the pass are both there.</summary>
    private bool inReceiving;
    private bool receiveBattlePass;
    private bool higherPassIsForSale;

    public ShopManager() => pageName = PageName;

    /// <summary>None outside the lobby.</summary>
    public static ShopManager? Existing => PageManager.Existing?.GetPageByName(PageName) as ShopManager;

    public ShopTabType activeTabName { get; private set; }

    private static SShop Store => Data.Instance.SShop;

    /// <summary>The name of a currency gives the tab that sells it.</summary>
    public static ShopTabType GetShopTabType(string title) => title switch
    {
        "Gold" or "RewardToken" => ShopTabType.Coin,
        _ => Enum.GetNames<ShopTabType>().Contains(title) ? Enum.Parse<ShopTabType>(title) : ShopTabType.Gem,
    };

    public override void SetPageEvents()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetShopComplete, (Action<Models.Shop>)GetShopComplete);
        this.Listen(connection, socket => ref socket.GetBattlePassComplete, (pass, _) => GetBattlePassComplete(pass));
        this.Listen(connection, socket => ref socket.PurchaseBattlePassComplete, (pass, _, _, _, _) => PassBought(pass));
        this.Listen(connection, socket => ref socket.UpgradeBattlePassComplete, (pass, _, _, _, _) => PassBought(pass));
        this.ListenToTabs(SetPageState);
        this.Listen("UnLockShopOffer", ShowUnlockedOffer);
        this.Listen("ClaimAllRewardInBundle", ResetShop);
        this.Listen("UnLockOfferBundle", ResetShop);
        this.Listen("OpenNewHero", ResetShop);
        this.Listen("BuyFirtstGemComplete", BuyFirstGemComplete);
        this.Listen("ResetTabsNotification", CheckTabsNotification);
    }

    /// <summary>Right after a battle, the pass that the last lobby knew will do, and the shop need not wait for it.</summary>
    public override void SetPageProperty()
    {
        if (Data.Instance.SBattlePass is { HasData: true, BattlePass: var pass })
            GetBattlePassComplete(pass);
        GetShopData();
    }

    public override void ShowPage(object? data)
    {
        BuildOnce();
        CurrenciesManager.Instance.Show();
        openShopData = data as OpenShopData;
        if (openShopData is not null)
            EventManager.Instance.SendGlobalEvent("ResetShopTabsAnimation");

        SetButtonStates();
        if (Store.receiveData && receiveBattlePass && Clock.Now < Store.Shop.DailyOfferPacks.ExpireTime)
        {
            OpenShopTarget();
            CheckTabsNotification();
        }
        else
        {
            LoaderManager.Instance.ShowIfSlow(loadingRoot);
            ReloadShop();
        }

        pageAnimation.PlayAnimation();
    }

    public override void HidePage(object? data)
    {
        if (inReceiving)
            Checkout.Uncover();
        (openShopData, inReceiving) = (null, false);
        CurrenciesManager.Instance.Hide();
        TutorialManager.Instance.SleepTutorial().Forget();
    }

    public override void Back()
    {
        foreach (var tab in shopTabs.Values)
            tab.HideTab();
        BackWithSound();
    }

    public void GetShopData() => request.Start(this, () => SocketIOController.Instance.GetShop());

    /// <summary>Fetches the catalogue again, and then shows the tab anew with its cards coming in.</summary>
    public void ReloadShop()
    {
        EventManager.Instance.SendGlobalEvent("ResetShopTabsAnimation");
        inReceiving = isActivated;
        ResetShop();
    }

    /// <summary>Fetches the catalogue again without disturbing what is on screen.</summary>
    public void ResetShop()
    {
        Store.receiveData = false;
        ResetShopTabs();
        GetShopData();
    }

    public NotificationValueType GetShopNotification()
    {
        var news = shopTabs.Values.Select(tab => tab.GetTabNotificaion()).ToList();
        return news.Contains(NotificationValueType.Free) ? NotificationValueType.Free
            : news.Contains(NotificationValueType.New) ? NotificationValueType.New
            : NotificationValueType.None;
    }

    private static OpenShopData Target(string title) => new() { fixOnTargetState = true, fixOnTargetType = title };

    /// <summary>It takes the road's place. A late answer can find the lobby in front instead, which must stay beneath.</summary>
    private void ShowUnlockedOffer(object? position)
    {
        Store.chainsToBreak.Add((int)position!);
        var pages = PageManager.Instance;
        if (RoadParts.MayInterrupt)
            pages.ShowPageByName(pageName, saveLast: pages.pageStack.Count == 0, Target("DailyOffer"));
    }

    private void GetShopComplete(Models.Shop? shop)
    {
        request.Stop();
        (Store.receiveData, Store.Shop) = (true, shop ?? Store.Shop);
        ResetShopTabs();
        SpinnerShopItem.AskIfFreeSpinIsDue();
        TakeAnswer();
    }

    private void GetBattlePassComplete(BattlePass pass)
    {
        receiveBattlePass = true;
        SetBattlePassState(pass.Current);
    }

    private void PassBought(BattlePassRewards current)
    {
        SetBattlePassState(current);
        ResetShopTabs();
    }

    /// <summary>Only the seasons with a story have a pass above the premium one.</summary>
    private void SetBattlePassState(BattlePassRewards current)
    {
        var hasStory = current.Id >= VisualDataMenu.Instance.BattlePassData.FirstStoryBattlePassId;
        higherPassIsForSale = current.SubscriptionType != (hasStory ? SubscriptionType.PremiumPlus : SubscriptionType.Premium);
        TakeAnswer();
    }

    private void TakeAnswer()
    {
        SetButtonStates();
        if (inReceiving && Store.receiveData && receiveBattlePass)
            OpenShopTarget();
    }

    private void BuyFirstGemComplete()
    {
        openShopData = Target("Gem");
        ReloadShop();
    }

    private void ResetShopTabs()
    {
        EventManager.Instance.SendGlobalEvent("ResetShopTabsData");
        CheckTabsNotification();
    }
}
