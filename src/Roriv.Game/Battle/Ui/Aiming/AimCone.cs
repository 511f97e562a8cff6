using Roriv.Engine.Drawing.Lines;

namespace Roriv.Game.Battle;

/// <summary>
/// Shows where a weapon will reach: a strip, a fan, a circle, a strip that bounces, or the arc of a lob. As an auto-fire
/// companion it also pulls the trigger as soon as an enemy lies inside its shape.
/// </summary>
public sealed partial class AimCone(bool isAutoFireAim = false) : Component
{
    private const float LeastWidth = 0.1f;

    public HeroBattleWeapon weapon = new();
    public bool isCircle;

    private readonly Mesh mesh = new();
    private readonly Mesh rim = new() { Color = Color.White.WithAlpha(0.12f), EdgeWidth = 0.07f };
    private readonly Node shape = new();
    private readonly Mesh chevrons = new();
    private Joystick? joystick;
    private Tween? holdTint;
    private Color restColor;
    private Vector2 direction = Vector2.UnitX;
    private int firstAngle;
    private int secondAngle;
    private bool isRage;

    /// <summary>The colour of the rim. The inside is darker, to stand out against sand.</summary>
    public Color Color
    {
        get;
        set
        {
            field = value;
            rim.Edge = Color.Lerp(value, Color.White, 0.4f).WithAlpha(0.9f);
            mesh.Color = isAutoFireAim ? value : Color.Lerp(value, Palette.Night, 0.7f).WithAlpha(value.A * 0.7f);
            chevrons.Color = value.WithAlpha(0.75f);
        }
    }

    private static JoystickConfig Layout => Data.Instance.SCostumeInput.JoystickCurrentConfig;
    private bool IsSwitchedOff => isAutoFireAim && !Layout.AutoFire;
    private bool IsThrown => weapon.dynamicRange && weapon.pass;

    /// <summary>An aim is drawn as high as its shots fly. Lobs, blasts and kicks are aimed at the floor.</summary>
    public static float HeightOf(HeroBattleWeapon weapon) =>
        weapon is { range: 0 } or { dynamicRange: true, pass: true } || BattleManager.Instance.MainPlayer is { HasBall: true }
            ? 0
            : Bullet.Lift;

    public void Initial(HeroBattleWeapon _weapon, bool _isRage, bool isPet = false)
    {
        var battle = BattleManager.Instance;
        (isRage, joystick) = (_isRage, isPet ? battle.petShootJs : _isRage ? battle.rageJs : battle.shootJs);
        SetData(_weapon);
    }

    /// <summary>Chooses the shape; again whenever the weapon's angle or radius is modified.</summary>
    public void SetData(HeroBattleWeapon _weapon)
    {
        weapon = _weapon;
        isCircle = weapon.range == 0 || IsThrown;
        (firstAngle, secondAngle) =
            ((int)(weapon.minAngle * weapon.angleModified), (int)(weapon.maxAngle * weapon.angleModified));
    }

    public void SetAimCone(Vector2 aimPos)
    {
        if (IsSwitchedOff)
            return;
        Node.SetActive(true);
        direction = Maths.Direction(aimPos.Angle());
        Node.Position = IsThrown ? aimPos * weapon.range : Vector2.Zero;
        shape.Y = HeightOf(weapon);
        if (IsThrown)
            KeepOnMap();
    }

    public void ResetAimCone() => Node.SetActive(false);

    /// <summary>Shows a held shot charging.</summary>
    public void SetAimColor()
    {
        if (weapon.hold is { Hold: true, StepTime: > 0 } hold && !IsSwitchedOff && holdTint is null)
            StartTint(hold.StepTime * hold.StepCount);
    }

    public void ResetAimColor()
    {
        if (holdTint is null)
            return;
        holdTint.Kill();
        (holdTint, Color) = (null, restColor);
    }

    protected override Node Build()
    {
        Color = isAutoFireAim ? VisualDataBattle.Instance.autoAimColor : VisualDataBattle.Instance.defaultAimColor;

        // The rim lies over the tiles, or an aim into a bush or behind a fence could not be seen.
        return Group(shape.With(mesh).With(chevrons).Holding(rim.Sorted(SortingLayer.Effects, -1))).Sorted(SortingLayer.Floor, 5);
    }

    // Late, so that the shape starts where the hero has walked to in this frame.
    protected override void OnLateFrame()
    {
        if (joystick is null || IsSwitchedOff)
            return;
        mesh.Clear();
        chevrons.Clear();
        WatchFirePermission();
        var range = weapon.range * (weapon.dynamicRange ? joystick.GetMagnitude() : 1);
        if (isCircle)
            BuildFan(weapon.damageRadius + weapon.radiusModified, start: 0, spread: 360, stopsAtWalls: false);
        else if (weapon.isBouncy)
            BuildReflected(range);
        else if (Math.Abs(firstAngle) + Math.Abs(secondAngle) is > 1 and var spread)
            BuildFan(range, direction.Angle() + firstAngle, spread, !weapon.aimPassThru);
        else
            BuildStrip(range);
        if (!isAutoFireAim)
            Outline();
    }

    private void StartTint(float seconds)
    {
        restColor = Color;
        holdTint = Tween.Value(() => Color, color => Color = color, Data.Instance.SCaches.holdAimColor, seconds).For(this);
    }

    private void KeepOnMap()
    {
        var battle = BattleManager.Instance;
        var firstCell = battle.mapParent.WorldPosition;
        var lastCell = firstCell + new Vector2(battle.Store.map.width - 1, battle.Store.map.height - 1);
        Node.WorldPosition = Vector2.Clamp(Node.WorldPosition, firstCell, lastCell);
    }
}
