namespace Roriv.Game.Messages;

/// <summary>Times come as their distance from now: in seconds, or as "days-hours:minutes:seconds".</summary>
public static class TimeFormats
{
    /// <summary>A thousand years in seconds. A server may say "for ever" with a number that no date can hold.</summary>
    private const long Forever = 1000L * 365 * 24 * 60 * 60;

    public static DateTime SecondsFromNow(this Json seconds) => seconds.ReceivedAt + Span(seconds.Long);

    public static DateTime SecondsAgo(this Json seconds) => seconds.ReceivedAt - Span(seconds.Long);

    /// <summary>A date beyond all calendars becomes the nearest that can be reckoned with.</summary>
    public static DateTime DateOfTicks(this Json ticks) => new(
        Math.Clamp(ticks.Long, (ticks.ReceivedAt - Span(Forever)).Ticks, (ticks.ReceivedAt + Span(Forever)).Ticks));

    public static DateTime FromNow(this Json duration) => duration.ReceivedAt + GetTimeSpan(duration.Text);

    public static DateTime Ago(this Json duration) => duration.ReceivedAt - GetTimeSpan(duration.Text);

    /// <summary>The zero date for a duration that is left out or empty.</summary>
    public static DateTime FromNowIfSet(this Json? duration) => duration is { Text: not "" } ? duration.FromNow() : default;

    /// <summary>A leading minus negates the whole duration. An unreadable one is logged and counts as zero.</summary>
    public static TimeSpan GetTimeSpan(string text)
    {
        var isNegative = text.StartsWith('-');
        var span = (isNegative ? text[1..] : text).Split('-') is [var days, var clock, ..] ? Read(days, clock) : null;
        return (isNegative ? -span : span) ?? Unreadable(nameof(GetTimeSpan), text);
    }

    public static TimeSpan GetTimeSpanWithOutDays(string text) =>
        Read("0", text) ?? Unreadable(nameof(GetTimeSpanWithOutDays), text);

    private static TimeSpan? Read(string d, string clock) =>
        clock.Split(':') is [var h, var m, var s, ..]
        && int.TryParse(d, out var days) && int.TryParse(h, out var hours)
        && int.TryParse(m, out var minutes) && int.TryParse(s, out var seconds)
            ? Span(((days * 24L + hours) * 60 + minutes) * 60 + seconds)
            : null;

    private static TimeSpan Span(long seconds) => TimeSpan.FromSeconds(Math.Clamp(seconds, -Forever, Forever));

    private static TimeSpan Unreadable(string reader, string text)
    {
        Logger.LogError($"SocketIoController - {reader} : \"{text}\" is no duration");
        return TimeSpan.Zero;
    }
}
