using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Server.Accounts;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Heroes;

/// <summary>What is announced to all, and how long after the database's first player it comes.</summary>
internal sealed record ReleaseRules(TimeSpan Wait, Reward Hero, Reward Skin);

/// <summary>Keeps the announced hero and skin from everybody who doesn't own them yet, and counts down to their coming.</summary>
internal sealed class Releases(ReleaseRules rules, ServerSettings settings, Database database)
{
    private readonly Reward[] announced = [rules.Hero, rules.Skin];

    /// <summary>None while nobody has played, however long the server has run.</summary>
    private DateTimeOffset? firstJoinedAt;

    public void CatchUp(Player player, DateTimeOffset now) => player.Awaited = IsOver(now) ? [] : announced;

    /// <summary>The catalogue of heroes, with the countdowns that are running.</summary>
    public object Describe(JsonElement heroes, DateTimeOffset now)
    {
        if (IsOver(now))
            return heroes;

        var (catalogue, left) = (JsonObject.Create(heroes)!, ComesAt(now) - now);
        var hero = catalogue[$"{rules.Hero.HeroId}"]!;
        (hero["IsComingSoon"], hero["ReleaseTime"]) = (true, Answer.Duration(left));
        catalogue[$"{rules.Skin.HeroId}"]!["Skins"]![$"{rules.Skin.SkinId}"]!["AvailableDate"] = Answer.Seconds(left);
        return catalogue;
    }

    private bool IsOver(DateTimeOffset now) => !settings.Happenings.HasFlag(Happenings.Releases) || now >= ComesAt(now);

    private DateTimeOffset ComesAt(DateTimeOffset now) => ((firstJoinedAt ??= FindFirstJoining()) ?? now) + rules.Wait;

    private DateTimeOffset? FindFirstJoining() =>
        database.Query<string>("SELECT json_extract(record, '$.JoinedAt') FROM players ORDER BY rowid LIMIT 1") is [var joined]
            ? DateTimeOffset.Parse(joined)
            : null;
}
