using System.Text.Json.Nodes;
using Roriv.Server.Clans;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public ClanRules Clans { get; } = new(Read<JsonNode>(folder, "clans"));

    public ResidentClan[] ResidentClans { get; } = Read<ResidentClan[]>(folder, "resident-clans");
}
