using System.Text;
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

    private readonly List<string> replacedFiles = [];
    private List<DownloadedImage> downloadedDictionary = [];
    private Task indexWrite = Task.CompletedTask;
    private bool isIndexUnsaved;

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

    protected override void OnFrame() => SaveIndex();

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
            TryFiles($"load {file}", () => image = PictureCodec.Open(File.ReadAllBytes(file)));
        return image;
    }

    private IEnumerator<Wait> Download(string url, Action<Picture?> callback)
    {
        var transfer = Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? Machine.Network.Get(address, MaxBytes)
            : HttpTransfer.Failed("It is no web address");
        yield return Wait.Until(() => transfer.IsDone);

        var file = Path.Combine(Machine.DataFolder, Path.GetRandomFileName());
        var work = Workers.Run(() => transfer.Result == HttpResult.Success ? DecodeAndSave(transfer.Body, file) : null);
        while (!work.IsCompleted)
            yield return Wait.NextFrame;
        if (work.Result is not { } image)
        {
            Log.Warning($"Image Downloader - Download Image Get Error: {(transfer.Error == "" ? "No picture" : transfer.Error)}");
            callback(null);
            yield break;
        }

        if (File.Exists(file))
            Enter(url, file);
        Log.Guard(callback, Picture.FromImage(image));
    }

    /// <summary>Gives it packed, as a later start would read it: its pixels are needed only until it has been drawn.</summary>
    private static SKImage? DecodeAndSave(byte[] bytes, string file)
    {
        using var image = PictureCodec.Decode(bytes);
        if (image == null)
            return null;
        var png = PictureCodec.ToPng(image);
        TryFiles("save a picture", () => PrivateFile.Write(file, png, isSpare: true));
        return PictureCodec.Open(png);
    }

    private void Enter(string url, string file)
    {
        replacedFiles.AddRange(downloadedDictionary.Where(entry => entry.Url == url).Select(entry => entry.FileName));
        downloadedDictionary.RemoveAll(entry => entry.Url == url);
        downloadedDictionary.Add(new() { Url = url, FileName = file, ExpireDate = Clock.Now.AddDays(DaysKept) });
        isIndexUnsaved = true;
        SaveIndex();
    }

    /// <summary>One write at a time, for all that came meanwhile. A queue of them would tie up the workers.</summary>
    private void SaveIndex()
    {
        if (isIndexUnsaved && indexWrite.IsCompleted)
        {
            indexWrite = StartWriting(IndexFile, SaveManager.Serialize(downloadedDictionary), [.. replacedFiles]);
            isIndexUnsaved = false;
            replacedFiles.Clear();
        }
    }

    private static Task StartWriting(string indexFile, string index, List<string> replaced) => Workers.Run(() =>
    {
        TryFiles("save the index", () => PrivateFile.Write(indexFile, Encoding.UTF8.GetBytes(index), isSpare: true));
        TryFiles("delete a picture", () => replaced.ForEach(File.Delete));
        return true;
    });
}
