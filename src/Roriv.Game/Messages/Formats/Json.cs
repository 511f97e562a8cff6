using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Roriv.Game.Messages;

/// <summary>
/// A value of an answer, which knows where it stands and when it arrived. A key that is absent can be looked up, but every
/// reading of it fails. A failure names the place and never the value, which may be a secret.
/// </summary>
public sealed class Json
{
    private readonly JsonElement element;
    private readonly Json? parent;

    public Json(JsonElement element, DateTime receivedAt)
    {
        this.element = element;
        ReceivedAt = receivedAt;
    }

    private Json(JsonElement element, Json parent, string key, int index = 0)
        : this(element, parent.ReceivedAt)
    {
        this.parent = parent;
        Key = key;
        Index = index;
    }

    /// <summary>The moment that all durations of the answer count from.</summary>
    public DateTime ReceivedAt { get; }

    /// <summary>The key of a member.</summary>
    public string Key { get; } = "";

    /// <summary>The key of a member of an object that is keyed by numbers.</summary>
    public int IntKey => int.TryParse(Key, out var key) ? key : throw Malformed("keyed by a number");

    /// <summary>The position of an array's item.</summary>
    public int Index { get; }

    public JsonValueKind Kind => element.ValueKind;

    public bool IsAbsent => Kind == JsonValueKind.Undefined;

    public bool IsNull => Kind == JsonValueKind.Null;

    /// <summary>True for {} and [], which stand for "nothing here" where null would be malformed.</summary>
    public bool IsEmpty => Kind switch
    {
        JsonValueKind.Object => element.GetPropertyCount() == 0,
        JsonValueKind.Array => element.GetArrayLength() == 0,
        _ => false,
    };

    /// <summary>The items of an array; none for null.</summary>
    public IEnumerable<Json> Items => Holds(JsonValueKind.Array)
        ? element.EnumerateArray().Select((item, index) => new Json(item, this, index.ToString(), index))
        : [];

    /// <summary>The members of an object in the order of the answer; none for null.</summary>
    public IEnumerable<Json> Members => Holds(JsonValueKind.Object)
        ? element.EnumerateObject().Select(member => new Json(member.Value, this, member.Name))
        : [];

    /// <summary>The content of a string, or else the value as it was written.</summary>
    public string Text => Kind == JsonValueKind.String ? Unescaped() : Present.GetRawText();

    /// <summary>The content of a string; empty for any other value.</summary>
    public string String => Present.ValueKind == JsonValueKind.String ? Unescaped() : "";

    /// <summary>A whole number. A fraction or a quoted number fails.</summary>
    public int Int => Numeric.TryGetInt32(out var number) ? number : throw Malformed("a whole number");

    /// <summary>A whole number, plain or quoted.</summary>
    public int IntOrText => int.TryParse(Text, out var number) ? number : throw Malformed("a whole number");

    public byte Byte => Numeric.TryGetByte(out var number) ? number : throw Malformed("a byte");

    /// <summary>Any number, cut to its whole part.</summary>
    public int Number => Long is >= int.MinValue and <= int.MaxValue and var number ? (int)number : throw Malformed("in range");

    /// <summary>Any number, cut to its whole part.</summary>
    public long Long => Numeric.TryGetInt64(out var number) ? number : checked((long)Double);

    public double Double => Numeric.GetDouble();

    public float Float => (float)Double;

    /// <summary>One of the two literals. Anything else fails.</summary>
    public bool Bool => Kind is JsonValueKind.True or JsonValueKind.False ? IsTrue : throw Malformed("true or false");

    /// <summary>True for the literal true alone. Anything else that is there counts as false.</summary>
    public bool IsTrue => Present.ValueKind == JsonValueKind.True;

    private JsonElement Present => IsAbsent ? throw Malformed("there") : element;

    private JsonElement Numeric => Kind == JsonValueKind.Number ? element : throw Malformed("a number");

    private string Path => parent is null ? "answer" : $"{parent.Path}.{Key}";

    public Json this[string key] =>
        Present.ValueKind == JsonValueKind.Object && element.TryGetProperty(key, out var member)
            ? new(member, this, key)
            : new(default, this, key);

    public bool Has(string key) => !this[key].IsAbsent;

    /// <summary>An optional member; none when it is absent or null.</summary>
    public Json? Find(string key) => this[key] is { IsAbsent: false, IsNull: false } member ? member : null;

    /// <summary>An optional member that the server may also blank out with the word "null" in quotes.</summary>
    public Json? FindUnlessBlank(string key) => Find(key) is { String: not "null" } member ? member : null;

    public IEnumerable<Json> OptionalItems(string key) => Find(key)?.Items ?? [];

    public IEnumerable<Json> OptionalMembers(string key) => Find(key)?.Members ?? [];

    public FormatException Malformed(string expected) => new(IsAbsent ? $"{Path} is missing." : $"{Path} is not {expected}.");

    private string Unescaped()
    {
        try
        {
            return element.GetString()!;
        }
        catch (InvalidOperationException)
        {
            // A name that was cut in the middle of an emoji must not cost every list that it stands in.
            var halved = Regex.Unescape(element.GetRawText()[1..^1]);
            return Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(halved));
        }
    }

    private bool Holds(JsonValueKind container)
    {
        if (IsNull || IsEmpty)
            return false;

        return Kind == container ? true : throw Malformed($"a JSON {container}");
    }
}
