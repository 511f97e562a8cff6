using System.Security.Cryptography;
using Roriv.Engine.Device;
using Roriv.Engine.Net;

namespace Roriv.Game.Services.Assets;

/// <summary>The files that the asset host offers, and their copies in the cache folder.</summary>
internal sealed class RemoteAssets
{
    public const string CatalogName = "catalog.json";

    private const long MaxCatalogBytes = 1024 * 1024;

    /// <summary>Start-up waits for the catalogue, so a host that stays silent must not hold it up for long.</summary>
    private const float CatalogSeconds = 5;

    private readonly Dictionary<string, List<RemoteFile>> labels = [];

    private static string Folder => Path.Combine(Machine.CacheFolder, "assets");

    private static string StoredCatalog => Path.Combine(Folder, CatalogName);

    /// <summary>Takes up the catalogue of the last run, so that its downloads can be used without the host.</summary>
    public void ReadStoredCatalog()
    {
        if (File.Exists(StoredCatalog))
            Adopt(File.ReadAllBytes(StoredCatalog));
    }

    public async Task<bool> FetchCatalog(string name)
    {
        var transfer = Request(name, MaxCatalogBytes);
        var deadline = Clock.PreciseTime + CatalogSeconds;
        await Clock.Until(() => transfer.IsDone || Clock.PreciseTime > deadline);
        if (transfer.Result != HttpResult.Success || !Adopt(transfer.Body))
            return false;
        if (name == CatalogName && !(File.Exists(StoredCatalog) && File.ReadAllBytes(StoredCatalog).SequenceEqual(transfer.Body)))
            PrivateFile.Write(StoredCatalog, transfer.Body);
        return true;
    }

    public List<RemoteFile> Missing(IEnumerable<string> keys, MergeMode mode) =>
        [.. FilesOf(keys, mode).DistinctBy(file => file.Sha256).Where(file => !File.Exists(PathOf(file)))];

    public async Task<bool> Download(List<RemoteFile> files, AssetOperation progress)
    {
        progress.TotalBytes = files.Sum(file => file.Size);
        foreach (var file in files)
        {
            var before = progress.DownloadedBytes;
            var transfer = Request(file.Name, file.Size);
            await Clock.Until(() =>
            {
                progress.DownloadedBytes = before + transfer.ReceivedBytes;
                return transfer.IsDone;
            });
            if (transfer.Result != HttpResult.Success || Convert.ToHexStringLower(SHA256.HashData(transfer.Body)) != file.Sha256)
                return false;
            PrivateFile.Write(PathOf(file), transfer.Body);
            progress.DownloadedBytes = before + file.Size;
        }

        return true;
    }

    public void Clear(IEnumerable<string> keys)
    {
        foreach (var path in FilesOf(keys, MergeMode.Union).Select(PathOf).Where(File.Exists))
            File.Delete(path);
    }

    /// <summary>The file of that name, or the first one under that label.</summary>
    public RemoteFile? Find(string key) => FilesOf(key).FirstOrDefault();

    public static string PathOf(RemoteFile file) => Path.Combine(Folder, file.Sha256);

    private static HttpTransfer Request(string name, long maxBytes) =>
        Uri.TryCreate(BuildSettings.Current.AssetAddress, name, out var url)
            ? Machine.Network.Get(url, maxBytes)
            : HttpTransfer.Failed($"{name} is no address");

    private bool Adopt(byte[] json)
    {
        var catalog = RemoteCatalog.Parse(json);
        foreach (var (label, files) in catalog?.Labels ?? [])
            labels[label] = files;
        return catalog != null;
    }

    private IEnumerable<RemoteFile> FilesOf(string key) =>
        labels.GetValueOrDefault(key) ?? labels.Values.SelectMany(files => files).Where(file => file.Name == key);

    private IEnumerable<RemoteFile> FilesOf(IEnumerable<string> keys, MergeMode mode) =>
        keys.Select(FilesOf).DefaultIfEmpty([]).Aggregate((merged, next) => mode switch
        {
            MergeMode.Union => merged.Union(next),
            MergeMode.Intersection => merged.Intersect(next),
            _ => merged,
        });
}
