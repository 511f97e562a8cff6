namespace Roriv.Game.Session.Models;

/// <summary>A row of a rarity's level table.</summary>
public struct HeroLevel
{
    public int level;
    public int goldRequired;
    public int cardRequired;
    public float levelupAmount1;
    public float levelupAmount2;

    /// <summary>The power points of all levels up to and including this one.</summary>
    public int cardUsed;

    /// <summary>The power points of the whole table.</summary>
    public int cardNeededToFull;
}

/// <summary>What the answers to both upgrades carry: the new totals and all items of the hero.</summary>
public abstract class UpgradeAnswer
{
    public string Status = "";
    public int HeroId;
    public int Gem;
    public int Gold;
    public int? Cash;
    public Dictionary<string, PlayerHeroItem> Items = [];
}

/// <summary>The answer to upgrading a hero.</summary>
public sealed class UpgradeHeroModel : UpgradeAnswer
{
    public int Cards;
    public int HeroLevel;
}

/// <summary>The answer to upgrading an item.</summary>
public sealed class UpgradeHeroItemModel : UpgradeAnswer
{
    public string ItemId = "";
    public int ItemLevel;
}

/// <summary>What an item's card offers.</summary>
public enum ItemState
{
    None,
    HeroLocked,
    ItemLocked,
    LevelUp,
    MaxLevel,
}

/// <summary>The state of an item, worked out from its level table.</summary>
public sealed record UiItemManagerModel(
    ItemState state,
    int cards,
    int level,
    HeroLevel itemLevelUpData,
    HeroLevel itemCurrentLevelData);
