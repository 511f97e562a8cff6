using System.Text.Json;
using System.Text.Json.Nodes;

namespace Roriv.Engine.Device;

/// <summary>Text and integer entries by key, kept in one file, or in memory only when no file is named.</summary>
public sealed class PreferenceStore
{
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private readonly string? path;
    private readonly JsonObject entries;
    private bool changed;
    private bool isFailing;

    public PreferenceStore() => entries = [];

    public PreferenceStore(string path)
    {
        this.path = path;
        entries = Read(path);
    }

    public IEnumerable<string> Keys => entries.Select(entry => entry.Key);

    public bool HasKey(string key) => entries.ContainsKey(key);

    /// <summary>The entry's text; the fallback when it is absent or a number.</summary>
    public string GetString(string key, string fallback = "") => Get(key, fallback);

    /// <summary>The entry's number; the fallback when it is absent or a text.</summary>
    public int GetInt(string key, int fallback = 0) => Get(key, fallback);

    public void SetString(string key, string value) => Set(key, value);

    public void SetInt(string key, int value) => Set(key, value);

    public void DeleteKey(string key) => changed |= entries.Remove(key);

    public void DeleteAll()
    {
        changed |= entries.Count > 0;
        entries.Clear();
    }

    /// <summary>Writes the file when something changed. The program does this after every frame.</summary>
    public void Save()
    {
        if (!changed || path == null)
            return;
        try
        {
            PrivateFile.Write(path, entries.ToJsonString(Indented));
            changed = isFailing = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // They may hold the only copy of an account's code, so the next call tries again.
            if (!isFailing)
                Log.Error($"The preferences could not be saved: {error.Message}");
            isFailing = true;
        }
    }

    private T Get<T>(string key, T fallback) =>
        entries[key] is JsonValue entry && entry.TryGetValue<T>(out var value) ? value : fallback;

    private void Set(string key, JsonNode? value)
    {
        if (JsonNode.DeepEquals(entries[key], value))
            return;
        entries[key] = value;
        changed = true;
    }

    private static JsonObject Read(string path)
    {
        if (!File.Exists(path))
            return [];
        try
        {
            var options = new JsonDocumentOptions { AllowDuplicateProperties = false };
            return JsonNode.Parse(File.ReadAllText(path), documentOptions: options) as JsonObject ?? throw new JsonException();
        }
        catch (JsonException)
        {
            // The file may hold the only copy of an account's code, so it is kept for a rescue by hand.
            var aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.damaged{n}").First(name => !File.Exists(name));
            File.Move(path, aside);
            Log.Warning($"The preferences were damaged and have been set aside as {aside}");
            return [];
        }
    }
}
