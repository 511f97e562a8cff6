namespace Roriv.Game.Session.Models;

/// <summary>A hero of the catalogue.</summary>
public sealed class Hero
{
    public int id;
    public LocalizeName name = new();
    public LocalizeName description = new();
    public bool comingSoon;
    public bool isHidden;
    public DateTime releaseTime;
    public HeroRole role;
    public Rarity rarity;
    public float moveSpeed;
    public int health;
    public bool isHealer;
    public HeroWeapon defaultWeapon = new();
    public HeroWeapon ultimateWeapon = new();
    public PurchasePrice price = new();
    public HeroChestConfigModel chestConfig = new();
    public List<HeroSkinModel> skins = [];

    /// <summary>The items by their keys, in the order in which they are shown.</summary>
    public Dictionary<string, ItemModel> items = [];
}

/// <summary>What a hero is good for in a team.</summary>
public enum HeroRole
{
    Support,
    Attacker,
    Tank,
    Magic,
    Holy,
}

/// <summary>How rare a hero, an item or a skin is.</summary>
public enum Rarity
{
    All = -1,
    Common,
    Rare,
    Epic,
    Mythic,
    Legendary,
}

/// <summary>Whether, and from which arena on, a hero can come out of a chest.</summary>
public sealed class HeroChestConfigModel
{
    public bool isAvailable;
    public int minimumRequiredArena;
}

/// <summary>A skin of a hero.</summary>
public sealed class HeroSkinModel
{
    public int skinId;
    public LocalizeName name = new();
    public LocalizeName description = new();
    public Rarity rarity;
    public DateTime releaseDate;
    public DateTime availableDate;
    public SkinChangesModel changes = new();
}

/// <summary>What a skin changes against the hero's usual look.</summary>
public sealed class SkinChangesModel
{
    public bool visual;
    public bool vfx;
    public bool animations;
    public bool voices;
    public bool pet;
}
