using System.Buffers.Text;
using System.Text;

namespace Roriv.Game.Messages;

/// <summary>The texts of the wire: in three languages, or in Base64 where players wrote them.</summary>
public static class TextFormats
{
    /// <summary>Never fails: a language that isn't there stays empty.</summary>
    public static LocalizeName Localized(this Json names) => new()
    {
        EN = Language(names, "EN"),
        FA = Language(names, "FA"),
        TR = Language(names, "TR"),
    };

    public static string EncodeStringToBase64(string? text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text ?? ""));

    /// <summary>The empty text for what is not Base64.</summary>
    public static string DecodeStringFromBase64(string text)
    {
        var bytes = new byte[Base64.GetMaxDecodedFromUtf8Length(text.Length)];
        return Convert.TryFromBase64String(text, bytes, out var length) ? Encoding.UTF8.GetString(bytes, 0, length) : "";
    }

    public static string EncodeIfTyped(MessageType type, string content) =>
        type == MessageType.Text ? EncodeStringToBase64(content) : content;

    public static string DecodeIfTyped(MessageType type, string content) =>
        type == MessageType.Text ? DecodeStringFromBase64(content) : content;

    // Catalogue texts come escaped a second time.
    private static string Language(Json names, string key) =>
        names.IsAbsent ? "" : (names.Find(key)?.String ?? "").Replace("\\\"", "\"").Replace("\\n", "\n");
}
