/*
 * Answers from its own properties and lists each request to open an address or draw attention, for
 * a caller to read back; the folders are only named here, not created.
 */
namespace Roriv.Engine.Device;

/// <summary>A device without a window, which only remembers what was asked of it.</summary>
public sealed class MemoryDevice(string dataFolder) : IDevice
{
    public string DataFolder => dataFolder;

    public string CacheFolder => Path.Combine(dataFolder, "cache");

    public DeviceInfo Info { get; set; } = new("No window", "No system", "No processor", 4096, "Software", 0);

    public string Clipboard { get; set; } = "";

    public List<string> OpenedUrls { get; } = [];

    public List<(string Message, bool IsQuiet)> AttentionRequests { get; } = [];

    /// <summary>
    /// Keeps the address as it was written, not in Uri's normalised form.
    /// </summary>
    public void Open(Uri url) => OpenedUrls.Add(url.OriginalString);

    public void RequestAttention(string message, bool quietly) => AttentionRequests.Add((message, quietly));
}
