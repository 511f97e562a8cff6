using Roriv.Server.Inboxes;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public Inbox Inbox { get; init; } = new();
}
