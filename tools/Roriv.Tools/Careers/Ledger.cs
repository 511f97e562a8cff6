using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <summary>Writes down where a player's gold and gems come from and go to, and when he got something new.</summary>
internal sealed class Ledger(Func<Player> read)
{
    private readonly HashSet<string> seen = [];
    private int earned;

    /// <summary>Every source and sink, with its gold and gems since the career began.</summary>
    public SortedDictionary<string, (int Gold, int Gems)> Total { get; } = [];

    public List<(int Day, string What)> News { get; } = [];

    /// <summary>Today, from 0.</summary>
    public int Day { get; set; }

    /// <summary>Counts what an action brings or costs under one name.</summary>
    public void Book(string name, Action act)
    {
        var before = read();
        act();
        var after = read();
        var (gold, gems) = (after.Gold - before.Gold, after.Gems - before.Gems);
        earned += Math.Max(0, gold);
        Total[name] = (Total.GetValueOrDefault(name).Gold + gold, Total.GetValueOrDefault(name).Gems + gems);
        LookForNews(after);
    }

    /// <summary>The gold that came in since this was last asked.</summary>
    public int TakeEarnedGold()
    {
        var gold = earned;
        earned = 0;
        return gold;
    }

    private void LookForNews(Player player)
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
        for (var tier = 1; tier <= player.Pass.Tier; tier++)
            Note($"tier {tier} of pass {player.Pass.Season}");
    }

    private void Note(string what)
    {
        if (seen.Add(what))
            News.Add((Day, what));
    }
}
