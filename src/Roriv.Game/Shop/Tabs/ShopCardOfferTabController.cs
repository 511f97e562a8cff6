using Roriv.Game.Shop.Cards;

namespace Roriv.Game.Shop.Tabs;

/// <summary>Packs of cards for a hero, or for a common, a rare or an epic item, of the player's choice.</summary>
public sealed class ShopCardOfferTabController : TabControllerBase
{
    private static readonly Rarity?[] Kinds = [null, Rarity.Common, Rarity.Rare, Rarity.Epic];

    private Node content = null!;

    /// <summary>Who can take cards changes without the catalogue, so the blocks are always stale.</summary>
    public override void ShowTab()
    {
        reset = true;
        base.ShowTab();
    }

    protected override void Init() => Restock(content, Kinds.Select(rarity => new CardContentShopItem(rarity)));

    protected override Node BuildView() => Group(Shelf(content = Grid(columns: 4, ShopLook.Gap)));
}
