using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Lobby;

/// <summary>The icon and the counter of one currency.</summary>
public sealed record CurrenciesData(CurrencyType type, Image icon, Label value)
{
    /// <summary>The balance that it shows or runs to; none before the first.</summary>
    public int? Shown { get; set; }
}

/// <summary>
/// The four balances at the top of the lobby and of the pages that spend them. They follow the stored ones by themselves. Each
/// counter leads to the shop.
/// </summary>
public sealed class CurrenciesManager : SceneSingleton<CurrenciesManager>
{
    private const float OpeningSeconds = 0.3f;

    public static readonly IReadOnlyList<CurrencyType> Currencies =
        [CurrencyType.Gold, CurrencyType.Gem, CurrencyType.RewardToken, CurrencyType.Cash];

    public readonly List<CurrenciesData> currencyData = [];
    private Node root = null!;
    private bool isLoading;

    /// <summary>Shows it over the full pages, and under the pop-up if one is open.</summary>
    public void Show()
    {
        // The lobby has its menu button in the corner.
        root.Pin(Anchor.TopRight, PageManager.Existing?.activePage is UIManager ? 164 : Kit.Margin, 48);
        root.SetActive(true);
        Node.BringToFront();
        if (PageManager.Existing?.activePopUp is { } popUp && popUp.Node.Parent == Node.Parent)
            popUp.Node.BringToFront();
    }

    public void Hide() => root.SetActive(false);

    public CurrenciesData CounterOf(CurrencyType type) => currencyData.First(counter => counter.type == type);

    /// <summary>Writes the balances at once.</summary>
    public void UpdateCurrencyData(object? data = null)
    {
        foreach (var counter in currencyData)
        {
            if (Renew(counter) is { } balance)
                counter.value.WriteCounter(balance);
        }

        ReportResources();
    }

    /// <summary>Runs each counter from what it shows to its balance: upwards with its sound, downwards in red.</summary>
    public void SetIncreaseCurrencies()
    {
        foreach (var counter in currencyData)
        {
            if (Renew(counter) is { } balance)
                this.RunCounter(counter.value, balance, SoundOf(counter.type));
        }

        ReportResources();
    }

    public void CurrencyTab(CurrencyType type)
    {
        if (Utility.Instance.GetUIManager()?.IsTeamUpReady() == true)
            return;

        if (!isLoading)
        {
            OpenShop(type switch
            {
                CurrencyType.Gem => "Gem",
                CurrencyType.Gold or CurrencyType.RewardToken => "Gold",
                _ => "SKU",
            });
        }

        AudioManager.Sfx("SFX_Correct_Button");
    }

    /// <summary>The ground of a counter.</summary>
    internal static Box Plate() =>
        new Box(Palette.Night.WithAlpha(0.85f), radius: 18) { Edge = Palette.Violet, EdgeWidth = 3 }.Fill(26, 5, 0, 5);

    protected override Node Build() =>
        Group(root = Row(gap: 14, Currencies.Select(Counter)).Unmirrored().Hidden()).Fill();

    protected override void OnCreated() => this.Listen("UpdateCurrencyData", data => UpdateCurrencyData(data));

    /// <summary>A prize that is still being drawn, or flies to its counter, shows there when it arrives.</summary>
    protected override void OnLateFrame()
    {
        if (LoaderManager.Existing is { IsShown: true } || CurrencyRewardParticleManager.Instance is { IsFlying: true })
            return;
        if (currencyData.Exists(IsBehind))
            UpdateCurrencyData();
    }

    private static bool IsBehind(CurrenciesData counter) =>
        BalanceOf(counter.type) is { } balance && balance != counter.Shown && !counter.value.IsTweening();

    private static int? Renew(CurrenciesData counter) => BalanceOf(counter.type) is { } balance ? counter.Shown = balance : null;

    private static int? BalanceOf(CurrencyType type)
    {
        var player = Data.Instance.SPlayerProfile.player;
        return type switch
        {
            CurrencyType.Gold => player.gold,
            CurrencyType.Gem => player.gem,
            CurrencyType.RewardToken => player.rewardToken,
            _ => player.GetCash() is >= 0 and var cash ? cash : null,
        };
    }

    private static void ReportResources()
    {
        OffersManager.Instance.SetOfferData(OfferType.Resource, CurrencyType.Gem);
        OffersManager.Instance.SetOfferData(OfferType.Resource, CurrencyType.Gold);
    }

    private static string SoundOf(CurrencyType type) => type switch
    {
        CurrencyType.Gem => "SFX_CollectGem",
        CurrencyType.RewardToken => "SFX_CollectRewardToken",
        _ => "SFX_CollectCoin",
    };

    private void OpenShop(string tab)
    {
        if (PageManager.Instance.GetPageByName(ShopManager.PageName) is ShopManager { isActivated: true } shop)
        {
            shop.FixOnTarget(tab, warningState: false);
            return;
        }

        isLoading = true;
        After(OpeningSeconds, () => isLoading = false);
        var target = new OpenShopData { fixOnTargetState = true, fixOnTargetType = tab };
        PageManager.Instance.ShowPageByName(ShopManager.PageName, saveLast: true, target);
    }

    private Button Counter(CurrencyType type)
    {
        var counter = new CurrenciesData(type, Kit.Image(Amount.IconOf(type), 64), Kit.Title("0", 30).Named($"{type}Value"));
        currencyData.Add(counter);
        ParticleCollector.ShakerOf(counter.icon);
        var view = Group(
            Plate(),
            counter.icon.Pin(Anchor.Left),
            counter.value.Fill(62, 10, 50, 10),
            new Slab(Palette.Turquoise) { Radius = 12 }.Sized(38, 40).Pin(Anchor.Right, 8, 2)
                .Holding(Kit.Icon("plus", 24).At(0, 3)));
        return Kit.Pressable(view.Sized(226, 64).Named($"{type}Counter"), () => CurrencyTab(type));
    }
}
