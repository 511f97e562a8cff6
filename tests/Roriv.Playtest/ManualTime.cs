namespace Roriv.Playtesting;

/// <summary>The clock of client, server and wires. It moves only when it is told to.</summary>
public sealed class ManualTime(DateTimeOffset now, TimeZoneInfo? zone = null) : TimeProvider
{
    private TimeSpan uptime;

    public override TimeZoneInfo LocalTimeZone => zone ?? TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => now;

    public override long GetTimestamp() => uptime.Ticks;

    public void Advance(TimeSpan span) => (now, uptime) = (now + span, uptime + span);

    /// <summary>The computer's clock is set, and no time passes.</summary>
    public void Set(TimeSpan ahead) => now += ahead;
}
