using Roriv.Engine.Device;
using Roriv.Engine.Net;
using SkiaSharp;

namespace Roriv.Game.Services.Pictures;

/// <summary>An entry of the picture cache's index.</summary>
public sealed class DownloadedImage
{
    public string Url = "";
    public string FileName = "";
    public DateTime ExpireDate;
}

/// <summary>Fetches the pictures that the server names by URL once, and keeps them as PNG files in the data folder.</summary>
public sealed class ImageDownloadManager : MonoSingleton<ImageDownloadManager>
{
    private const long MaxBytes = 8 * 1024 * 1024;
    private const int DaysKept = 60;

    private List<DownloadedImage> downloadedDictionary = [];
    private long busyFrame;

    /// <summary>Whether the index has been read.</summary>
    public bool Initialized { get; private set; }

    private static string IndexFile => Path.Combine(Machine.DataFolder, "downlaod.dat");

    /// <summary>Calls back once: at once for a cached picture, and with nothing when there is no picture to be had.</summary>
    public void DownloadImage(string url, Action<Picture?> callback)
    {
        url = Unquoted(url);
        if (ReadCached(url) is { } cached)
            callback(Picture.FromImage(cached));
        else
            StartRoutine(Download(url, callback));
    }

    public bool FileExists(string url) => File.Exists(EntryOf(Unquoted(url))?.FileName);

    protected override void OnCreateSingleton()
    {
        TryFiles("read the index", () =>
        {
            if (File.Exists(IndexFile))
                downloadedDictionary = SaveManager.Deserialize<List<DownloadedImage>>(File.ReadAllText(IndexFile)) ?? [];
        });

        // Replaced files are deleted, and a data folder that was copied still names the files of the original.
        downloadedDictionary.RemoveAll(entry => Path.GetDirectoryName(entry.FileName) != Path.GetDirectoryName(IndexFile));
        Initialized = true;
    }

    private static string Unquoted(string url) => url is ['"', .. var inside, '"'] ? inside : url;

    private static void TryFiles(string purpose, Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Log.Warning($"Image Downloader - Failed to {purpose}: {failure.Message}");
        }
    }

    private DownloadedImage? EntryOf(string url) => downloadedDictionary.Find(entry => entry.Url == url);

    private SKImage? ReadCached(string url)
    {
        SKImage? image = null;
        if (EntryOf(url)?.FileName is { } file && File.Exists(file))
            TryFiles($"load {file}", () => image = PictureCodec.Decode(File.ReadAllBytes(file)));
        return image;
    }

    private IEnumerator<Wait> Download(string url, Action<Picture?> callback)
    {
        var transfer = Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? Machine.Network.Get(address, MaxBytes)
            : HttpTransfer.Failed("It is no web address");
        yield return Wait.Until(() => transfer.IsDone && TakeTurn());

        if (transfer.Result != HttpResult.Success || PictureCodec.Decode(transfer.Body) is not { } image)
        {
            Log.Warning($"Image Downloader - Download Image Get Error: {(transfer.Error == "" ? "No picture" : transfer.Error)}");
            callback(null);
            yield break;
        }

        yield return Wait.Until(TakeTurn);
        TryFiles("save a picture", () => Save(url, image));
        Log.Guard(callback, Picture.FromImage(image));
    }

    /// <summary>Decoding and saving are slow, and a page's pictures tend to arrive together: a frame does one of these.</summary>
    private bool TakeTurn()
    {
        var isFree = busyFrame != Clock.Frame;
        busyFrame = Clock.Frame;
        return isFree;
    }

    private void Save(string url, SKImage image)
    {
        var file = Path.Combine(Machine.DataFolder, Path.GetRandomFileName());
        PrivateFile.Write(file, PictureCodec.ToPng(image));
        while (EntryOf(url) is { } earlier)
        {
            File.Delete(earlier.FileName);
            downloadedDictionary.Remove(earlier);
        }

        downloadedDictionary.Add(new() { Url = url, FileName = file, ExpireDate = Clock.Now.AddDays(DaysKept) });
        PrivateFile.Write(IndexFile, SaveManager.Serialize(downloadedDictionary));
    }
}
