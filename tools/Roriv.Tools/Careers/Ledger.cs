using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <summary>Writes down where a player's gold and gems come from and go to, and when he got something new.</summary>
internal sealed class Ledger(Func<Player> read)
{
    private readonly Dictionary<string, (int Gold, int Gems)> today = [];
    private readonly HashSet<string> seen = [];

    /// <summary>Every source and sink, with its gold and gems since the career began.</summary>
    public SortedDictionary<string, (int Gold, int Gems)> Total { get; } = [];

    /// <summary>What was new to him, with the minutes that he had played by then.</summary>
    public List<(int Day, double Minute, string What)> News { get; } = [];

    public int Day { get; set; }
    public double Minutes { get; set; }

    /// <summary>Counts what an action brings or costs under one name.</summary>
    public void Book(string name, Action act)
    {
        var before = read();
        act();
        var after = read();
        var (gold, gems) = (after.Gold - before.Gold, after.Gems - before.Gems);
        today[name] = (today.GetValueOrDefault(name).Gold + gold, today.GetValueOrDefault(name).Gems + gems);
        Total[name] = (Total.GetValueOrDefault(name).Gold + gold, Total.GetValueOrDefault(name).Gems + gems);
        Look(after);
    }

    /// <summary>The gold and gems that came in today.</summary>
    public (int Gold, int Gems) TakeIncome()
    {
        var income = (today.Values.Sum(each => Math.Max(0, each.Gold)), today.Values.Sum(each => Math.Max(0, each.Gems)));
        today.Clear();
        return income;
    }

    private void Look(Player player)
    {
        foreach (var (heroId, hero) in player.Heroes)
        {
            Note($"hero {heroId}");
            for (var level = 2; level <= hero.Level; level++)
                Note($"hero {heroId} at level {level}");
        }

        foreach (var feature in player.Unlocked)
            Note($"{feature}");
        foreach (var milestone in player.Road.Claimed)
            Note($"road {milestone}");
        Note($"season {player.Pass.Season}: {player.Pass.Subscription} pass at tier {player.Pass.Tier}");
    }

    private void Note(string what)
    {
        if (seen.Add(what))
            News.Add((Day, Minutes, what));
    }
}
