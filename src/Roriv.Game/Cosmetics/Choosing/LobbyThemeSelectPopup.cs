using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Rewards;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>Chooses the lobby's theme, and closes once a new one is on screen.</summary>
public sealed class LobbyThemeSelectPopup() : ThemeSelectPopup("ChooseLobby")
{
    private readonly RepeatedRequest ownedThemesRequest = new();

    protected override int SelectedId => Player.SelectedLobbyThemeId;

    private static SocketIOController Socket => SocketIOController.Instance;

    public override void SetPageEvents()
    {
        base.SetPageEvents();
        this.Listen(LobbyThemeController.Instance, host => ref host.OnLobbyThemeChanged, Close);

        // The theme's host listens too, and has stored the list by then.
        this.Listen(Socket, socket => ref socket.GetPlayerLobbyThemesComplete, _ =>
        {
            if (ownedThemesRequest.Stop())
                SpawnThemeItems();
        });
    }

    public override void SetPageProperty() => ownedThemesRequest.Start(this, () => Socket.GetPlayerLobbyThemes());

    public override void ShowPage(object? data)
    {
        TutorialManager.Instance.SleepTutorial();
        base.ShowPage(data);
    }

    protected override bool IsOffered(LobbyThemeModel theme) =>
        base.IsOffered(theme) || ThemeOffers.IsCalendarEventReward(theme.Id);

    protected override void OnSelectPopupItem(int id)
    {
        var change = new AccountChange(this, "SetLobbyTheme", () => Socket.SetLobbyTheme(id, Party.Exists))
        {
            WhenBusy = WhenBusy.Queue,
        };
        change.On(socket => ref socket.SetLobbyThemeComplete,
            (selected, status) => change.Take(store: status == "ok" ? () => SetThemeVisual(selected) : null)).Start();
    }

    /// <summary>A purchase selects nothing on the server, so the choice is sent as well.</summary>
    protected override void OnBuyThemeItemComplete(int id)
    {
        OnSelectPopupItem(id);
        SetThemeVisual(id);
        RewardManager.Existing?.ShowReward(new LobbyThemeRewardModel(new(id)), new BaseClaimModel());
    }

    private static void SetThemeVisual(int id)
    {
        if (Player.SelectedLobbyThemeId == id)
            return;
        Player.SelectedLobbyThemeId = id;
        LobbyThemeController.Existing?.ChangeLobbyTheme(id);
    }
}
