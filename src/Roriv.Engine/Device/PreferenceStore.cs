using System.Text.Json;
using System.Text.Json.Nodes;

namespace Roriv.Engine.Device;

/// <summary>Text and integer entries by key, kept in one file, or in memory only when no file is named.</summary>
public sealed class PreferenceStore
{
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private readonly string? path;
    private readonly JsonObject entries;
    private readonly Dictionary<string, PreferenceStore> neighbours = [];
    private bool changed;
    private bool mustKeepFile;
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

    /// <summary>
    /// Keeps what is stored now as "FILE.old1", "FILE.old2" and so on. Nothing overwrites the file before that.
    /// </summary>
    public void SetAside()
    {
        Save();
        changed = mustKeepFile = true;
    }

    /// <summary>The store of another server, which lies beside this one.</summary>
    public PreferenceStore ForServer(string host, int port)
    {
        var name = FileNameFor(host, port);
        return neighbours.GetValueOrDefault(name)
            ?? (neighbours[name] = path == null ? new() : new(Path.Combine(Path.GetDirectoryName(path)!, name)));
    }

    /// <summary>The host may come from a server's answer, so it is escaped.</summary>
    public static string FileNameFor(string host, int port) =>
        $"preferences-{Uri.EscapeDataString(host.ToLowerInvariant())}-{port}.json";

    /// <summary>Writes the file when something changed. The program does this after every frame.</summary>
    public void Save()
    {
        if (!changed || path == null)
            return;
        try
        {
            if (mustKeepFile && File.Exists(path))
                Log.Info($"The earlier preferences are kept as {MoveAside(path, "old")}");
            mustKeepFile = false;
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
            return Parse(File.ReadAllText(path));
        }
        catch (JsonException)
        {
            // The file may hold the only copy of an account's code, so it is kept for a rescue by hand.
            Log.Warning($"The preferences were damaged and have been set aside as {MoveAside(path, "damaged")}");
            return [];
        }
    }

    private static JsonObject Parse(string json)
    {
        if (JsonElement.Parse(json) is not { ValueKind: JsonValueKind.Object } stored)
            throw new JsonException();
        JsonObject entries = [];
        foreach (var entry in stored.EnumerateObject())
        {
            try
            {
                if (!entries.TryAdd(entry.Name, ValueOf(entry.Value)))
                    throw new JsonException();
            }
            catch (InvalidOperationException)
            {
                Log.Warning("A preference with half a surrogate pair in it has been dropped.");
            }
        }

        return entries;
    }

    private static JsonValue? ValueOf(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => JsonValue.Create(value.GetString()),
        JsonValueKind.Number => JsonValue.Create(value),
        _ => null,
    };

    private static string MoveAside(string path, string reason)
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.{reason}{n}").First(name => !Path.Exists(name));
        File.Move(path, aside);
        return aside;
    }
}
