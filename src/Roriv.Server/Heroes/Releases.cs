using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Server.Accounts;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Heroes;

/// <summary>What is announced to all, and how long after the database was made it comes.</summary>
internal sealed record ReleaseRules(TimeSpan Wait, Reward Hero, Reward Skin);

/// <summary>Keeps the announced hero and skin from everybody who doesn't own them yet, and counts down to their coming.</summary>
internal sealed class Releases(ReleaseRules rules, ServerSettings settings, DateTimeOffset madeAt)
{
    private readonly Reward[] announced = [rules.Hero, rules.Skin];

    /// <summary>A database is as old as its first player.</summary>
    public static DateTimeOffset BirthOf(Database database, DateTimeOffset now) =>
        database.Query<string>("SELECT json_extract(record, '$.JoinedAt') FROM players ORDER BY rowid LIMIT 1") is [var joined]
            ? DateTimeOffset.Parse(joined)
            : now;

    public void CatchUp(Player player, DateTimeOffset now) => player.Awaited = IsOver(now) ? [] : announced;

    /// <summary>The catalogue of heroes, with the countdowns that are running.</summary>
    public object Describe(JsonElement heroes, DateTimeOffset now)
    {
        if (IsOver(now))
            return heroes;

        var (catalogue, left) = (JsonObject.Create(heroes)!, madeAt + rules.Wait - now);
        var hero = catalogue[$"{rules.Hero.HeroId}"]!;
        (hero["IsComingSoon"], hero["ReleaseTime"]) = (true, Answer.Duration(left));
        catalogue[$"{rules.Skin.HeroId}"]!["Skins"]![$"{rules.Skin.SkinId}"]!["AvailableDate"] = Answer.Seconds(left);
        return catalogue;
    }

    private bool IsOver(DateTimeOffset now) => !settings.Happenings.HasFlag(Happenings.Releases) || now >= madeAt + rules.Wait;
}
