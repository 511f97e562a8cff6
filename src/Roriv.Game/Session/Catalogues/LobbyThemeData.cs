namespace Roriv.Game.Session.Catalogues;

/// <summary>What builds each lobby theme. The first stands in for any that isn't listed.</summary>
public sealed class LobbyThemeData
{
    public List<LobbyDataModel> Lobbies = [new(0, new("LobbyThemes/Garden", Cosmetics.Themes.Garden.Build))];

    /// <summary>Builds a theme under a node. The caller gives it its model and starts it.</summary>
    public Node InstantiateLobbyTheme(int id, Node parent)
    {
        var entry = Lobbies.Find(lobby => lobby.Id == id) ?? Lobbies[0];
        return AssetCatalogue.Instantiate(entry.reference, parent)
            ?? throw new InvalidOperationException($"\"{entry.reference}\" builds no lobby theme.");
    }
}

/// <summary>What builds one lobby theme.</summary>
public sealed record LobbyDataModel(int Id, AssetReference reference);
