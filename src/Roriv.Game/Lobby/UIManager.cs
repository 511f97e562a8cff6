using Roriv.Game.Lobby.Chests;
using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Lobby;

// Not built yet: the buttons and widgets.
/// <summary>The lobby page.</summary>
public sealed partial class UIManager : Page
{
    public readonly Node purpleBackGround = Kit.Backdrop().Hidden();
    public readonly ChestControllerInMenuUI chestControllerInMenu = new();

    public bool IsTeamUpReady() => Party.IsLocked;

    public bool IsInTeamUp() => Party.Exists;

    public bool CanClickCharacterSelect() => Exists;

    public void PushUIMangerInPageStack() { }

    public void Battle() => Game.Battle.Search.MatchMake.Instance.SetState(true, null);

    public override void SetPageProperty()
    {
        MenuCharacterController.Instance.Initial().Forget();
        chestControllerInMenu.Init();
        CurrenciesManager.Instance.UpdateCurrencyData();
        SplashScreen.Existing?.Hide();
    }

    public override void ShowPage(object? data) => CurrenciesManager.Instance.Show();

    public override void HidePage(object? data) => CurrenciesManager.Instance.Hide();

    protected override Node BuildView() => Group(
        chestControllerInMenu.Pin(Anchor.Bottom, 0, Kit.Margin),
        Kit.PrimaryButton("Battle", Battle).Pin(Anchor.BottomRight, Kit.Margin, Kit.Margin).Named("BattleButton"));
}
