namespace Roriv.Game.Lobby;

/// <summary>The scene "MainMenu" and the lobby's pages.</summary>
public static class LobbyContent
{
    // Not built yet: the lobby. Until then the scene shows the kit.
    public static void Define() => Stage.Define("MainMenu", () =>
    {
        SplashScreen.Existing?.Hide();
        var lobby = new KitSheet { pageName = "UIManager", isActivated = true };
        return [new PageManager().Holding(lobby, new PhysicalBack()), new LoaderManager()];
    });
}
