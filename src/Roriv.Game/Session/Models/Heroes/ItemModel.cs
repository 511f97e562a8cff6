namespace Roriv.Game.Session.Models;

/// <summary>An item of a hero.</summary>
public sealed class ItemModel
{
    /// <summary>The keys of a hero's items in display order. A number is the hero level at which that item opens.</summary>
    public static readonly IReadOnlyList<string> Keys = ["MainWeapon", "UltimateWeapon", "4", "7", "11"];

    /// <summary>The place of the item's key in <see cref="Keys"/>, from 1; 0 for any other key.</summary>
    public int id;
    public LocalizeName Name = new();
    public LocalizeName Description = new();
    public bool IsActive;
    public Rarity Rarity;
    public List<ItemProperty> Properties = [];
}

/// <summary>A property that an item improves. The first value is its base value.</summary>
public sealed record ItemProperty(
    ItemPropertyType type,
    List<float> values,
    bool canLevelUp,
    LevelUpAmountType levelUpAmountSource)
{
    public ItemProperty() : this(ItemPropertyType.None, [], false, LevelUpAmountType.Amount1) { }
}

/// <summary>Which of the two multipliers of a <see cref="HeroLevel"/> a property grows by.</summary>
public enum LevelUpAmountType
{
    Amount1,
    Amount2,
}
