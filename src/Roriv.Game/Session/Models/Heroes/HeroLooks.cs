namespace Roriv.Game.Session.Models;

/// <summary>Which of a skin's two figures is wanted.</summary>
public enum HeroSection
{
    MenuHero = 1,
    BattleHero,
}

/// <summary>How the hero in a menu is lit.</summary>
public enum HeroState
{
    UnLock,
    Select,
    Lock,
    UpgradeStation,
    UpgradeEffect,
    UpgradeItemEffect,
}

/// <summary>Where an item's icon is shown.</summary>
public enum ItemPlace
{
    InMenu,
    InBattle,
}

/// <summary>The icons of a hero's items.</summary>
public sealed record HeroItemsModel(int heroId, string heroName, List<ItemDataModel> itemsData);

/// <summary>The icons of a hero's items for one place, in the items' order.</summary>
public sealed record ItemDataModel(ItemPlace place, List<Picture> icons);
