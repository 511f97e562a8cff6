using Roriv.Game.Heroes;
using Roriv.Game.Rewards;

namespace Roriv.Game.Shop;

/// <summary>How a reward looks while it is for sale: heaps and packs, where <see cref="RewardLook"/> has icons.</summary>
public static class Goods
{
    private static ShopData Pictures => VisualDataMenu.Instance.ShopData;

    public static Picture? PictureOf(BaseRewardModel reward) => reward switch
    {
        GoldRewardModel gold => Pictures.shopPackIcons.GetIcon(ShopPackType.Coin, gold.Value.Count),
        GemRewardModel gems => Pictures.shopPackIcons.GetIcon(ShopPackType.Gem, gems.Value.Count),
        RewardTokenRewardModel tokens => Pictures.shopPackIcons.GetIcon(ShopPackType.RewardToken, tokens.Value.Count),
        RandomHeroRewardModel hero => Pictures.shopPackIcons.GetIcon(ShopPackType.HeroRarity, hero.Value.HeroRarity),
        ChoosablePowerPointRewardModel => Pictures.shopCardTabData.heroPowerPointIcon.contentIcon,
        ChoosableItemPowerPointRewardModel cards => Pictures.shopCardTabData.GetItemPowerPointIcon(cards.rarity).contentIcon,
        _ => RewardLook.Of(reward)?.Picture,
    };

    /// <summary>A chest stirs, and cards for one hero or item show him or it in a frame.</summary>
    public static Node View(BaseRewardModel reward, float size) => reward switch
    {
        ChestRewardModel chest => new Rig(Props.Chest(chest.Value.ChestType)).Sized(size * 1.1f)
            .Set(rig => rig.Play("idle", loop: true).TimeScale = 0.6f),
        not RandomHeroRewardModel when RewardLook.Of(reward) is { IsFramed: true } portrait => portrait.View(size * 0.8f),
        BannerRewardModel => Group(RewardLook.Of(reward)?.Strip(size * 1.1f).Turned(12)).Sized(size),
        _ => Kit.Image(PictureOf(reward), size),
    };

    public static Phrase NameOf(BaseRewardModel reward) => new(() => RewardLook.Of(reward)?.Name ?? "");

    public static Tone ToneOf(BaseRewardModel reward) => reward switch
    {
        GoldRewardModel => Palette.Sky,
        GemRewardModel => Palette.Turquoise,
        ChestRewardModel { Value.ChestType: ChestType.MegaBox } => Palette.Saffron,
        ChestRewardModel { Value.ChestType: ChestType.BigBox } or RewardTokenRewardModel => Palette.Of(Rarity.Epic),
        ChestRewardModel => Palette.Pistachio,
        RandomHeroRewardModel hero => Palette.Of((Rarity)hero.Value.HeroRarity),
        ItemPowerPointRewardModel { Value: var cards } => Palette.Of(RarityOf(cards)),
        HeroPowerPointRewardModel => Palette.Turquoise,
        _ => Palette.Of(Rarity.Mythic),
    };

    /// <summary>How far the hero or item that these cards are for has come. None for any other reward.</summary>
    public static UiItemManagerModel? ProgressOf(BaseRewardModel reward) => reward switch
    {
        HeroPowerPointRewardModel { Value: var cards } => UiItemManager.Instance.CheckItemState(cards.HeroId),
        ItemPowerPointRewardModel { Value: var cards } => UiItemManager.Instance.CheckItemState(cards.HeroId, cards.ItemId),
        _ => null,
    } is { IsUnlocked: true } state ? state : null;

    public static ProgressBar Bar(UiItemManagerModel progress) =>
        new ProgressBar(Palette.Sky, height: 44).Set(bar => progress.ShowOn(bar));

    /// <summary>The picture of one such card.</summary>
    public static Picture CardOf(BaseRewardModel cards) => (cards switch
    {
        ItemPowerPointRewardModel item => Pictures.shopCardTabData.GetItemPowerPointIcon(RarityOf(item.Value)),
        ChoosableItemPowerPointRewardModel any => Pictures.shopCardTabData.GetItemPowerPointIcon(any.rarity),
        _ => Pictures.shopCardTabData.heroPowerPointIcon,
    }).itemIcon;

    private static Rarity RarityOf(ItemPowerPointValueModel cards) =>
        Data.Instance.SCaches.FindHero(cards.HeroId)?.items.GetValueOrDefault(cards.ItemId)?.Rarity ?? Rarity.Common;
}
