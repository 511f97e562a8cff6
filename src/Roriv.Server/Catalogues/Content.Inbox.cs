using Roriv.Server.Inboxes;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public Greetings Greetings { get; } = Read<Greetings>(folder, "inbox");
}
