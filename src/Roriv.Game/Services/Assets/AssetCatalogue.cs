using Roriv.Engine.Assets;

namespace Roriv.Game.Services.Assets;

/// <summary>
/// What keys stand for. A key is looked for among the things defined in code, then in <c>content</c>, then on the asset
/// host. A file comes as its bytes, so nothing that was downloaded is ever code.
/// </summary>
public sealed class AssetCatalogue
{
    private readonly Dictionary<string, Func<object?>> definitions = [];

    /// <summary>The keys of all that is defined in code.</summary>
    public static IReadOnlyCollection<string> DefinedKeys => Current.definitions.Keys;

    internal static AssetCatalogue Current => Runtime.Local<AssetCatalogue>();

    internal RemoteAssets Remote { get; } = new();

    /// <summary>Says how the asset under a key is made. It is made anew at each load that misses the cache.</summary>
    public static void Define(string key, Func<object?> make) => Current.definitions[key] = make;

    /// <summary>Makes the element that a key stands for and adds it under a parent; nothing when it is no element.</summary>
    public static Node? Instantiate(AssetKey key, Node? parent)
    {
        if (Current.MakerOf(key)?.Invoke() is not IElement element)
            return null;
        element.Node.SetParent(parent);
        return element.Node;
    }

    internal object? MakeBuiltIn(string key) => definitions.GetValueOrDefault(key)?.Invoke();

    internal async Task<object?> Load(AssetKey key, AssetOperation progress)
    {
        if (MakerOf(key) is { } make)
            return make();
        if (ShippedFile(key.Key) is { } path)
            return File.ReadAllBytes(path);
        if (Remote.Find(key.Key) is { } file && await Remote.Download(Remote.Missing([file.Name], MergeMode.Union), progress))
            return File.ReadAllBytes(RemoteAssets.PathOf(file));
        return null;
    }

    private static string? ShippedFile(string key) =>
        Path.GetFullPath(Content.PathOf(key)) is var path
        && path.StartsWith(Content.Root + Path.DirectorySeparatorChar, StringComparison.Ordinal)
        && File.Exists(path)
            ? path
            : null;

    private Func<object?>? MakerOf(AssetKey key) => key.Make ?? definitions.GetValueOrDefault(key.Key);
}
