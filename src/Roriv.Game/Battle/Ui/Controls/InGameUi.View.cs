namespace Roriv.Game.Battle;

public sealed partial class InGameUi
{
    public readonly HUDManager HUDManager = new();
    public readonly BattleUi battleUi = new();
    public readonly IndicatorsManagerUI indicatorsManager = new();
    public readonly BattleInfoUi battleInfoUi = new();
    public readonly DynamicJoystick moveJs = new("stick-move-knob");
    public readonly DynamicJoystick petMoveJs = new("stick-pet-knob");
    public readonly FloatingJoystick petShootJs = new(CallBackType.PetFire, FireBase(), HudKit.Piece("stick-fire-knob"));
    public readonly FloatingJoystick shootJs;
    public readonly ActiveButtonSetter activeItemA = new(id: 1);
    public readonly ActiveButtonSetter activeItemB = new(id: 2);
    public readonly EmojiSprayBattleButtonsController emojiSprayayJoystick = new();
    public readonly Node activeParentCg = Group();

    private readonly Node controls = Group();
    private readonly Node shootingEffect = Highlight(Palette.Saffron).Named("FireEmpowered");

    /// <summary>Not saffron, which on this stick is the full charge.</summary>
    private readonly Node rageEffect = Highlight(Palette.Iris).Named("UltimateEmpowered");

    private readonly UltimateCharge ultimate;
    private readonly ReviveButton revive = new();
    private readonly ReloadButton reload;
    private readonly HudButton suicideButton;
    private readonly Node pleaseMoveObject = Kit.Pill(76, Kit.Title(HudKit.Words("PleaseMove"), 38)).Pulsing(1.2f, 1);

    public InGameUi()
    {
        shootJs = new(CallBackType.Fire, FireBase().Holding(shootingEffect), HudKit.Piece("stick-fire-knob"));
        ultimate = new(rageEffect);
        reload = new(OnClickReloadBtn);
        var giveUp = HudKit.Piece("button-item", 1.6f).Holding(
            Kit.Image(Picture.Load("battle/fx/ghost"), 84).At(0, 22),
            Kit.Title(HudKit.Words("GiveUp"), 26).Sized(130, 36).At(0, -32));
        suicideButton = new(Key.Q, giveUp, OnClickSuicideBtn);
    }

    public FloatingJoystick rageJs => ultimate.Stick;
    public Node reloadCg => reload.Node;

    // The sticks lie lowest, because a floating one covers half of the screen.
    protected override Node Build() => Group(
        battleInfoUi,
        controls.Fill().Away().Named("Controls").Holding(
            moveJs.Named("MoveStick").Away(),
            petMoveJs.Named("PetMoveStick").Hidden(),
            shootJs.Named("FireStick").Away(),
            petShootJs.Named("PetFireStick").Hidden(),
            rageJs.Named("UltimateStick").Away(),
            activeParentCg.Fill().Away().Holding(activeItemA.Named("ItemA").Away(), activeItemB.Named("ItemB").Away()),
            reload.Named("Reload").Away(),
            revive,
            suicideButton.Named("GiveUp").Away(),
            pleaseMoveObject.At(0, -260).Away(),
            emojiSprayayJoystick.Hidden(),
            indicatorsManager),
        HUDManager,
        new ViewerModeHUD(),
        battleUi).Fill().With(new InGameKeyboard(this));

    private static Node FireBase() => HudKit.Piece("stick-fire-base");

    private static Node Highlight(Tone tone) => Kit.Rays(tone.Light, 364).Holding(Kit.Glow(tone, 260)).Hidden();
}
