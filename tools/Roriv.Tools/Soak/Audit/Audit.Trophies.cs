namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    /// <summary>Like the pass, a road whose season has ended is fetched only when it is next looked at.</summary>
    private static bool IsRoadRunning => Data.Instance.STrophyRoad.TrophyRoadData.CurrentSeasonEndDate > Clock.Now.AddSeconds(5);

    private static IEnumerable<string> TrophiesOnClient()
    {
        var road = Data.Instance.STrophyRoad.TrophyRoadData;
        return Trophies(road.Trophy, road.HighestTrophy, road.Heroes.Select(hero => (hero.HeroId, hero.Trophy)));
    }

    private static IEnumerable<string> TrophiesOnServer(Server.Accounts.Player player) =>
        Trophies(player.Trophies, player.Road.Highest, player.Heroes.Select(hero => (hero.Key, hero.Value.Trophies)));

    /// <summary>A hero won since the road was fetched is not listed on it, which stands for no trophies.</summary>
    private static IEnumerable<string> Trophies(int now, int highest, IEnumerable<(int Id, int Trophies)> heroes) => IsRoadRunning
        ? heroes.Where(hero => hero.Trophies != 0).Select(hero => $"{hero.Trophies} trophies of hero {hero.Id}")
            .Prepend($"{now} trophies, {highest} at best")
        : [];
}
