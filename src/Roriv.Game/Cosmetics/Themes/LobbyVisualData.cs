namespace Roriv.Game.Cosmetics.Themes;

/// <summary>The icons of the lobby themes, in the order in which the choosers list them.</summary>
public sealed class LobbyVisualData
{
    public List<LobbyVisualModel> Lobbies = [.. ThemeList.All.Select(theme => new LobbyVisualModel(theme.Id, theme.Icon))];

    public LobbyVisualModel? GetLobbyVisualModel(int id) => Lobbies.Find(lobby => lobby.Id == id);
}

/// <summary>The icon of a lobby theme.</summary>
public sealed record LobbyVisualModel(int Id, Picture icon);
