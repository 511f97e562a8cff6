using Roriv.Server.Tournaments;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public Series[] Tournaments { get; } = Read<Series[]>(folder, "tournaments");
}
