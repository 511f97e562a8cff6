namespace Roriv.Game.Messages;

/// <summary>Times come as their distance from now: in seconds, or as "days-hours:minutes:seconds".</summary>
public static class TimeFormats
{
    public static DateTime SecondsFromNow(this Json seconds) => seconds.ReceivedAt.AddSeconds(seconds.Long);

    public static DateTime SecondsAgo(this Json seconds) => seconds.ReceivedAt.AddSeconds(-seconds.Long);

    public static DateTime FromNow(this Json duration) => duration.ReceivedAt + GetTimeSpan(duration.Text);

    public static DateTime Ago(this Json duration) => duration.ReceivedAt - GetTimeSpan(duration.Text);

    /// <summary>The zero date for a duration that is left out or empty.</summary>
    public static DateTime FromNowIfSet(this Json? duration) => duration is { Text: not "" } ? duration.FromNow() : default;

    /// <summary>A leading minus negates the whole duration. An unreadable one is logged and counts as zero.</summary>
    public static TimeSpan GetTimeSpan(string text)
    {
        var isNegative = text.StartsWith('-');
        if ((isNegative ? text[1..] : text).Split('-') is [var dayText, var clockText, ..]
            && int.TryParse(dayText, out var days)
            && ReadClock(clockText) is { } clock)
        {
            var span = TimeSpan.FromDays(days) + clock;
            return isNegative ? -span : span;
        }

        return Unreadable(nameof(GetTimeSpan), text);
    }

    public static TimeSpan GetTimeSpanWithOutDays(string text) =>
        ReadClock(text) ?? Unreadable(nameof(GetTimeSpanWithOutDays), text);

    private static TimeSpan? ReadClock(string text) =>
        text.Split(':') is [var h, var m, var s, ..]
        && int.TryParse(h, out var hours) && int.TryParse(m, out var minutes) && int.TryParse(s, out var seconds)
            ? new TimeSpan(hours, minutes, seconds)
            : null;

    private static TimeSpan Unreadable(string reader, string text)
    {
        Logger.LogError($"SocketIoController - {reader} : \"{text}\" is no duration");
        return TimeSpan.Zero;
    }
}
