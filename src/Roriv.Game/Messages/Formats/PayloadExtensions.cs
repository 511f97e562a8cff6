using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>The two habits of requests: keys that are only sent when set, and lists of ids.</summary>
internal static class PayloadExtensions
{
    public static JsonObject WhenSet(this JsonObject payload, string key, string? text)
    {
        if (!string.IsNullOrEmpty(text))
            payload[key] = text;
        return payload;
    }

    public static JsonObject WhenSet(this JsonObject payload, string key, int id)
    {
        if (id != -1)
            payload[key] = id;
        return payload;
    }

    /// <summary>The ids that aren't empty. The server takes null, not an empty array, for none.</summary>
    public static JsonArray? ToIdList(this IEnumerable<string> ids)
    {
        JsonArray list = [.. ids.Where(id => !string.IsNullOrEmpty(id)).Select(id => (JsonNode)id)];
        return list.Count > 0 ? list : null;
    }
}
