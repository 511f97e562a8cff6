namespace Roriv.Game.Progression.Trophies;

/// <summary>The measures and pictures of the trophy road. Heights count from the middle of the road's strip.</summary>
public sealed class TrophyRoadData
{
    public float moveToTargetDuration = 0.5f;
    public float roadStepLenght = 320;
    public float firstStepLenght = 200;
    public float lastStepLenght = 320;
    public float trophyItemPositionY = 82;
    public float arenaYPosition = 90;
    public float barYPosition = -160;
    public float resetTrophyIncreaseDuration = 1;
    public int resetTrophyMaxTrophy = 300;

    public List<ArenaDataClass> arenaData = [.. Enumerable.Range(0, Art.Arenas).Select(index => new ArenaDataClass(index))];

    /// <summary>Each kind of league has three, which are told apart by their signs.</summary>
    public List<LeagueType> leagueData =
    [
        .. Enumerable.Range(0, Art.Leagues).Select(kind => new LeagueType(
            () => Art.LeagueBadge(kind + 1), [.. Enumerable.Range(1, 3).Select(local => new League(3 * kind + local, local))])),
    ];

    public static TrophyRoadData Settings => VisualDataMenu.Instance.TrophyRoadData;

    /// <summary>Writes the reset's cap into a text that names it.</summary>
    public Phrase WithCap(Phrase text) => text.With("{trophy1}", resetTrophyMaxTrophy).With("{trophy2}", resetTrophyMaxTrophy);
}

/// <summary>The name and pictures of an arena.</summary>
public sealed record ArenaDataClass(int arenaIndex)
{
    public Phrase Name => Strings.Entry("TrophyRoad", $"Arena_{arenaIndex}");
    public Picture arenaBannerSprite => Picture.Load($"arenas/banner-{arenaIndex + 1}");
    public Picture arenaIconSprite => Picture.Load($"arenas/scene-{arenaIndex + 1}");
    public Picture arenaTrophyRoadButtonSprite => Art.ArenaBadge(arenaIndex + 1);
}

/// <summary>A kind of league, such as bronze.</summary>
public sealed record LeagueType(Func<Picture> leagueIcon, List<League> leaguesNumber);
