namespace Roriv.Game.Unused;

/// <summary>
/// Loads the data assets defined under "ScriptableObjects/" by name, and keeps every result, also an empty one.
/// </summary>
public sealed class LoadScriptableObject : MonoSingleton<LoadScriptableObject>
{
    private readonly Dictionary<string, object?> scriptableTypes = [];

    /// <summary>Nothing when there is no such asset or it is of another type.</summary>
    public Task<T?> Load<T>(string scriptableName) where T : class
    {
        if (!scriptableTypes.ContainsKey(scriptableName))
            scriptableTypes[scriptableName] = AssetCatalogue.Current.MakeBuiltIn($"ScriptableObjects/{scriptableName}");
        return Task.FromResult(scriptableTypes[scriptableName] as T);
    }
}
