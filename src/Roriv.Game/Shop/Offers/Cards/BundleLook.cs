using Roriv.Game.Progression.Trophies;

namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>The furniture that bundles' cards and pop-ups share.</summary>
public static class BundleLook
{
    public const float CardHeight = 452;
    public const float Radius = 26;

    private static readonly Color[] ArenaTints =
    [
        .. new uint[] { 0x8FCB4A, 0xF0607A, 0x3FA7F5, 0xFFB24E, 0x3FD0C6, 0x8CCBFF, 0xB46CF0, 0xE88A58, 0xF05AA8, 0x7C6BF0 }
            .Select(tint => Color.Hex(tint)),
    ];

    public static Phrase OfferText(string key) => Strings.Entry("Offers", key);

    public static Label Name(BundlePacks bundle, float size) => Kit.Title(new Phrase(() => bundle.Name.Text), size);

    /// <summary>What the bundle claims to save. None when it claims no gain.</summary>
    public static Image? Ribbon(BundlePacks bundle, float width = 104) => bundle.Worthiness.Claim() is not { } claim ? null :
        new Image(Picture.Load("menu/shop/value-ribbon")).Sized(width, width * 1.25f).Named("Ribbon").Holding(
            Kit.Title(claim, width * 0.36f).Sized(width * 0.78f, width * 0.42f).At(0, width * 0.2f),
            Kit.Title(ItemPriceLabel.CaptionOf(claim), Math.Max(20, width * 0.22f))
                .Sized(width * 0.8f, width * 0.32f).At(0, -width * 0.14f));

    /// <summary>A card's edge, laid over what it holds.</summary>
    public static Box Edge(Color color) =>
        new Box(Color.Clear, Radius) { Edge = color, EdgeWidth = 4 }.Fill().Floating();

    public static Image Scenery(Picture? picture) => new Image(picture) { Fit = ImageFit.Cover }.Fill().Floating();

    public static Image Town(Color tint) => Scenery(Picture.Load("menu/offers/arena-back")).Tinted(tint);

    public static Image ArenaScenery(BundlePacks bundle) => Town(ArenaTints[ArenaOf(bundle).arenaIndex % ArenaTints.Length]);

    public static Image Stand(float width) => new Image(Picture.Load("menu/offers/stand")).Sized(width, width * 0.4f);

    /// <summary>The price's button, with the price before the offer struck through at its side.</summary>
    public static Node Price(BundlePacks bundle, float height, Action onClick)
    {
        var before = new CalculatePriceBasedOnOff(height * 0.4f);
        if (bundle.Worthiness.Claim() is { } claim)
            before.SetOffTextValue(bundle.Price.Cost ?? 0, claim);
        var button = new ItemPriceLabel(height) { Tone = Palette.Saffron }.FillWidth().Init(bundle.Price, onClick);
        return Row(gap: 0, before.lastPriceText.Text == "" ? null : Row(gap: 0, before).Padded(20, 0), button)
            .With(new Box(Palette.Night.WithAlpha(0.85f), height / 3));
    }

    /// <summary>The arena whose offer sells this bundle, over its name.</summary>
    public static Node Arena(BundlePacks bundle, float size) => OnStage(
        Kit.Image(ArenaOf(bundle).arenaIconSprite, size).At(0, 16), size,
        NamePlate(Palette.Saffron, Kit.Title(ArenaOf(bundle).Name, 26)));

    public static Node OnStage(IElement star, float size, Node plate) =>
        Group(Kit.Rays(Color.White.WithAlpha(0.4f), size * 2.2f), star, plate.Pin(Anchor.Bottom)).Sized(size, size * 1.18f);

    public static Node NamePlate(Color edge, params IEnumerable<IElement?> words) => Row(gap: 8, words).Padded(20, 0).Tall(46)
        .With(new Box(Palette.Night, Box.Round) { Edge = edge, EdgeWidth = 3 });

    /// <summary>Rewards side by side over their amounts and names, with a plus between them. They share its width.</summary>
    public static Node Tiles(IReadOnlyList<BaseBundleReward> groups, float size, BundleRewardItemFrom from) =>
        Row(gap: 16, groups.Select((group, i) => Column(gap: 6,
                Group(
                    Kit.Glow(Palette.Saffron.Light.WithAlpha(0.3f), size * 1.3f),
                    BaseBundleRewardItem.Of(group, size, from),
                    BaseBundleValueItem.Of(group, 38)?.Pin(Anchor.Bottom, 0, -22)).Sized(size),
                NameOnTile(group.First))
            .Padded(6, 6, 6, 0).Tall(size + 66).FillWidth()
            .With(new Box(Palette.Night.WithAlpha(0.72f), 22) { Edge = Palette.Saffron.Light, EdgeWidth = 2 })
            .Holding(i == 0 ? null : Kit.Icon("plus", 40).Pin(Anchor.Left, -28).Mirrored())));

    /// <summary>A reward and its amount on one dark line.</summary>
    public static Node Chip(BaseBundleReward group, float height, BundleRewardItemFrom from) =>
        Row(gap: 8,
                BaseBundleRewardItem.Of(group, height * 0.9f, from),
                BaseBundleValueItem.Of(group, Math.Max(22, height * 0.42f)))
            .Padded(6, 0).Tall(height).FillWidth().With(new Box(Palette.Night.WithAlpha(0.72f), 16));

    /// <summary>None for a theme, whose picture carries its name.</summary>
    private static Label? NameOnTile(BaseRewardModel reward) => reward is LobbyThemeRewardModel ? null :
        Kit.Caption(Goods.NameOf(reward), 22).Set(label => label.Wraps = true).FillWidth().Tall(52);

    private static ArenaDataClass ArenaOf(BundlePacks bundle) => new(OffersData.Settings.Selling(bundle.Id)?.Key ?? 0);
}
