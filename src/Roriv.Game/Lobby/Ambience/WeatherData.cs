namespace Roriv.Game.Lobby.Ambience;

/// <summary>The weather that the lobby can have.</summary>
public sealed class WeatherData
{
    /// <summary>Whether the weather has been decided since the game started.</summary>
    public bool receiveData;
    public float weatherPercent = 30;
    public List<Seasons> seasons = WeatherKinds.All();
}

/// <summary>The kinds of weather in one season.</summary>
public sealed record Seasons(SeasonType seasonType, List<SeasonData> seasonData);

/// <summary>A kind of weather.</summary>
public sealed record SeasonData(int index, Func<IElement> seasonObject);
