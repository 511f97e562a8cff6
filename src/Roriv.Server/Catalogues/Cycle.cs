namespace Roriv.Server.Catalogues;

/// <summary>One turn of something that starts anew at fixed intervals: a day, a season, a mode's time on offer.</summary>
internal readonly record struct Cycle(int Number, DateTimeOffset EndsAt)
{
    public static readonly TimeSpan WeekLength = TimeSpan.FromDays(7);

    private static readonly DateTimeOffset Epoch = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static Cycle Day(DateTimeOffset now) => At(now, TimeSpan.FromDays(1));

    public static Cycle Week(DateTimeOffset now) => At(now, WeekLength);

    /// <summary>The trophy road and the battle pass share their seasons.</summary>
    public static Cycle Season(DateTimeOffset now) => At(now, TimeSpan.FromDays(28));

    public static Cycle At(DateTimeOffset now, TimeSpan length)
    {
        long number = (long)Math.Floor((decimal)(now - Epoch).Ticks / length.Ticks);
        return new Cycle((int)number, Epoch.AddTicks((number + 1) * length.Ticks));
    }
}
