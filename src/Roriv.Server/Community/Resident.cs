using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;

namespace Roriv.Server.Community;

/// <summary>The battles of one week.</summary>
internal readonly record struct WeekRecord(int Wins, int Draws, int Losses)
{
    public int Score => (3 * Wins) + Draws;
}

/// <summary>A lasting bot. All about it follows from its number and the clock, so nothing of it is stored.</summary>
/// <param name="Number">Counts from 1.</param>
/// <param name="Account">Made up, and outside every transaction: a change would neither be stored nor rolled back.</param>
internal sealed record Resident(int Number, Player Account)
{
    /// <summary>The client knows a bot by this beginning of its id.</summary>
    public const string IdPrefix = "AI#";

    private static readonly TimeSpan Round = TimeSpan.FromMinutes(7), BattleLength = TimeSpan.FromMinutes(2);

    public string Id => Account.Id;

    public static bool IsId(string id) => id.StartsWith(IdPrefix, StringComparison.Ordinal);

    /// <summary>What it has fought in the week of this moment, up to this moment.</summary>
    public WeekRecord WeekAt(DateTimeOffset time)
    {
        var week = Cycle.Week(time);
        var dice = new Random((week.Number * 7919) + (Number * Number * 31));
        double battles = dice.Next(8, 90) * (1 - ((week.EndsAt - time) / Cycle.WeekLength));
        double wins = 0.35 + (0.3 * dice.NextDouble()), draws = 0.1 * dice.NextDouble();
        return new WeekRecord((int)(battles * wins), (int)(battles * draws), (int)(battles * (1 - wins - draws)));
    }

    /// <summary>Where its habits put it: it plays for half of every one to six hours, with a battle now and then.</summary>
    public Presence HabitAt(DateTimeOffset now)
    {
        var period = TimeSpan.FromMinutes(60 + (Number * 53 % 300));
        var ownTime = now + TimeSpan.FromSeconds(Number * 1009);
        var sinceArrival = period - (Cycle.At(ownTime, period).EndsAt - ownTime);
        if (sinceArrival >= period / 2)
            return new Presence(Whereabouts.Offline, now - (sinceArrival - (period / 2)));

        bool fights = Cycle.At(ownTime, Round).EndsAt - ownTime <= BattleLength;
        return new Presence(fights ? Whereabouts.Battle : Whereabouts.Menu, now);
    }
}
