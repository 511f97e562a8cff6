namespace Roriv.Game.Services.Assets;

/// <summary>
/// The gateway to the <see cref="AssetCatalogue"/>: awaitable loads with progress, and a cache. Failures never throw.
/// </summary>
public sealed partial class AddressableManager : MonoSingleton<AddressableManager>
{
    private const float PollSeconds = 0.1f;

    private readonly Dictionary<AssetKey, object> loadedData = [];

    /// <summary>The asset, or nothing when it cannot be loaded. Progress comes in percent.</summary>
    public async Task<object?> Load(AssetKey key, Action<int>? progressCallback = null)
    {
        if (!loadedData.TryGetValue(key, out var asset))
        {
            var loading = AssetOperation.Run(async progress =>
            {
                asset = await AssetCatalogue.Current.Load(key, progress);
                return asset != null;
            });
            if (await Finish(loading, $"Load - GetError - Error In Loading {key}", progressCallback))
                loadedData.TryAdd(key, asset!);
        }

        progressCallback?.Invoke(asset == null ? 0 : 100);
        return asset;
    }

    /// <summary>Nothing, too, when the asset is of another type.</summary>
    public async Task<T?> Load<T>(AssetKey key, Action<int>? progressCallback = null) where T : class =>
        await Load(key, progressCallback) as T;

    /// <summary>Loads all side by side. One that fails has an empty value.</summary>
    public async Task<Dictionary<TKey, object?>> Load<TKey>(IEnumerable<TKey> keys) where TKey : AssetKey
    {
        var loads = keys.Distinct().ToDictionary(key => key, key => Load(key));
        var assets = new Dictionary<TKey, object?>();
        foreach (var (key, load) in loads)
            assets[key] = await load;
        return assets;
    }

    public void Release(AssetKey? key)
    {
        if (key != null)
            loadedData.Remove(key);
    }

    /// <summary>Forgets what was loaded by label; what was loaded by reference stays.</summary>
    public void ReleaseAll() => loadedData.Keys.OfType<AssetLabelReference>().ToList().ForEach(Release);

    private static async Task<bool> Finish(AssetOperation operation, string failure, Action<int>? progressCallback = null)
    {
        while (!operation.IsDone)
        {
            progressCallback?.Invoke(operation.Percent);
            await Clock.Delay(PollSeconds);
        }

        if (operation.Status == OperationStatus.Failed)
            Log.Warning($"AddressableManager - {failure}");
        return operation.Status == OperationStatus.Succeeded;
    }
}
