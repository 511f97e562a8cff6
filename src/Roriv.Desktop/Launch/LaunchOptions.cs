using System.Net;
using Roriv.Server;

namespace Roriv.Desktop.Launch;

/// <summary>What the command line says.</summary>
public sealed record LaunchOptions
{
    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Roriv");

    public Locale? Language { get; init; }

    /// <summary>Without one, the practice server runs inside the process.</summary>
    public DnsEndPoint? Server { get; init; }

    /// <summary>Without one, the window is sized to suit the display.</summary>
    public (int Width, int Height)? Size { get; init; }

    public string? Link { get; init; }

    public StartAs StartAs { get; init; }

    /// <summary>Only the heroes' animations are shown, and no server is started or asked.</summary>
    public bool HeroPreview { get; init; }

    /// <summary>No option sets it: it lets the benchmark keep offers and events from covering what it measures.</summary>
    public Happenings Happenings { get; init; } = Happenings.All;
}
