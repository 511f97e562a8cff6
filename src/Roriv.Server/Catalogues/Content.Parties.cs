using Roriv.Server.Parties;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public PartyRoles Parties { get; } = Read<PartyRoles>(folder, "parties");
}
