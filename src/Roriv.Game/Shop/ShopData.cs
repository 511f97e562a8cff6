namespace Roriv.Game.Shop;

public enum ShopPackType { Coin, Gem, HeroRarity, RewardToken }

/// <summary>The pictures of what the shop sells.</summary>
public sealed class ShopData
{
    public readonly ShopPackIcon shopPackIcons = new();
    public readonly ShopCardTabData shopCardTabData = new();
}

/// <summary>The ladders of pack pictures: the more there is, the larger the heap.</summary>
public sealed class ShopPackIcon
{
    /// <summary>Each rung holds the amounts above the one before, up to its own.</summary>
    private static readonly Dictionary<ShopPackType, (int Max, string Picture)[]> Ladders = new()
    {
        [ShopPackType.Coin] =
        [
            (100, "menu/heaps/gold-1"), (400, "menu/heaps/gold-2"), (1000, "menu/heaps/gold-3"), (2500, "menu/heaps/gold-4"),
            (int.MaxValue, "menu/heaps/gold-5"),
        ],
        [ShopPackType.Gem] =
        [
            (2, "menu/icons/gem"), (30, "menu/heaps/gems-1"), (100, "menu/heaps/gems-2"), (250, "menu/heaps/gems-3"),
            (500, "menu/heaps/gems-4"), (int.MaxValue, "menu/heaps/gems-5"),
        ],
        [ShopPackType.RewardToken] = [(100, "menu/heaps/tokens-1"), (int.MaxValue, "menu/heaps/tokens-2")],
        [ShopPackType.HeroRarity] =
        [
            (0, "menu/shop/hero-pack-common"), (1, "menu/shop/hero-pack-rare"), (2, "menu/shop/hero-pack-epic"),
            (3, "menu/shop/hero-pack-mythic"), (int.MaxValue, "menu/shop/hero-pack-legendary"),
        ],
    };

    /// <param name="amount">For a hero's pack, the number of his rarity.</param>
    public Picture GetIcon(ShopPackType type, int amount) =>
        Picture.Load(Ladders[type].First(rung => amount <= rung.Max).Picture);
}

/// <summary>The pictures of cards that are for a hero or an item of the player's choice.</summary>
public sealed class ShopCardTabData
{
    public CardTabPowerPointModel heroPowerPointIcon =>
        new(Picture.Load("menu/shop/card-pack-hero"), Kit.IconPicture("hero-card"));

    /// <summary>No item is rarer than epic.</summary>
    public CardTabPowerPointModel GetItemPowerPointIcon(Rarity rarity) => rarity switch
    {
        Rarity.Common => new(Picture.Load("menu/shop/card-pack-common"), Kit.IconPicture("item-card-common")),
        Rarity.Rare => new(Picture.Load("menu/shop/card-pack-rare"), Kit.IconPicture("item-card-rare")),
        _ => new(Picture.Load("menu/shop/card-pack-epic"), Kit.IconPicture("item-card-epic")),
    };
}

/// <summary>A pack of cards, and one of them.</summary>
public sealed record CardTabPowerPointModel(Picture contentIcon, Picture itemIcon);
