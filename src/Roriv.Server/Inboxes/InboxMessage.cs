using Roriv.Server.Catalogues;
using Roriv.Server.Requests;

namespace Roriv.Server.Inboxes;

/// <summary>A text in the inbox.</summary>
public sealed record InboxMessage(Place Type, Localized Title, Localized Description, DateTimeOffset PostedAt)
{
    public bool Seen { get; set; }

    internal object ToWire(DateTimeOffset now) => new { Type, Time = Answer.Duration(now - PostedAt), Title, Description, Seen };
}
