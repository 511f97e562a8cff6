namespace Roriv.Engine.Device;

/// <summary>What the operating system does for the game. The game reaches it through <see cref="Machine"/>.</summary>
public interface IDevice
{
    string DataFolder { get; }

    /// <summary>For files that can be made or fetched again.</summary>
    string CacheFolder { get; }

    DeviceInfo Info { get; }

    string Clipboard { get; set; }

    /// <summary>Hands an address, already found harmless, to the browser or the mail program.</summary>
    void Open(Uri url);

    /// <summary>Makes a minimised window stand out, with a message where the system can show one.</summary>
    /// <param name="quietly">Only the message is shown.</param>
    void RequestAttention(string message, bool quietly);
}

/// <summary>What a support request says about the machine. Sizes are in megabytes, 0 when unknown.</summary>
public sealed record DeviceInfo(
    string Model, string OperatingSystem, string Processor, int MemorySize, string GraphicsVersion, int GraphicsMemorySize);
