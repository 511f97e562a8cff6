using Roriv.Game.Inbox;

namespace Roriv.Game.Shop.Offers.Cards;

public sealed partial class OfferBundleShopItem
{
    public static readonly Vector2 PackSize = new(464, 310);

    private const float Foot = 96;
    private const int GoldenPlace = 2;

    private bool IsHeroCards => bundlePacks.Formation == Formation.ThreePowerPoint;

    protected override float LeastWidth => IsHeroCards ? 556 : PackSize.X;

    /// <summary>Its ribbon hangs in the other one.</summary>
    protected override Vector2 MarkCorner => Anchor.TopLeft;

    /// <summary>The hero whose cards a bundle sells, moving. None unless they are its first reward.</summary>
    public static HeroFigure? HeroOf(BundlePacks bundle, float size) =>
        bundle.Rewards is [HeroPowerPointRewardModel cards, ..]
            ? new HeroFigure(cards.Value.HeroId, skinId: 0, size) { Pose = "menu_idle" }
                .InEachLocale(figure => figure.Node.Scale = new(Strings.IsRightToLeft ? -1 : 1, 1))
            : null;

    protected override Node BuildView() => IsHeroCards ? HeroCards() : Pack();

    private Node HeroCards()
    {
        var name = BundleLook.Name(bundlePacks, 38).Set(label => label.Wraps = true).FillWidth().Tall(110);
        var top = Row(gap: 0,
                Group(Kit.Rays(Color.White.WithAlpha(0.45f), 900), HeroOf(bundlePacks, 300)?.At(0, -40)).Sized(230, 210),
                Column(gap: 4, name, Countdown()).Fill())
            .Padded(0, 0, 116, 0).With(new Box(new Gradient(Palette.Sky.Dark, Palette.Sky.Light))).Clipped();
        var chips = bundlePacks.Groups().Take(3).Select(group => BundleLook.Chip(group, 96, callFrom));
        return Framed(new(Width, BundleLook.CardHeight), Palette.Sky, Palette.Indigo, top,
            Column(gap: 16, Row(gap: 10, chips).FillWidth(), PriceLabel(88, Palette.Turquoise).FillWidth()).Padded(22, 18));
    }

    private Node Pack()
    {
        var (groups, isGolden) = (bundlePacks.Groups(), index == GoldenPlace);
        var star = groups.Find(IsPreferred) ?? groups.FirstOrDefault();
        var others = groups.Where(group => group != star).Take(4).ToList();
        var chips = others.Select(group => BundleLook.Chip(group, Math.Min(68, 184f / others.Count - 6), callFrom));
        var top = Row(gap: 4,
                BundleLook.Scenery(Picture.Load($"menu/offers/pack-back-{index % OffersData.packItemCount + 1}")),
                star is null ? null : Group(
                    isGolden ? Kit.Rays(Palette.Cream.WithAlpha(0.7f), 460) : null,
                    BaseBundleRewardItem.Of(star, 164, callFrom),
                    BaseBundleValueItem.Of(star, 30)?.Pin(Anchor.Bottom, 0, -8)).Sized(184, 180),
                others.Count == 0 ? null : Column(gap: 6, chips).Fill(),
                Countdown()?.Pin(Anchor.TopLeft, 8, 8).Mirrored())
            .Padded(6, 0, 100, 0).Clipped();
        var tone = index switch { 0 => Palette.Turquoise, 1 => Palette.Of(Rarity.Epic), _ => Palette.Saffron };
        var name = BundleLook.Name(bundlePacks, 24).Set(label => label.Wraps = true).AlignedTo(TextAlign.Start);
        return Framed(PackSize, isGolden ? tone.Light : Palette.Night, Color.Lerp(tone.Dark, Palette.Night, 0.4f), top,
            Row(gap: 10, name.FillWidth().Tall(76), PriceLabel(70, isGolden ? tone : Palette.Turquoise).Wide(240))
                .Padded(18, 0).Tall(Foot));
    }

    /// <summary>The large slot is for a hero; in a pair, for the currency that the player has run short of.</summary>
    private bool IsPreferred(BaseBundleReward group) => group.First is HeroRewardModel or SkinRewardModel
        || (bundlePacks.Formation == Formation.TwoItems && group.First is GemRewardModel or GoldRewardModel);

    private Node Framed(Vector2 size, Color edge, Color ground, Node top, Node foot) => Group(
            Column(gap: 0, top.Fill(), new Box(Palette.Night).Tall(4).FillWidth(), foot.FillWidth())
                .With(new Box(ground, BundleLook.Radius)).Fill(2).Clipped(BundleLook.Radius),
            BundleLook.Edge(edge),
            BundleLook.Ribbon(bundlePacks, 88)?.Pin(Anchor.TopRight, IsHeroCards ? 24 : 10, -4).Mirrored())
        .Sized(size.X, size.Y);

    private OfferCountdown? Countdown() =>
        offerBundleLocalData is { } offer ? new OfferCountdown(BundleSale.Reload).Until(offer.EndTime) : null;

    private Node PriceLabel(float height, Tone tone) =>
        Group(new ItemPriceLabel(height) { Tone = tone }.FillWidth().Init(bundlePacks.Price, Select)).Tall(height);
}
