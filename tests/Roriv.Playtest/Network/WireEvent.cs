using System.Text.Json;

namespace Roriv.Playtesting;

/// <summary>An event on the game server's connection. Without a payload, the element is undefined.</summary>
public sealed record WireEvent(string Name, JsonElement Payload)
{
    private const string Prefix = "42";

    /// <summary>Nothing for the frames of the handshake and the heartbeat.</summary>
    internal static WireEvent? Read(string frame)
    {
        if (!frame.StartsWith(Prefix, StringComparison.Ordinal))
            return null;
        var parts = JsonElement.Parse(frame.AsSpan(Prefix.Length));
        return new(parts[0].GetString()!, parts.GetArrayLength() > 1 ? parts[1] : default);
    }

    internal static string Frame(string name, string json) => $"{Prefix}[\"{name}\",{json}]";
}
