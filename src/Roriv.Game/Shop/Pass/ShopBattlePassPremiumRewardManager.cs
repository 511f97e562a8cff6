using Roriv.Game.Rewards;
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Pass;

/// <summary>The panel of one paid line: its worth, its rewards summed by kind, and its price.</summary>
public sealed class ShopBattlePassPremiumRewardManager(bool isPlus, PurchasePrice? price, Action buy) : Component
{
    private const float PurchasedScale = 0.9f;
    private const float PunchAmount = 0.2f;
    private const int MostColumns = 5;

    private readonly PassLine line = new(isPlus);
    private List<Node> rewardItems = [];
    private Node worth = null!;

    /// <summary>It is grey and still, and has a label in place of its price.</summary>
    public bool IsPurchased { get; init; }

    public Action? OnInfo { get; init; }

    public void AnimateRewardItems()
    {
        if (IsPurchased)
            return;

        var (seconds, interval) = isPlus ? (0.2f, 0.05f) : (0.3f, 0.1f);
        foreach (var (turn, item) in rewardItems.Index())
        {
            item.KillTweens();
            item.Scaled(1).PunchScale(PunchAmount, seconds, vibrato: 10).Delayed(turn * interval);
        }

        worth.KillTweens();
        worth.Scaled(1).ScaleTo(1.1f, 0.6f).Eased(Ease.InOutSine).Looped(type: LoopType.Yoyo);
    }

    protected override Node Build()
    {
        rewardItems = [.. line.Sums().Take(2 * MostColumns).Select(ShopBattlePassRewardItem)];
        worth = ShopLook.Tag(Kit.Title($"{line.Worthiness}x", 34), Kit.Title(Strings.Entry("UI", "Value"), 22)).Tall(52);
        var goods = Column(gap: 10,
                Row(gap: 14,
                    Kit.Image(Picture.Load(isPlus ? "progress/pass-plus" : "progress/pass-premium"), 64),
                    line.Title(42), Spacer(), worth)
                    .FillWidth().Tall(60),
                Column(gap: 0, Grid(Math.Min(MostColumns, (rewardItems.Count + 1) / 2), gap: 8, rewardItems)).Fill())
            .Set(column => column.Grey = IsPurchased ? 1 : 0);
        var ground = Kit.PanelGround().Set(box => (box.Edge, box.EdgeWidth) = (IsPurchased ? Palette.Slate : line.Tone, 4));
        return Column(gap: 10, goods.Fill(), Foot().FillWidth().Tall(80)).Padded(24, 16, 24, 18).Sized(860, 402).With(ground)
            .Scaled(IsPurchased ? PurchasedScale : 1).Named(isPlus ? "PremiumPlus" : "Premium");
    }

    /// <summary>A currency or cards show their sum; all else is counted.</summary>
    private static Node ShopBattlePassRewardItem(RewardSum sum) => Row(gap: 4,
            sum.First is ChestRewardModel or BannerRewardModel
                ? Kit.Image(Goods.PictureOf(sum.First), 80)
                : Goods.View(sum.First, 84),
            Kit.Title(RewardAmount.Of(sum.First) is null ? $"X{sum.Value}" : $"{sum.Value}", 26).FillWidth().Tall(40))
        .Padded(6, 0).Sized(156, 98).With(Kit.Well());

    private Node Foot() => Row(gap: 16,
        OnInfo is null ? null : Kit.IconButton("info", OnInfo, size: 76).Named("RewardInfo"),
        Kit.Paragraph(isPlus ? BundleLook.OfferText("PlusPitch") : BundleLook.OfferText("PremiumPitch"), 24)
            .Tinted(Palette.Lilac).AlignedTo(TextAlign.Start).FillWidth().Tall(76),
        IsPurchased
            ? Row(gap: 12,
                    Kit.Icon("check", 48), Kit.Title(BundleLook.OfferText("Purchased"), 32).Tinted(Palette.Pistachio.Light))
                .Sized(320, 76).With(Kit.Well()).Named("Purchased")
            : price is null ? null : new ItemPriceLabel(height: 80) { Tone = Palette.Saffron }.Wide(320).Init(price, buy).Node);
}
