using System.Text.Json;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Logs;

/// <summary>A player's last payouts, as they were paid.</summary>
internal static class RewardLog
{
    private static readonly Journal<Entry> Entries = new("reward_log", kept: 50);

    public static void Register(Router router, Database database)
    {
        Entries.Define(database);
        router.ForPlayer("GetRewardLogs", Describe);
    }

    /// <summary><see cref="Claims"/> does this for all that it pays. Never call it for a repeat.</summary>
    public static void Write(Request request, Reward paid, Origin origin) => Add(request, paid.ToWire(), origin);

    /// <summary>A pass is bought rather than given, so it is no <see cref="Reward"/>.</summary>
    public static void WritePass(Request request, int season, Origin origin) =>
        Add(request, new { Type = "BattlePass", Value = new { SeasonId = season } }, origin);

    private static void Add(Request request, object reward, Origin origin) => Entries.Add(
        request.Store, request.Player.Id, new Entry(request.Now, origin, JsonSerializer.SerializeToElement(reward, Json.Wire)));

    private static object Describe(Request request) => new
    {
        Result = Entries.Of(request.Store, request.Player.Id).Select(entry => new
        {
            entry.Origin.Place,
            Time = Answer.Duration(request.Now - entry.At),
            Price = new { entry.Origin.Currency, Value = $"{entry.Origin.Amount}" },
            entry.Reward,
        }).ToList(),
    };

    private sealed record Entry(DateTimeOffset At, Origin Origin, JsonElement Reward);
}
