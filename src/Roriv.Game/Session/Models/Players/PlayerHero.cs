namespace Roriv.Game.Session.Models;

/// <summary>A hero that the player owns.</summary>
public sealed class PlayerHero
{
    public int heroid;
    public int cards;
    public int level;
    public int selectedSkin;
    public Dictionary<string, PlayerHeroItem> Items = [];
}

/// <summary>An owned item of a hero, with the power points held towards its next level.</summary>
public sealed class PlayerHeroItem(int level, int cards)
{
    public int Level = level;
    public int Cards = cards;

    public PlayerHeroItem() : this(1, 0) { }
}

/// <summary>The skins that the player owns of one hero.</summary>
public sealed class PlayerSkin
{
    public int heroId;
    public List<int> skins = [];
}
