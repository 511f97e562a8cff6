using System.Text.Json.Nodes;
using Roriv.Server.Accounts;
using Roriv.Server.Rewards;

namespace Roriv.Server.Profiles;

internal sealed record AchievementLevel(int MaxValue, Reward Reward);

/// <summary>One of a player's counters, with the values at which it earns a medal. Levels count from 1.</summary>
internal sealed record Achievement(string Id, AchievementLevel[] Levels)
{
    private const string HeroWin = "HeroWin_";

    /// <summary>Reads the catalogue, which is kept in the form in which it is sent.</summary>
    public static Dictionary<string, Achievement> In(JsonObject catalogue) => catalogue.ToDictionary(
        entry => entry.Key, entry => new Achievement(entry.Key, [.. entry.Value!["Levels"]!.AsArray().Select(ReadLevel!)]));

    public int ValueOf(Player player) => Id switch
    {
        "Win" => player.Record.Wins,
        "Kill" => player.Record.Kills,
        "MVP" => player.Record.Mvps,
        "Trophy" => Math.Max(player.Road.Highest, player.Trophies),
        _ => player.Record.WinsByHero.GetValueOrDefault(int.Parse(Id[HeroWin.Length..])),
    };

    public int LevelReachedBy(Player player) => Levels.Count(level => level.MaxValue <= ValueOf(player));

    public IEnumerable<int> UnclaimedBy(Player player) =>
        Enumerable.Range(1, LevelReachedBy(player)).Skip(player.Profile.LevelOf(Id));

    private static AchievementLevel ReadLevel(JsonNode level) => new((int)level["MaxValue"]!, ReadReward(level["Reward"]!));

    private static Reward ReadReward(JsonNode reward) =>
        new(Enum.Parse<RewardType>((string)reward["Type"]!)) { Count = (int)reward["Value"]!["Count"]! };
}
