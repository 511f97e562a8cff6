namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>The medals and texts of the achievements.</summary>
public sealed class AchievementsData
{
    private const string HeroWin = "HeroWin";

    public List<AchievementVisualDataModel> achievements = MedalView.Catalogue();

    public string? GetTitle(string? Id) => TextOf("AchievementTitle", Id);

    public string? GetDescrition(string? Id) => TextOf("AchievementDescription", Id);

    /// <summary>Builds an achievement's medal of that level under a node; nothing for an id without a medal.</summary>
    public Node? CloneMedal(string achievementId, int level, Node target) =>
        Find(achievementId) is { } entry ? target.Add(entry.medalViewPrefab(level)).Node : null;

    private AchievementVisualDataModel? Find(string? id) => achievements.Find(entry => entry.id == id);

    private string? TextOf(string table, string? id) => Find(id) switch
    {
        { type: AchievementType.General } entry => Strings.Find(table, entry.id),
        { type: AchievementType.Fighters } entry when HeroOf(entry.id) is { } hero =>
            Strings.Find(table, HeroWin)?.Replace("{heroName}", hero.name.Text),
        _ => null,
    };

    private static Hero? HeroOf(string id) =>
        int.TryParse(id.Replace($"{HeroWin}_", ""), out var heroId) ? Data.Instance.SCaches.FindHero(heroId) : null;
}

/// <summary>Whether an achievement is a general one or counts the wins with one hero.</summary>
public enum AchievementType
{
    General,
    Fighters,
}

/// <summary>An achievement's kind, and what builds its medal for a level.</summary>
public sealed record AchievementVisualDataModel(string id, AchievementType type, Func<int, IElement> medalViewPrefab);
