using Roriv.Engine.Net;

namespace Roriv.Engine.Device;

/// <summary>
/// The machine that the running game sees. The program provides the real one; by default all of it is in memory.
/// </summary>
public sealed class Machine
{
    private readonly IDevice device;
    private readonly INetwork network;
    private readonly PreferenceStore mainPreferences;
    private PreferenceStore preferences;

    public Machine()
        : this(new MemoryDevice(Path.Combine(Path.GetTempPath(), $"roriv-{Guid.NewGuid():N}")), new MemoryNetwork(), new())
    {
    }

    public Machine(IDevice device, INetwork network, PreferenceStore preferences)
    {
        this.device = device;
        this.network = network;
        this.preferences = mainPreferences = preferences;
    }

    /// <summary>Those of the server that the game is on.</summary>
    public static PreferenceStore Preferences
    {
        get => Current.preferences;
        set
        {
            Preferences.Save();
            Current.preferences = value;
        }
    }

    /// <summary>Those of the server that the program was started for.</summary>
    public static PreferenceStore MainPreferences => Current.mainPreferences;

    public static INetwork Network => Current.network;

    public static bool IsOnline => Network.IsReachable;

    public static string DataFolder => Current.device.DataFolder;

    public static string CacheFolder => Current.device.CacheFolder;

    public static DeviceInfo Info => Current.device.Info;

    public static string Clipboard
    {
        get => Current.device.Clipboard;
        set => Current.device.Clipboard = value;
    }

    private static Machine Current => Runtime.Local<Machine>();

    /// <summary>Opens a web or mail address. Anything else could start a program, so it is refused with false.</summary>
    public static bool OpenUrl(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url) || url.Scheme is not ("http" or "https" or "mailto"))
            return false;
        Current.device.Open(url);
        return true;
    }

    public static void RequestAttention(string message, bool quietly) => Current.device.RequestAttention(message, quietly);
}
