namespace Roriv.Game.Lobby;

// Not built yet: the whole page, and the team-up's ready state.
/// <summary>The lobby page.</summary>
public sealed class UIManager : Page
{
    /// <summary>Whether the player's team-up is ready, which locks the lobby.</summary>
    public bool IsTeamUpReady() => false;

    protected override Node BuildView() => Group();
}
