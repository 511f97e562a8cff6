namespace Roriv.Game.Shop.Offers.Cards;

// One layout serves every formation: the heroes stand at the start, and the facts, the items and the price follow.
public sealed partial class BundleShopItem
{
    private const float StageWidth = 330;
    private const float Padding = 24;

    private bool IsArena => bundlePacks.Formation == Formation.Arena;

    private (int Heroes, int Items) Slots => bundlePacks.Formation switch
    {
        Formation.Arena or Formation.ThreePowerPoint => (0, 3),
        <= Formation.FourItems and var items => (0, items - Formation.OneItem + 1),
        <= Formation.OneHeroThreeItems and var items => (1, items - Formation.OneHero),
        var items => (2, items - Formation.TwoHeroes),
    };

    protected override float LeastWidth => (IsArena ? 1 : Slots.Heroes) is > 0 and var stages
        ? stages * (StageWidth + Padding) + 2 * Padding + Math.Max(326, Slots.Items * 190 + 60)
        : Math.Max(520, Slots.Items * 182);

    protected override Node BuildView()
    {
        // Heroes sort after the items, so they take what the item slots leave.
        var (groups, (heroes, items)) = (bundlePacks.Groups(), Slots);
        List<IElement> stages = IsArena
            ? [BundleLook.Arena(bundlePacks, StageWidth)]
            : [.. groups.Skip(items).Take(heroes).Select(Stage)];
        var inside = Row(Padding, [Background(), .. stages, Facts([.. groups.Take(items)], hasStage: stages.Count > 0)]);
        return Group(
                inside.Padded(Padding, 20).Fill(2).Clipped(BundleLook.Radius),
                BundleLook.Edge(stages.Count > 0 ? Palette.Saffron : Palette.Turquoise.Light),
                BundleLook.Ribbon(bundlePacks)?.Pin(Anchor.TopLeft, 22, -4).Mirrored())
            .Sized(Width, BundleLook.CardHeight).With(SeenMarker(bundlePacks));
    }

    private IElement Stage(BaseBundleReward group, int place) => group.First is HeroRewardModel or SkinRewardModel
        ? new HeroBundleRewardItem(group.First, StageWidth, BundleRewardItemFrom.Shop)
        {
            FacesStart = place == 1,
            SaysNewHero = bundlePacks.Formation == Formation.TwoHeroes,
        }
        : BaseBundleRewardItem.Of(group, StageWidth, BundleRewardItemFrom.Shop);

    /// <summary>The plain ground shows until the picture has come, and if it doesn't.</summary>
    private Node Background() => Group(IsArena
            ? BundleLook.ArenaScenery(bundlePacks)
            : new ImageDownloader(BundleLook.Scenery(null)) { url = bundlePacks.BackgroundURL })
        .With(new Box(new Gradient(Palette.Indigo, Palette.Edge))).Fill().Floating();

    private Node Facts(List<BaseBundleReward> items, bool hasStage)
    {
        var (limit, left) = (bundlePacks.PurchaseLimit, bundlePacks.PurchaseLimit - bundlePacks.PurchaseCount);
        var pills = Row(gap: 10,
            new OfferCountdown(BundleSale.Reload).Until(bundlePacks.ExpireDate),
            limit < 1 ? null : Kit.Pill(42, Kit.Title(BundleLook.OfferText("Left").With("{count}", $"{left}/{limit}"), 22)
                .Tinted(Palette.Lilac).Named("Left")));
        var besideRibbon = hasStage || bundlePacks.Worthiness.Claim() is null ? 0 : 110;
        var name = BundleLook.Name(bundlePacks, items.Count > 0 ? 42 : 50).FillWidth().Tall(items.Count > 0 ? 52 : 170);
        name.Wraps = items.Count == 0;
        return Column(gap: 0,
            Column(gap: 4, name, pills).Padded(besideRibbon, 0, 0, 0).FillWidth(),
            Spacer(),
            items.Count == 0 ? null : BundleLook.Tiles(items, 140, BundleRewardItemFrom.Shop).FillWidth(),
            Spacer(),
            BundleLook.Price(bundlePacks, 88, Select).FillWidth()).Fill();
    }
}
