/*
 * Reads the JSON files of the strings folder once, when All is first used, and merges those that
 * share the name before the first dot into one table.
 */
using System.Text.Json;
using Roriv.Engine.Assets;

namespace Roriv.Engine.Languages;

/// <summary>The texts of one table: the file <c>Table.json</c> and any files <c>Table.Feature.json</c>.</summary>
public sealed class StringTable
{
    private static readonly Lazy<Dictionary<string, StringTable>> Tables = new(ReadAll);

    private readonly OrderedDictionary<string, Dictionary<string, string>> entries = [];

    public static IReadOnlyDictionary<string, StringTable> All => Tables.Value;

    public IReadOnlyList<string> Keys => entries.Keys;

    /// <summary>Keys that stand in the table more than once. The first holds.</summary>
    public List<string> RepeatedKeys { get; } = [];

    /// <summary>
    /// Null if the key or the language is missing; a JSON null was stored as an empty text.
    /// </summary>
    public string? Find(string key, Locale locale) => entries.GetValueOrDefault(key)?.GetValueOrDefault(locale.Language);

    private static Dictionary<string, StringTable> ReadAll()
    {
        var tables = new Dictionary<string, StringTable>();
        var files = Directory.GetFiles(Content.PathOf("strings"), "*.json");
        // Without the extension "Ui" sorts before "Ui.Shop", so the plain file's entries hold;
        // with it, "Ui.Shop.json" would come first.
        foreach (var file in files.OrderBy(Path.GetFileNameWithoutExtension, StringComparer.Ordinal))
        {
            var name = Path.GetFileName(file).Split('.')[0];
            tables.TryAdd(name, new StringTable());
            tables[name].Read(file);
        }

        return tables;
    }

    private void Read(string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(file));
        foreach (var entry in document.RootElement.EnumerateObject())
        {
            var texts = entry.Value.EnumerateObject().ToDictionary(text => text.Name, text => text.Value.GetString() ?? "");
            // A repeated key loses its whole entry, even languages that the first one lacks.
            if (!entries.TryAdd(entry.Name, texts))
                RepeatedKeys.Add(entry.Name);
        }
    }
}
