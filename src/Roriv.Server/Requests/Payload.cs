using System.Text.Json;

namespace Roriv.Server.Requests;

/// <summary>A request lacks a key, or holds a value of the wrong kind. It is dropped.</summary>
internal sealed class MalformedRequest(string key) : Exception($"\"{key}\" is missing or malformed");

/// <summary>The object that came with a request. Reading a key that isn't as expected drops the whole request.</summary>
internal readonly struct Payload(JsonElement json)
{
    public string Text(string key) => ReadText(Member(key)) ?? throw new MalformedRequest(key);

    /// <summary>An array of texts. The client writes an empty one as null.</summary>
    public List<string> Texts(string key) => Member(key) switch
    {
        { ValueKind: JsonValueKind.Null } => [],
        { ValueKind: JsonValueKind.Array } texts =>
            [.. texts.EnumerateArray().Select(text => ReadText(text) ?? throw new MalformedRequest(key))],
        _ => throw new MalformedRequest(key),
    };

    public bool IsText(string key) => Member(key).ValueKind == JsonValueKind.String;

    public int Int(string key) =>
        Member(key) is { ValueKind: JsonValueKind.Number } number && number.TryGetInt32(out int value)
            ? value
            : throw new MalformedRequest(key);

    public bool Flag(string key) => Member(key).ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw new MalformedRequest(key),
    };

    public Payload Object(string key) => new(Member(key));

    public bool Has(string key) => Member(key).ValueKind != JsonValueKind.Undefined;

    /// <summary>The value's text, or null when it isn't a string or isn't valid Unicode.</summary>
    public static string? ReadText(JsonElement value)
    {
        try
        {
            return value.ValueKind == JsonValueKind.String ? value.GetString() : null;
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    private JsonElement Member(string key)
    {
        try
        {
            return json.ValueKind == JsonValueKind.Object && json.TryGetProperty(key, out var value) ? value : default;
        }
        catch (InvalidOperationException)
        {
            // Some key of the object isn't valid Unicode.
            throw new MalformedRequest(key);
        }
    }
}
