namespace Roriv.Game.Services.Assets;

/// <summary>
/// Names an asset of the <see cref="AssetCatalogue"/>, or carries the code that makes it.
/// Loads are cached by this very object, not by its text: keep it to load again or to release.
/// </summary>
public abstract class AssetKey(string key, Func<object?>? make)
{
    public string Key => key;

    internal Func<object?>? Make => make;

    public override string ToString() => key;
}

/// <summary>One asset, such as a hero's figure.</summary>
public sealed class AssetReference(string key, Func<object?>? make = null) : AssetKey(key, make);

/// <summary>The asset under a label, such as "ProjectData".</summary>
public sealed class AssetLabelReference(string labelString, Func<object?>? make = null) : AssetKey(labelString, make);

/// <summary>How the files of several labels are put together.</summary>
public enum MergeMode { UseFirst, Union, Intersection }
