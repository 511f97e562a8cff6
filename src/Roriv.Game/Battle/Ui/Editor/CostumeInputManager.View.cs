namespace Roriv.Game.Battle;

public sealed partial class CostumeInputManager
{
    private const float HeaderHeight = 250;

    private readonly List<DragHandler> buttons = [];
    private readonly Node moveOptions = Row(gap: 24);
    private readonly Node fireOptions = Row(gap: 24);
    private readonly Node sizing = Kit.Pill(84);
    private KitDropDown moveType = null!;
    private KitDropDown fireType = null!;
    private Toggle autoFire = null!;
    private Slider scaleSlider = null!;

    protected override Node BuildView()
    {
        moveType = TypeChooser(ControlLayout.Movement, JoyStickState.Movable).Named("MoveType");
        fireType = TypeChooser(ControlLayout.Fire, JoyStickState.FixOnFinger).Named("FireType");
        autoFire = Kit.Switch(false, SetAutoFire).Named("AutoFire");
        scaleSlider = Kit.Slider(1 - ScaleTolerance, 1 + ScaleTolerance, 1, Scale).Named("Size");
        buttons.AddRange(
            Handle(ControlLayout.Movement, HudKit.Piece("stick-move-base").Holding(HudKit.Piece("stick-move-knob"))),
            Handle(ControlLayout.Fire, HudKit.Piece("stick-fire-base").Holding(HudKit.Piece("stick-fire-knob"))),
            Handle(ControlLayout.Ultimate, HudKit.Piece("ultimate-ready").Sized(UltimateCharge.Size)),
            Handle(ControlLayout.Revive, HudKit.Piece("button-revive")),
            Handle(ControlLayout.Reload, HudKit.Piece("button-reload", 1.1f)),
            Handle(ControlLayout.ActiveA, HudKit.Piece("button-item", 1.1f).Holding(Kit.Title("1", 48))),
            Handle(ControlLayout.ActiveB, HudKit.Piece("button-item", 1.1f).Holding(Kit.Title("2", 48))),
            Handle(ControlLayout.EmojiSpray, HudKit.Piece("button-emoji", 1.1f)));

        // The controls lie uppermost, so that each can be picked up again wherever it was dropped.
        return Group(
            Kit.Veil(),
            Group(
                new Box(Palette.Edge.WithAlpha(0.5f)).Wide(3).FillHeight(),
                Kit.Pill(56, Kit.Caption(HudKit.Words("DragHint"), 28)).Pin(Anchor.Top, 0, 24),
                sizing.Holding(Kit.Text(HudKit.Words("Size"), 30), scaleSlider).Pin(Anchor.Top, 0, 100))
                .Fill(0, HeaderHeight, 0, 0).Holding(buttons),
            Header());
    }

    private Node Header() => Group(
        Row(gap: 28, Kit.BackButton(Back), Kit.Title(HudKit.Words("EditControls"), 52)).Unmirrored()
            .Pin(Anchor.TopLeft, Kit.Margin, 32),
        Row(gap: 20,
            Kit.PlainButton(HudKit.Words("ResetControls"), Reset, 72).Named("Reset"),
            Kit.PrimaryButton(HudKit.Words("SaveControls"), Save, 72).Named("Save")).Unmirrored()
                .Pin(Anchor.TopRight, Kit.Margin, 38),
        moveOptions.Holding(Kit.Text(HudKit.Words("MovementJoyStickTypes"), 28), moveType),
        Kit.SecondaryButton(HudKit.Words("Mirror"), Mirror, 72).Named("Mirror").Pin(Anchor.Top, 0, 38),
        fireOptions.Holding(
            Kit.Text(HudKit.Words("FireJoyStickTypes"), 28), fireType, Kit.Text(HudKit.Words("AutoFire"), 28), autoFire),
        Kit.Divider().Pin(Anchor.Bottom)).With(new Box(Palette.Dusk)).Tall(HeaderHeight).FillWidth().Pin(Anchor.Top);

    /// <summary>Each stick's options stand on the stick's side.</summary>
    private void ShowSides(bool movesOnLeft)
    {
        moveOptions.Pin(movesOnLeft ? Anchor.BottomLeft : Anchor.BottomRight, Kit.Margin, 30);
        fireOptions.Pin(movesOnLeft ? Anchor.BottomRight : Anchor.BottomLeft, Kit.Margin, 30);
    }

    private KitDropDown TypeChooser(string stick, JoyStickState last)
    {
        var types = Enum.GetValues<JoyStickState>().Where(type => type <= last);
        var chooser = new KitDropDown { Options = [.. types.Select(type => HudKit.Words(type.ToString()))] };
        chooser.Opened += Confirm;
        chooser.Changed += type => SetStickType(stick, type);
        return chooser;
    }

    private DragHandler Handle(string name, Node picture) =>
        new DragHandler(name, picture, buttons, Select).Named($"Place{name}");
}
