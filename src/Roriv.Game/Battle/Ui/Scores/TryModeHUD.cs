using Roriv.Game.StartUp;

namespace Roriv.Game.Battle;

/// <summary>The practice ground's two buttons: to leave, and to rearrange the controls.</summary>
public sealed class TryModeHUD : BaseModeHUD
{
    private readonly RepeatedRequest exit = new();

    public void ExitTryMode()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        exit.Start(this, () => InGameUi.Send(PressedButton.ExitTryMode));
        SplashScreen.Instance.Show();
        Battle.DisableMap();
    }

    public void EditInput()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(CostumeInputManager.PageName);
    }

    protected override Node Build() => Group(
        Row(gap: 20,
            Kit.Button(Palette.Iris, EditInput, 72, Kit.Icon("settings", 44), Kit.Title(HudKit.Words("EditControls"), 28))
                .Named("EditControls"),
            Kit.DangerButton(HudKit.Words("Leave"), ExitTryMode, 72).Named("Leave")).Unmirrored()
                .Pin(Anchor.TopRight, Kit.Margin, Top)).Fill();

    protected override void OnCreated() => this.Listen(Battle, battle => ref battle.EndTutorialBattleEvent, _ => exit.Stop());

    protected override void SetModeData() { }
}
