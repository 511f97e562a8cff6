namespace Roriv.Game.Session;

/// <summary>The six levels that make a hero's power: his own and those of his items. What he lacks counts 0.</summary>
public sealed record HeroPowerLevels(
    int heroId, int heroLevel, int mainWpLevel, int ultimateWpLevel, int item1Level, int item2Level, int item3Level)
{
    /// <summary>Which of <see cref="All"/> can be raised now. Known only of the player's own heroes.</summary>
    public IReadOnlyList<bool> hasLevelup { get; init; } = [];

    /// <summary>The hero's first, then each at the place that is its item's id.</summary>
    public int[] All => [heroLevel, mainWpLevel, ultimateWpLevel, item1Level, item2Level, item3Level];

    /// <summary>From item levels by their keys, as the server sends them.</summary>
    public static HeroPowerLevels Of(int heroId, int heroLevel, IReadOnlyDictionary<string, int> itemLevels)
    {
        int Level(int place) => itemLevels.GetValueOrDefault(ItemModel.Keys[place]);
        return new(heroId, heroLevel, Level(0), Level(1), Level(2), Level(3), Level(4));
    }

    public static HeroPowerLevels Of(PlayerHero hero) =>
        Of(hero.heroid, hero.level, hero.Items.ToDictionary(item => item.Key, item => item.Value.Level));

    public int GetHeroPower() =>
        (heroLevel + mainWpLevel + ultimateWpLevel) * 10 + (item1Level + item2Level) * 12 + item3Level * 16;
}
