using Roriv.Server.Requests;

namespace Roriv.Server.Community;

internal enum Whereabouts
{
    Offline,
    Menu,
    Battle,
}

/// <summary>Where a person or a resident is.</summary>
/// <param name="LastSeen">The present moment, unless he is offline.</param>
internal readonly record struct Presence(Whereabouts Where, DateTimeOffset LastSeen)
{
    /// <summary>As every "OnlineState" member carries it.</summary>
    public object ToWire(DateTimeOffset now) => Where == Whereabouts.Offline
        ? new { Status = "offline", LastSeen = Answer.Duration(now - LastSeen) }
        : new { Status = "online", Place = Where == Whereabouts.Menu ? "menu" : "battle" };
}
