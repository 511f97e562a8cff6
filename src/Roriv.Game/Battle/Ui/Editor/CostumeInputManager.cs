namespace Roriv.Game.Battle;

/// <summary>
/// The page on which the player rearranges the battle's controls. It edits a copy, which counts once it is saved.
/// </summary>
public sealed partial class CostumeInputManager : Page
{
    public const string PageName = "CostumeInput";

    private const float ScaleTolerance = 0.25f;

    private JoystickConfig currentConfig = new();
    private DragHandler? currentButton;

    public override void ShowPage(object? data)
    {
        BattleManager.Instance.InGameUI.BattleParentActivity(false, false);
        Edit(Data.Instance.SCostumeInput.JoystickCurrentConfig);
    }

    public override void HidePage(object? data) => BattleManager.Existing?.InGameUI.BattleParentActivity(true, false);

    public override void Back()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        SetPageActive(false);
    }

    public void Mirror()
    {
        Confirm();
        foreach (var entry in currentConfig.Buttons)
            (entry.Side, entry.Position.X) = (entry.Side == DragSide.Left ? DragSide.Right : DragSide.Left, -entry.Position.X);
        SetButtonsState();
    }

    public void Reset()
    {
        Confirm();
        Edit(Data.Instance.SCostumeInput.JoystickDefaultConfig);
    }

    public void Save()
    {
        Confirm();
        var layout = currentConfig.Copy();
        var change = new AccountChange(this, "SaveJoystickConfig", () => SocketIOController.Instance.SaveJoystickConfig(layout))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            WhenBusy = WhenBusy.Replace,
        };
        change.On(socket => ref socket.SaveJoystickConfigComplete,
            () => change.Take(store: () => Store(layout), show: () => SetPageActive(false))).Start();
    }

    private static void Confirm() => AudioManager.Sfx("SFX_Correct_Button");

    private void Edit(JoystickConfig layout)
    {
        currentConfig = layout.Copy();
        SetButtonsState();
    }

    private static void Store(JoystickConfig layout)
    {
        Data.Instance.SCostumeInput.JoystickCurrentConfig = layout;
        BattleManager.Existing?.SaveCostumeJoystickConfig?.Invoke();
    }

    private void Select(DragHandler button)
    {
        currentButton = button;
        SetButtonsState();
    }

    private void Scale(float scale)
    {
        currentButton?.Entry.Scale = scale;
        SetButtonsState();
    }

    private void SetAutoFire(bool isOn)
    {
        Confirm();
        currentConfig.AutoFire = isOn;
    }

    private void SetStickType(string stick, int type)
    {
        Confirm();
        currentConfig.Entry(stick).Type = (JoyStickState)type;
    }

    private void SetButtonsState()
    {
        foreach (var button in buttons)
            button.Show(currentConfig.Entry(button.LayoutName), isSelected: button == currentButton);
        moveType.SetSilently((int)currentConfig.Entry(ControlLayout.Movement).Type);
        fireType.SetSilently((int)currentConfig.Entry(ControlLayout.Fire).Type);
        autoFire.SetSilently(currentConfig.AutoFire);
        sizing.SetActive(currentButton is not null);
        scaleSlider.SetSilently(currentButton?.Entry.Scale ?? 1);
        ShowSides(movesOnLeft: currentConfig.Entry(ControlLayout.Movement).Side == DragSide.Left);
    }
}
