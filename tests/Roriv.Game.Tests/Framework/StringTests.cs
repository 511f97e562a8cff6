/*
 * Checks the text tables as a whole: one test looks for faults in the tables themselves, the other
 * reads the game's C# sources and looks up each literal table and key pair it finds in English.
 * Gaps serves the first test by reducing a text to its placeholders, so that languages can be
 * compared.
 */
using System.Text.RegularExpressions;
using Roriv.Engine.Assets;

namespace Roriv.Game.Tests.Framework;

/// <summary>All texts at once, also those of screens that no other test or tour stop reaches.</summary>
public sealed class StringTests
{
    [Fact]
    public void Every_key_stands_once_and_has_each_language_with_the_same_gaps()
    {
        Assert.Empty(StringTable.All.SelectMany(table => table.Value.RepeatedKeys));
        Assert.Empty(
            from table in StringTable.All
            from key in table.Value.Keys
            let texts = Locale.All.Select(locale => table.Value.Find(key, locale))
            where texts.Any(string.IsNullOrWhiteSpace) || texts.DistinctBy(Gaps).Count() > 1
            select $"{table.Key}/{key}");
    }

    [Fact]
    public void Every_key_that_the_code_spells_out_has_a_text()
    {
        // The pattern sees a call when table and key are both literals on one line; a key put
        // together at run time goes unnoticed.
        var uses = Directory.EnumerateFiles(Content.PathOf("../src/Roriv.Game"), "*.cs", SearchOption.AllDirectories)
            .Select(File.ReadAllText)
            .SelectMany(code => Regex.Matches(code, """(?:Strings\.Entry|Strings\.Get|Description)\(\s*"(.+?)", "([^"]+)"[,)]"""))
            .Select(use => (Table: use.Groups[1].Value, Key: use.Groups[2].Value))
            .ToList();
        // Without a pair known to be in the code, a wrong folder or pattern would give an empty
        // list, and the next assertion would pass on nothing.
        Assert.Contains(("UI", "Confirm"), uses);
        Assert.DoesNotContain(uses, use => Strings.Find(use.Table, use.Key, Locale.English) == null);
    }

    /// <summary>
    /// Sorted and without repeats, so "{b} {a} {a}" gives "{a}{b}" and a translation may reorder or
    /// repeat its gaps. A null would throw here, but the query tests for blank texts first.
    /// </summary>
    private static string Gaps(string? text) =>
        string.Concat(Regex.Matches(text!, @"\{\w+\}").Select(gap => gap.Value).Distinct().Order());
}
