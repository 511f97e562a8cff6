using System.Text;
using System.Text.Unicode;
using Roriv.Server.Accounts;
using Roriv.Server.Requests;

namespace Roriv.Server.Chats;

/// <summary>What a player wants to say in any chat, held against the rules that they all share.</summary>
/// <param name="LastMessageId">The last line that his client has.</param>
internal sealed record Utterance(string Sender, MessageType Type, string Content, int LastMessageId, bool IsValid)
{
    /// <summary>From the keys "Type", "Message" and "LastMessageId".</summary>
    /// <param name="isAlwaysEncoded">Between friends every message comes as Base64; elsewhere only a typed one.</param>
    public static Utterance Read(Request request, bool isAlwaysEncoded = false)
    {
        var (type, message) = ((MessageType)request.Payload.Int("Type"), request.Payload.Text("Message"));
        string content = isAlwaysEncoded || type == MessageType.Text ? Decode(message) : message;
        return Of(request.Player, type, content, request.Payload.Int("LastMessageId"));
    }

    public static Utterance Of(Player sender, MessageType type, string content, int lastMessageId)
    {
        content = content.Trim();
        bool isNumber = int.TryParse(content, out int number) && content == $"{number}";
        return new Utterance(sender.Id, type, content, lastMessageId, type switch
        {
            MessageType.Text => content.Length is > 0 and <= ChatLimits.CharacterLimit && !content.Any(char.IsControl),
            MessageType.Predefined => isNumber && number is >= 1 and <= ChatLimits.PredefinedMessages,
            MessageType.Emoji => isNumber && sender.Profile.Emojis.Owned.Contains(number),
            _ => false,
        });
    }

    public static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>Empty for what isn't Base64 of UTF-8.</summary>
    public static string Decode(string text)
    {
        byte[] bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out int length) && Utf8.IsValid(bytes.AsSpan(0, length))
            ? Encoding.UTF8.GetString(bytes, 0, length)
            : "";
    }
}
