namespace Roriv.Server.Heroes;

/// <summary>Something that is levelled up with cards and gold: a hero, or one of his items.</summary>
public class Upgradable
{
    public int Level { get; set; } = 1;
    public int Cards { get; set; }

    /// <summary>More cards would still help towards the top level.</summary>
    internal bool NeedsCards(LevelRow[] table) => Cards < table.Skip(Level).Sum(row => row.CardRequired);
}

/// <summary>A hero that a player owns, in the form in which the login answer carries it.</summary>
public sealed class OwnedHero : Upgradable
{
    /// <summary>Each of these levels brings the item that has the level as its key.</summary>
    private static readonly int[] ItemLevels = [4, 7, 11];

    public int SelectedSkin { get; set; }
    public int Trophies { get; set; }
    public Dictionary<string, Upgradable> Items { get; init; } = new() { ["MainWeapon"] = new(), ["UltimateWeapon"] = new() };

    public static OwnedHero At(int level)
    {
        var hero = new OwnedHero { Level = level };
        hero.AddDueItems();
        return hero;
    }

    internal void AddDueItems()
    {
        foreach (int level in ItemLevels.Where(level => level <= Level))
            Items.TryAdd(level.ToString(), new Upgradable());
    }
}
