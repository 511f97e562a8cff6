using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Pass;

public sealed partial class ShopBattlePassTabController
{
    private const float rewardTabsStartPosX = 1200;
    private const float tabsInDuration = 0.5f;
    private const float tabsIntoTimeDifference = 0.1f;
    private const float ThemeDelay = 0.05f;

    private Node content = null!;
    private Node background = null!;
    private OfferCountdown timer = null!;
    private List<ShopBattlePassPremiumRewardManager> panels = [];
    private ShopBattlePassSpecialItemsController specialItemController = null!;

    private static BattlePassRoads Road => Season.CurrentBattlePass;

    protected override Node BuildView() => content = Group();

    protected override void Init()
    {
        shown = (Road.Id, Subscription);
        var hasStory = BattlePassData.Settings.IsStoryFeatureReleased;
        panels =
        [
            new(isPlus: false, Season.BattlePassConfig.Normal, ShowUnlockPopUpByNormalPrice)
            {
                IsPurchased = Subscription == SubscriptionType.Premium,
                OnInfo = hasStory ? OnClickRewardInfoButton : null,
            },
        ];
        if (hasStory)
            panels.Add(new(isPlus: true, DeluxePrice, ShowUnlockPopUpByDeluxePrice));

        background = Group(BundleLook.Town(Palette.Of(Rarity.Epic).Dark)).Fill().Floating();
        content.DestroyChildren();
        content.Holding(
            Row(gap: 0,
                Group(background, Showcase().Fill(14, 20)).Fill(),
                Column(gap: 22, panels).Padded(16, 20).FillHeight().With(new Box(new Gradient(Palette.Indigo, Palette.Dusk))))
                .Fill(2).Clipped(BundleLook.Radius),
            BundleLook.Edge(Palette.Edge));

        // A theme is a whole lobby's scenery, too much for the frame in which the shop opens.
        CancelCall(ShowSeasonTheme);
        CallLater(ShowSeasonTheme, ThemeDelay);
    }

    /// <summary>If the paid lines have a theme, it plays behind the tab, silently.</summary>
    private void ShowSeasonTheme()
    {
        if (Road.premiumRewards.Concat(Road.premiumPlusRewards).OfType<LobbyThemeRewardModel>().FirstOrDefault() is not { } theme)
            return;
        LobbyThemeController.SetBattlePassTheme(theme.Value.Id, background);
        var shade = new Gradient(Palette.Night.WithAlpha(0.95f), Palette.Night.WithAlpha(0));
        background.Holding(
            new Box(Palette.Night.WithAlpha(0.25f)).Fill(), new Box(shade).Tall(300).FillWidth().Pin(Anchor.Top));
    }

    /// <summary>The best that the paid lines hold: a hero before a skin, and premium plus before premium.</summary>
    private static Node? Hero()
    {
        var paid = Road.premiumPlusRewards.Concat(Road.premiumRewards).ToList();
        return (paid.Find(reward => reward is HeroRewardModel) ?? paid.Find(reward => reward is SkinRewardModel)) is { } best
            ? Group(new HeroBundleRewardItem(best, 400, BundleRewardItemFrom.Shop)).Named("PassHero")
            : null;
    }

    private Node Showcase() => Column(gap: 4,
        Kit.Title(BattlePassData.Settings.SeasonTitle(Road.Id), 30).Tinted(Palette.Saffron.Light),
        Kit.Title(new Phrase(() => Road.DisplayInfo.Name.Text), 52).FillWidth().Tall(66),
        timer = new OfferCountdown(FetchNextSeason, height: 46).Until(Season.EndTime),
        Group(Hero()).Fill(),
        specialItemController = new ShopBattlePassSpecialItemsController());

    private void AnimateTabIntro()
    {
        foreach (var (turn, panel) in panels.Index())
        {
            panel.Node.KillTweens();
            panel.At(Strings.IsRightToLeft ? -rewardTabsStartPosX : rewardTabsStartPosX, 0);
            panel.Node.MoveXTo(0, tabsInDuration).Eased(Ease.OutBack).Delayed(turn * tabsIntoTimeDifference)
                .OnComplete(panel.AnimateRewardItems);
        }

        specialItemController.ScaleItems();
    }
}
