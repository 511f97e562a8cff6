using Roriv.Game.Heroes;
using Roriv.Game.Shop.Items;

namespace Roriv.Game.Shop.Cards;

/// <summary>The packs of one kind of cards, or why nobody can take any.</summary>
/// <param name="cardRarity">Of the items that they are for; none for heroes' cards.</param>
/// <param name="buyCardData">The hero or item that an upgrade pop-up wants them for. Without it the player chooses.</param>
public sealed class CardContentShopItem(Rarity? cardRarity, BuyCardPopUpData? buyCardData = null) : BaseShopItem
{
    private Tone Tone => cardRarity is { } rarity ? Palette.Of(rarity) : Palette.Turquoise;

    /// <summary>"Card", or such as "RareItemCard", as it stands in the keys of the texts.</summary>
    private string Kind => cardRarity is null ? "Card" : $"{cardRarity}ItemCard";

    private List<CardPack> Packs => (cardRarity, Data.Instance.SShop.Shop) switch
    {
        (null, var shop) => shop.ChoosablePowerPointPacks,
        (Rarity.Common, var shop) => shop.ChoosableItemPowerPointCommonPacks,
        (Rarity.Rare, var shop) => shop.ChoosableItemPowerPointRarePacks,
        (Rarity.Epic, var shop) => shop.ChoosableItemPowerPointEpicPacks,
        _ => [],
    };

    /// <summary>Where each hero, or each item of this rarity, stands; also those that the player has yet to get.</summary>
    private IEnumerable<UiItemManagerModel> Takers =>
        from hero in Data.Instance.SCaches.herodata
        where OwnedHeroes.Find(hero.id) is not null || hero is { comingSoon: false, isHidden: false }
        from key in cardRarity is null
            ? [UiItemManager.HeroLevelKey]
            : hero.items.Keys.Where(key => hero.items[key].Rarity == cardRarity)
        select UiItemManager.Instance.CheckItemState(hero.id, key)!;

    private bool completelyFull => Takers.All(taker => taker is { IsUnlocked: true, CanTakeMoreCards: false });

    public bool CardAvailable() => Takers.Any(taker => taker.CanTakeMoreCards);

    protected override Node BuildView()
    {
        var pictures = VisualDataMenu.Instance.ShopData.shopCardTabData;
        var pack = cardRarity is { } rarity ? pictures.GetItemPowerPointIcon(rarity) : pictures.heroPowerPointIcon;
        var title = Kit.Title(ShopLook.ShopText($"ChoosableHero{Kind}Title"), 36).FillWidth();
        var niche = ShopLook.TallNiche(Tone, Kit.Image(pack.contentIcon, 270));
        var offers = CardAvailable() ? Offers() : Locked(niche);

        // A pop-up has more room sideways than down.
        return buyCardData is null
            ? ShopLook.Card(Tone, ShopLook.TallCard, title.Tall(76), niche, offers.Fill()).Named($"{Kind}s")
            : Row(gap: 36, niche, Column(gap: 16, title.Tall(56), offers.Sized(440, 330)).Wide(440));
    }

    private Node Offers() => Column(gap: 12,
        Packs.Where(pack => pack.Reward is CountRewardModel).Select(pack => new CardShopItem(pack, buyCardData)));

    private Node Locked(Node niche)
    {
        (niche.Grey, niche.Alpha) = (0.8f, 0.6f);
        var isFull = completelyFull && buyCardData is null;
        var key = !isFull ? $"LockHero{Kind}Message"
            : cardRarity is null ? "CompletlyFullHeroCardMessage"
            : $"CompletlyFull{Kind}Message";
        return Column(gap: 12, Kit.Icon(isFull ? "check" : "lock", 72), Kit.Paragraph(ShopLook.ShopText(key), 26).FillWidth())
            .Padded(16).With(Kit.Well()).Named("Locked");
    }
}
