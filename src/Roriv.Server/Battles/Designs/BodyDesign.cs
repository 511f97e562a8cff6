namespace Roriv.Server.Battles.Designs;

/// <summary>The fighting numbers of a hero, a pet or a hero's other form, at level 1.</summary>
public sealed record BodyDesign(int Health, float MoveSpeed, WeaponDesign DefaultWeapon)
{
    public int Id { get; init; }
    public WeaponDesign? UltimateWeapon { get; init; }

    /// <summary>The damage that the main weapon must deal to charge the ultimate.</summary>
    public int UltimateCost { get; init; }

    /// <summary>Every so many shots one is boosted; 0 for never.</summary>
    public int Combo { get; init; }

    public Dictionary<string, ItemDesign> Items { get; init; } = [];

    /// <summary>How a pet moves.</summary>
    public FollowTargetTypes Follows { get; init; }

    /// <summary>The seconds that a pet stays.</summary>
    public int Lifetime { get; init; }

    /// <summary>Its own weapons and those that its weapons and items bring along.</summary>
    public IEnumerable<WeaponDesign> Weapons => OwnWeapons.Concat(Effects.Select(effect => effect.Weapon).OfType<WeaponDesign>());

    /// <summary>Every effect that it can cause, however deeply nested.</summary>
    public IEnumerable<Effect> Effects => OwnWeapons.SelectMany(weapon => weapon.Effects)
        .Concat(Items.Values.SelectMany(item => item.Use?.Effects ?? []))
        .SelectMany(effect => effect.WithNested());

    private IEnumerable<WeaponDesign> OwnWeapons => UltimateWeapon is null ? [DefaultWeapon] : [DefaultWeapon, UltimateWeapon];
}

/// <summary>An item: a weapon's upgrades, a button when it has a use, and otherwise a lasting bonus of its properties.</summary>
public sealed record ItemDesign(int Rarity, ItemStat[] Properties, ItemUse? Use = null);

/// <summary>What an item's button does. An effect without numbers of its own takes them from the item's properties.</summary>
public sealed record ItemUse(int Cooldown, int Count, Effect[] Effects, ActiveItemTypes Needs = default, float NeedsValue = 0);

/// <summary>A number of an item, as the lobby shows it.</summary>
public sealed record ItemStat(ItemPropertyType Type, float[] Values, bool CanLevelup, int LevelupAmountSource);
