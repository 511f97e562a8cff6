namespace Roriv.Game.Services.Assets;

public sealed partial class AddressableManager
{
    private const long Mebibyte = 1024 * 1024;
    private const float StallSeconds = 5;
    private const string DownloadFailure = "DownloadAddressable - GetError - Error In Downloading";

    private static RemoteAssets Remote => AssetCatalogue.Current.Remote;

    public Task<bool> Initialize() => Finish(AtOnce(Remote.ReadStoredCatalog), "Initialize - GetError - Error In Loading");

    public Task<bool> UpdateCatalogs() =>
        Finish(Fetch(RemoteAssets.CatalogName), "Initialize - UpdateCatalogs - GetError - Error In Loading");

    /// <summary>
    /// The bytes still to download, as the handle's <see cref="AssetOperation.TotalBytes"/>. It is done at once.
    /// </summary>
    public AssetOperation GetAddressableDownloadSize(params IEnumerable<string> labels) => new()
    {
        TotalBytes = Remote.Missing(labels, MergeMode.Union).Sum(file => file.Size),
        Status = OperationStatus.Succeeded,
    };

    /// <summary>What is still to download, each label counted in whole mebibytes.</summary>
    public long GetAddressableDownloadSize(IReadOnlyList<AssetLabelReference> labels) =>
        labels.Sum(label => GetAddressableDownloadSize(label.Key).TotalBytes / Mebibyte);

    /// <summary>Waits for as long as the download runs. Progress comes in percent.</summary>
    public async Task<bool> DownloadAddressable(string label, Action<int>? progressCallback = null)
    {
        var succeeded = await Finish(Download([label], MergeMode.Union), DownloadFailure, progressCallback);
        progressCallback?.Invoke(succeeded ? 100 : 0);
        return succeeded;
    }

    /// <summary>
    /// Progress comes as percent, downloaded bytes and total bytes, and ends with 100 in all three places.
    /// It gives up once no byte has come for five seconds; the download itself may still finish.
    /// </summary>
    public async Task<bool> DownloadAddressable(
        IEnumerable<string> labels, MergeMode mergeMode, Action<int, long, long>? progressCallback = null)
    {
        var download = Download(labels, mergeMode);
        var lastDownloadedBytes = 0L;
        double? stalledSince = null;
        while (!download.IsDone)
        {
            stalledSince = download.DownloadedBytes == lastDownloadedBytes ? stalledSince ?? Clock.PreciseTime : null;
            lastDownloadedBytes = download.DownloadedBytes;
            if (Clock.PreciseTime - stalledSince > StallSeconds)
            {
                progressCallback?.Invoke(0, 0, download.TotalBytes);
                return false;
            }

            progressCallback?.Invoke(download.Percent, download.DownloadedBytes, download.TotalBytes);
            await Clock.Delay(PollSeconds);
        }

        if (!await Finish(download, DownloadFailure))
            return false;
        progressCallback?.Invoke(100, 100, 100);
        return true;
    }

    public void ClearAddressableCache(params IEnumerable<string> labels) => AtOnce(() => Remote.Clear(labels));

    private static AssetOperation Fetch(string catalog) => AssetOperation.Run(_ => Remote.FetchCatalog(catalog));

    private static AssetOperation Download(IEnumerable<string> labels, MergeMode mergeMode) =>
        AssetOperation.Run(progress => Remote.Download(Remote.Missing(labels, mergeMode), progress));

    private static AssetOperation AtOnce(Action work) => AssetOperation.Run(_ =>
    {
        work();
        return Task.FromResult(true);
    });
}
