namespace Roriv.Game.Cosmetics.Themes;

/// <summary>What builds each lobby theme. The first stands in for any that isn't listed.</summary>
public sealed class LobbyThemeData
{
    public List<LobbyDataModel> Lobbies =
        [.. ThemeList.All.Select(theme => new LobbyDataModel(theme.Id, new($"LobbyThemes/{theme.Id}", theme.Build)))];

    /// <summary>Builds a theme under a node.</summary>
    /// <remarks>Until the caller starts it, it takes no input and keeps inside that node's box.</remarks>
    public Node InstantiateLobbyTheme(int id, Node parent)
    {
        var entry = Lobbies.Find(lobby => lobby.Id == id) ?? Lobbies[0];
        var theme = AssetCatalogue.Instantiate(entry.reference, parent)
            ?? throw new InvalidOperationException($"\"{entry.reference}\" builds no lobby theme.");
        (theme.IgnoresPointer, theme.Clips) = (true, true);
        return theme;
    }
}

/// <summary>What builds one lobby theme.</summary>
public sealed record LobbyDataModel(int Id, AssetReference reference);
