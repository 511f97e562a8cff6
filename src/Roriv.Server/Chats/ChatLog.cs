using Roriv.Server.Requests;

namespace Roriv.Server.Chats;

/// <param name="Content">A text, the number of a quick text or an emoji, or the word of an event.</param>
/// <param name="Target">Whom an event is about, if not its sender.</param>
public sealed record ChatLine(int Id, string Sender, MessageType Type, string Content, DateTimeOffset At, string? Target = null)
{
    /// <summary>As the party's and the result's chat send it, in answers and in signals.</summary>
    internal object ToWire(DateTimeOffset now) => new
    {
        Sender,
        Type,
        Content = Type == MessageType.Text ? Utterance.Encode(Content) : Content,
        Date = Answer.Duration(now - At),
    };
}

/// <summary>The last lines of one conversation, numbered from 1. It can be stored as JSON.</summary>
public sealed class ChatLog
{
    public List<ChatLine> Lines { get; init; } = [];
    public int Capacity { get; init; } = 100;

    internal int LastId => Lines is [.., var last] ? last.Id : 0;

    /// <summary>Adds what the server itself says: an event, or a bot's line.</summary>
    internal ChatLine Add(string sender, MessageType type, string content, DateTimeOffset now, string? target = null)
    {
        Lines.Add(new ChatLine(LastId + 1, sender, type, content, now, target));
        Lines.RemoveRange(0, Math.Max(0, Lines.Count - Capacity));
        return Lines[^1];
    }

    /// <summary>Adds what a player says. Null for a bad line, or a repeat of one that his client hasn't seen yet.</summary>
    internal ChatLine? Say(Utterance said, DateTimeOffset now) =>
        !said.IsValid
        || After(said.LastMessageId).Any(line => (line.Sender, line.Type, line.Content) == (said.Sender, said.Type, said.Content))
            ? null
            : Add(said.Sender, said.Type, said.Content, now);

    internal IEnumerable<ChatLine> After(int id) => Lines.Where(line => line.Id > id);

    /// <summary>The "Messages" member of the party's and the result's answers.</summary>
    internal Dictionary<int, object> ToWire(int after, DateTimeOffset now) =>
        After(after).ToDictionary(line => line.Id, line => line.ToWire(now));
}
