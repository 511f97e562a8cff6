namespace Roriv.Game.Lobby;

/// <summary>How other features reach the lobby page.</summary>
public static class LobbyFinding
{
    /// <summary>The lobby page, or none outside the lobby.</summary>
    public static UIManager? GetUIManager(this Utility _) =>
        Remembered(() => PageManager.Existing?.GetPageByName(nameof(UIManager)) as UIManager);

    public static UIManager? GetUIManager(this Utility _, Node uiManagerChild) =>
        Remembered(() => uiManagerChild.GetInParent<UIManager>());

    private static UIManager? Remembered(Func<UIManager?> find)
    {
        var found = Runtime.Local<Found>();
        return found.Page.IsAlive() ? found.Page : found.Page = find();
    }

    private sealed class Found
    {
        public UIManager? Page;
    }
}
