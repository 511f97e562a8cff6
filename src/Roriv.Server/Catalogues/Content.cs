using System.Collections.Concurrent;
using System.Text.Json;
using Roriv.Server.Accounts;
using Roriv.Server.Chests;
using Roriv.Server.Community;
using Roriv.Server.Heroes;
using Roriv.Server.Pass;
using Roriv.Server.PiggyBank;
using Roriv.Server.Rewards;
using Roriv.Server.Trophies;

namespace Roriv.Server.Catalogues;

/// <summary>The game's data, from the content folder. It never changes, so all servers of a process share it.</summary>
internal sealed partial class Content(string folder)
{
    private static readonly ConcurrentDictionary<string, Content> Loaded = new();

    public Dictionary<int, HeroEntry> Heroes { get; } = Read<Dictionary<int, HeroEntry>>(folder, "heroes");
    public ReleaseRules Releases { get; } = Read<ReleaseRules>(folder, "releases");
    public Dictionary<int, LevelRow[]> Levels { get; } = Read<Dictionary<int, LevelRow[]>>(folder, "levels");
    public AccountRules Accounts { get; } = Read<AccountRules>(folder, "accounts");
    public Prices Prices { get; } = Read<Prices>(folder, "prices");
    public TrophyRules Trophies { get; } = Read<TrophyRules>(folder, "trophy-road");
    public PassRules Pass { get; } = Read<PassRules>(folder, "battle-pass");
    public Story[] Stories { get; } = Read<Story[]>(folder, "stories");
    public QuestRules Quests { get; } = Read<QuestRules>(folder, "quests");
    public ChestRules Chests { get; } = Read<ChestRules>(folder, "chests");
    public MysteryBoxRules MysteryBox { get; } = Read<MysteryBoxRules>(folder, "mystery-box");
    public PiggyRules Piggy { get; } = Read<PiggyRules>(folder, "piggy-bank");
    public ResidentRules Residents { get; } = Read<ResidentRules>(folder, "residents");
    public NewsItem[] News { get; } = Read<NewsItem[]>(folder, "news");

    /// <summary>The catalogues that are kept in the form in which they are sent, by file name.</summary>
    public Dictionary<string, JsonElement> Verbatim { get; } = new[]
    {
        "heroes", "levels", "bullets", "emojis-and-sprays", "avatars", "banners", "achievements", "clans",
    }.ToDictionary(name => name, name => Read<JsonElement>(folder, name));

    /// <summary>Heroes level up by the table of the lowest rarity, whatever their own; items by their own.</summary>
    public LevelRow[] HeroLevels => Levels[0];

    public LevelRow[] ItemLevels(int heroId, string itemKey) => Levels[Heroes[heroId].Items[itemKey].Rarity];

    /// <summary>A hero as far as somebody with so many trophies has usually levelled him up.</summary>
    public OwnedHero TrainedHero(int heroId, int trophies) =>
        TrainedHero(heroId, Residents.HeroLevelAt(trophies), Residents.ItemLevelAt(trophies));

    public OwnedHero TrainedHero(int heroId, int level, int itemLevel)
    {
        var hero = OwnedHero.At(level);
        TrainItems(heroId, hero, itemLevel);
        return hero;
    }

    /// <summary>Gives his weapons and items this level, or their top level where that is lower.</summary>
    public void TrainItems(int heroId, OwnedHero hero, int level)
    {
        foreach (var (key, item) in hero.Items)
            item.Level = Math.Min(level, ItemLevels(heroId, key).Length);
    }

    public IEnumerable<Choice> ItemsNeedingCards(Player player) =>
        from hero in player.Heroes
        from item in hero.Value.Items
        where item.Value.NeedsCards(ItemLevels(hero.Key, item.Key))
        select new Choice(hero.Key, item.Key);

    /// <exception cref="StartFailure">A file is missing or malformed.</exception>
    public static Content In(string folder) => Loaded.GetOrAdd(folder, path => new Content(path));

    private static T Read<T>(string folder, string name)
    {
        string file = Path.Combine(folder, name + ".json");
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), Json.Files) ?? throw new JsonException("It is empty.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"Cannot read {file}: {error.Message}", error);
        }
    }
}
