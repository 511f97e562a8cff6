using System.Text.Json.Nodes;
using Roriv.Server.Profiles;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public Dictionary<string, Achievement> Achievements { get; } = Achievement.In(Read<JsonObject>(folder, "achievements"));
}
