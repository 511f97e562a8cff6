namespace Roriv.Game.Session.Catalogues;

/// <summary>The looks and settings of the lobby's features. Each feature adds its own section.</summary>
public sealed partial class VisualDataMenu : Singleton<VisualDataMenu>
{
    public readonly BattlePassData BattlePassData = new();
    public readonly HeroesData HeroesData = new();
    public readonly HeroItemsData HeroItemsData = new();
    public readonly WeatherData WeatherData = new();
    public readonly SprayIcons SprayIcons = new() { icons = Art.SprayIcons() };
    public readonly EmojiIcons EmojiIcons = new() { icons = EmojiAsset.Icons() };
    public readonly AchievementsData achievements = new();
    public readonly LobbyVisualData lobbyVisualData = new();
    public readonly ClanIconData ClanIconData = new();
    public readonly ClanBannerData ClanBannerData = new();
}

/// <summary>The looks and settings of the battle's features. Each feature adds its own section.</summary>
public sealed partial class VisualDataBattle : Singleton<VisualDataBattle>
{
    public readonly SprayIcons SprayIcons = new() { icons = Art.SprayIcons() };
    public readonly EmojiIcons EmojiIcons = new() { icons = EmojiAsset.Icons() };
    public Color defaultAimColor = Color.Hex(0xFFF3DC).WithAlpha(0.5f);
    public Color autoAimColor = Color.Hex(0x5FE3D6).WithAlpha(0.5f);
}

/// <summary>The settings of the battle pass's pages.</summary>
public sealed partial class BattlePassData
{
    /// <summary>The first season that has a story.</summary>
    public int FirstStoryBattlePassId = 27;

    public bool IsStoryFeatureReleased => Data.Instance.SBattlePass.BattlePass.CurrentBattlePass.Id >= FirstStoryBattlePassId;
}

/// <summary>The weather that the lobby can have.</summary>
public sealed class WeatherData
{
    /// <summary>Whether the weather has been decided since the game started.</summary>
    public bool receiveData;
    public float weatherPercent = 30;
    public List<Seasons> seasons = Lobby.Ambience.WeatherKinds.All();
}

/// <summary>The kinds of weather in one season.</summary>
public sealed record Seasons(SeasonType seasonType, List<SeasonData> seasonData);

/// <summary>A kind of weather.</summary>
public sealed record SeasonData(int index, Func<IElement> seasonObject);
