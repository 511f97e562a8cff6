using Roriv.Game.Services;
using Roriv.Server;

namespace Roriv.Playtesting;

/// <summary>How a <see cref="Playtest"/> begins.</summary>
public sealed record Setup
{
    /// <summary>As the option --language. None leaves it to the saved choice and the build's default.</summary>
    public Locale? Language { get; init; } = Locale.English;

    /// <summary>In pixels.</summary>
    public Vector2 ScreenSize { get; init; } = new(1280, 720);

    /// <summary>All chance in client, server and wires comes from it.</summary>
    public int Seed { get; init; } = 1;

    public StartAs StartAs { get; init; }

    /// <summary>A game begins quiet: no offer, event or tutorial comes up unless it is asked for here.</summary>
    public Happenings Happenings { get; init; }

    public DateTimeOffset Now { get; init; } = new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero);

    /// <summary>The device's time zone; left out, UTC.</summary>
    public TimeZoneInfo? Zone { get; init; }

    /// <summary>A data folder for the server. Without one, its database begins empty and lives in memory.</summary>
    public string? ServerData { get; init; }

    /// <summary>Changes the build's settings before each start of the client.</summary>
    public Action<BuildSettings>? Settings { get; init; }

    /// <summary>Is handed the game at each start of the client, before its first frame.</summary>
    public Action<Playtest>? Starting { get; init; }
}
