using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Engine.Assets;

namespace Roriv.Tools.Careers;

/// <summary>Reads the game's numbers as they lie in content/server.</summary>
internal static class Catalogue
{
    private static readonly JsonDocumentOptions Options = new() { CommentHandling = JsonCommentHandling.Skip };

    public static JsonNode Read(string name) =>
        JsonNode.Parse(File.ReadAllText(Content.PathOf($"server/{name}.json")), documentOptions: Options)!;
}
