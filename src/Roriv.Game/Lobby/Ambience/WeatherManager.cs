/*
 * Picks the lobby's weather when it is created and adds it as a child node. OnCreated loads the
 * saved draw, or makes and saves a new one, then finds the kind by season and index in the
 * settings. OnFrame hides it while the shown theme has no sky.
 */
using System.Globalization;
using Roriv.Game.Cosmetics.Themes;

namespace Roriv.Game.Lobby.Ambience;

/// <summary>
/// The lobby's weather, which follows the seasons of the Persian calendar. It is drawn by lot and kept for a day.
/// </summary>
public sealed class WeatherManager : Component
{
    private const string SavedKey = "WeatherData";

    private Node? falling;

    private static WeatherData Settings => VisualDataMenu.Instance.WeatherData;

    protected override Node Build() => Group().Fill();

    protected override void OnCreated()
    {
        var weather = SaveManager.Load<Weather>(SavedKey);
        // A draw older than 24 hours is replaced only while receiveData is unset, so coming back
        // to the lobby in a running game keeps the weather.
        if (weather is null || (!Settings.receiveData && Clock.Now - weather.setTime > TimeSpan.FromHours(24)))
            SaveManager.Save(SavedKey, weather = Draw());

        Settings.receiveData = true;
        if (weather.state && KindsOf(weather.season).Find(kind => kind.index == weather.seasonIndex) is { } chosen)
            falling = Node.Add(chosen.seasonObject()).Node;
    }

    protected override void OnFrame() => falling?.SetActive(LobbyThemeController.Existing?.Shown is not { HasSky: false });

    private static List<SeasonData> KindsOf(SeasonType season) =>
        Settings.seasons.Find(entry => entry.seasonType == season)?.seasonData ?? [];

    private static Weather Draw()
    {
        // Month 3 gives 0 and month 4 gives 1, up to 3 for month 12; the cast relies on SeasonType
        // numbering the seasons in that order.
        var season = (SeasonType)((new PersianCalendar().GetMonth(Clock.Now) - 1) / 3);
        return new()
        {
            state = Settings.weatherPercent >= Chance.Range(0, 100),
            setTime = Clock.Now,
            season = season,
            seasonIndex = KindsOf(season) is [_, ..] kinds ? Chance.Pick(kinds).index : 0,
        };
    }
}
