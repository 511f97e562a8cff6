using Roriv.Game.StartUp;

namespace Roriv.Game.Battle;

/// <summary>A spectator's way out.</summary>
public sealed class ViewerModeHUD : Component
{
    private const float CoverSeconds = 1;

    public void ExitViewerMode()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        SplashScreen.Instance.Show();
        CallLater(() => Stage.Load("MainMenu"), CoverSeconds);
        BattleManager.Instance.DisableMap();
    }

    protected override Node Build() =>
        Kit.DangerButton(HudKit.Words("Leave"), ExitViewerMode, 72).Named("StopWatching")
            .Pin(Anchor.TopRight, Kit.Margin, BaseModeHUD.Top);

    protected override void OnCreated() => Node.SetActive(Data.Instance.SBattleData.matchMake.isViewer);
}
