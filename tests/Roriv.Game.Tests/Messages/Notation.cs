/*
 * Turns the short notation of the tables into JSON and compares it with real objects. ToJson
 * expands the named pieces and adds the quotes, Describe walks an object by reflection into a JSON
 * tree, and AssertLike compares the two trees node by node. The comparison is one-sided: a record
 * may have fields that the expectation does not name, whereas lists must match in length and
 * order.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Roriv.Game.Tests.Messages;

/// <summary>
/// The short form that the tables are written in: JSON with bare keys and single quotes. An expected record names only the
/// fields that matter, and its class as "Is"; a time is the seconds from now, and an enum is its name.
/// </summary>
internal static partial class Notation
{
    // Pieces that many answers hold, and what they are read as.
    private static readonly Dictionary<string, string> Pieces = new()
    {
        ["@gold"] = "{Type:'Gold', Value:{Count:50}}",
        ["@unknown"] = "{Type:'Pin', Value:{}}",
        ["@price"] = "{Currency:1, Value:120}",
        ["@card"] = "{Name:'Ali'}",
        ["@totals"] = "Gold:1, Gem:2, RewardToken:3",
        ["@bundle"] = "Id:'b1', Time:'0-01:00:00', Title:{EN:'Gift'}, Items:[{Claimed:true, Reward:{Type:'Pin'}}, "
            + "{Claimed:false, Reward:{Type:'Gold', Value:{Count:50}}}]",
        ["@Price"] = "{Currency:'Gem', Value:'120'}",
        ["@Bundle"] = "Id:'b1', Time:-3600, Title:{EN:'Gift'}, Items:[{itemIndex:0, Claimed:true, Reward:null}, "
            + "{itemIndex:1, Claimed:false, Reward:{Type:'Gold'}}]",
    };

    /// <summary>
    /// Pieces go in first because they are written in the notation themselves and still need their
    /// quotes. {Type:'Gold'} becomes {"Type":"Gold"}. Expansion is a single pass, so a piece must
    /// not contain another, and an unknown name throws.
    /// </summary>
    public static string ToJson(string notation) => KeyOrText().Replace(
        Piece().Replace(notation, piece => Pieces[piece.Value]),
        token => $"\"{token.Value.Trim('\'')}\"");

    /// <summary>
    /// The order of the arms matters. DateTime, enums and strings are IConvertible as well, a
    /// string is also a sequence, and a dictionary is also enumerable, so the special cases must
    /// come before the general ones. Rounding lets a time that is 59.98 seconds away match 60.
    /// </summary>
    public static JsonNode? Describe(object? value) => value switch
    {
        null => null,
        DateTime time when time == default || time == DateTime.MaxValue => time == default ? "never set" : "never",
        DateTime time => Math.Round((time - Clock.Now).TotalSeconds),
        Enum or string => value.ToString(),
        Color color => color.ToHex(),
        Gradient gradient => Describe(new[] { gradient.From, gradient.To }),
        IConvertible => JsonSerializer.SerializeToNode(value),
        IDictionary map => new JsonObject(map.Keys.Cast<object>().Select(key => Member($"{key}", map[key]))),
        IEnumerable items => new JsonArray([.. items.Cast<object?>().Select(Describe)]),
        _ => new JsonObject([Member("Is", value.GetType().Name), .. MembersOf(value)]),
    };

    /// <summary>
    /// A list of nodes is already described. Its nodes are cloned because a JsonNode can have only
    /// one parent and may still belong to another tree.
    /// </summary>
    public static void AssertLike(string expected, object? actual) => AssertLike(
        JsonNode.Parse(ToJson(expected)),
        actual is List<JsonNode?> described ? new JsonArray([.. described.Select(node => node?.DeepClone())]) : Describe(actual));

    private static void AssertLike(JsonNode? expected, JsonNode? actual)
    {
        switch (expected, actual)
        {
            case (JsonObject fields, JsonObject record) when fields.All(field => record.ContainsKey(field.Key)):
                foreach (var (key, value) in fields)
                    AssertLike(value, record[key]);
                break;
            case (JsonArray items, JsonArray list) when items.Count == list.Count:
                foreach (var (item, other) in items.Zip(list))
                    AssertLike(item, other);
                break;
            // Also reached when a field is missing or two lists differ in length; the trees are
            // then unequal, and the message shows both.
            default:
                Assert.True(
                    JsonNode.DeepEquals(expected, actual),
                    $"At {expected?.GetPath()}: expected {expected?.ToJsonString()}, got {actual?.ToJsonString()}");
                break;
        }
    }

    /// <summary>
    /// Takes public fields and those properties that have a setter. Calculated properties are left
    /// out and cannot be named in an expectation, and indexers are skipped because they need an
    /// argument.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, JsonNode?>> MembersOf(object record)
    {
        const BindingFlags open = BindingFlags.Public | BindingFlags.Instance;
        return record.GetType().GetFields(open).Select(field => Member(field.Name, field.GetValue(record))).Concat(
            record.GetType().GetProperties(open)
                .Where(property => property.CanWrite && property.GetIndexParameters().Length == 0)
                .Select(property => Member(property.Name, property.GetValue(record))));
    }

    private static KeyValuePair<string, JsonNode?> Member(string key, object? value) => new(key, Describe(value));

    /// <summary>
    /// The quoted form is tried first, so the colons in '0-01:00:00' do not make keys of its
    /// digits. A bare word counts as a key only right before a colon, which leaves numbers, true
    /// and null unquoted.
    /// </summary>
    [GeneratedRegex(@"'[^']*'|\w+(?=:)")]
    private static partial Regex KeyOrText();

    [GeneratedRegex(@"(?<!\w)@\w+")]
    private static partial Regex Piece();
}
