/*
 * Creates the parts of the battle scene and arranges them in one tree. What lies under mapParent
 * shares the grid's coordinates and is hidden with it, while the HUD sits on its own canvas. The
 * other partial parts use these fields directly, and several managers still need their Init or
 * Initial call before play.
 */
namespace Roriv.Game.Battle;

public sealed partial class BattleManager
{
    /// <summary>The map and all that stands on it. Its local units are the grid's cells.</summary>
    public readonly Node mapParent = new("Map");

    /// <summary>
    /// A sibling of mapParent, not its child, so hiding or greying the field has to be done to
    /// both.
    /// </summary>
    public readonly Node EnvironmentWall = new("EnvironmentWall");
    public readonly Node damageParent = new("Damage");
    public readonly Canvas gameCanvas = new();
    public readonly ScreenEffects screenEffects = new();

    /// <summary>
    /// Field initialisers run before the constructor body sets Driver, so the constructors called
    /// here cannot reach this battle through BattleManager.Instance.
    /// </summary>
    public readonly GridPhysics GridPhysics = new();
    public readonly PetManager PetManager = new();
    public readonly TransformHeroManager TransformHeroManager = new();

    public readonly Camera_Battle camera_Battle = new();
    public readonly ThemeManager ThemeManager = new();
    public readonly BulletManager BulletManager = new();
    public readonly SprayManager SprayManager = new();
    public readonly FuseManager FuseManager = new();
    public readonly BallManager Ballmanager = new();

    public readonly BoostManager BoostManager = new();
    public readonly InGameUi InGameUI = new();

    public Camera camera => camera_Battle.camera;
    public Joystick moveJs => InGameUI.moveJs;
    public Joystick petMoveJs => InGameUI.petMoveJs;
    public FloatingJoystick shootJs => InGameUI.shootJs;
    public FloatingJoystick rageJs => InGameUI.rageJs;
    public FloatingJoystick petShootJs => InGameUI.petShootJs;

    protected override Node Build() =>
        Group(
            EnvironmentWall,
            mapParent.Holding(damageParent),
            camera_Battle,
            ThemeManager,
            BulletManager,
            SprayManager,
            FuseManager,
            Ballmanager,
            BoostManager,
            screenEffects,
            gameCanvas.Holding(InGameUI));
}
