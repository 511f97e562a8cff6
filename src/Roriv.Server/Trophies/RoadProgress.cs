namespace Roriv.Server.Trophies;

/// <summary>How far a player has come on the trophy road.</summary>
public sealed class RoadProgress
{
    public int Highest { get; set; }
    public int SeasonHighest { get; set; }
    public DateTimeOffset? SeasonEndsAt { get; set; }
    public HashSet<int> Claimed { get; init; } = [];

    /// <summary>The trophies that heroes had before the last season's end took some, by hero.</summary>
    public Dictionary<int, int> BeforeReset { get; set; } = [];

    public bool ResetIsUnpaid { get; set; }

    internal void Reach(int trophies)
    {
        Highest = Math.Max(Highest, trophies);
        SeasonHighest = Math.Max(SeasonHighest, trophies);
    }
}
