namespace Roriv.Game.Battle;

/// <summary>The indicators on the floor that show where one weapon will reach.</summary>
internal sealed class WeaponAim
{
    /// <summary>Auto fire waits for a target in the middle of the aim.</summary>
    private const float autoFireDivideValue = 2;

    private readonly AimCone cone;
    private readonly AimCone? autoFireCone;
    private readonly AimCone? curve;

    public WeaponAim(Node root, HeroBattleWeapon weapon, bool isRage, bool isPet = false, bool firesByItself = true)
    {
        var visuals = VisualDataBattle.Instance;
        Weapon = weapon;
        cone = root.Add(visuals.Cone());
        cone.Initial(weapon, isRage, isPet);
        if (firesByItself)
        {
            autoFireCone = root.Add(visuals.AutoFireCone());
            autoFireCone.Initial(Narrowed(weapon), isRage, isPet);
        }

        if (weapon is { dynamicRange: true, pass: true })
            curve = root.Add(visuals.curveAim());
        Hide();
    }

    public HeroBattleWeapon Weapon { get; }

    public void Show(Vector2 aim)
    {
        cone.SetAimCone(aim);
        cone.SetAimColor();
        autoFireCone?.SetAimCone(aim);
        curve?.Node.SetActive(true);
        curve?.Curve(Vector2.Zero, cone.Node.Position, (int)aim.Angle());
    }

    public void Hide()
    {
        ResetCharge();
        cone.ResetAimCone();
        autoFireCone?.ResetAimCone();
        curve?.Node.SetActive(false);
    }

    /// <summary>How far a weapon that charges while it is held has come. It does so unseen while it cools down.</summary>
    public int HoldStepSince(DateTime pressedAt) => Weapon.hold is { Hold: true, StepTime: > 0 } hold
        ? (int)Math.Clamp((Clock.Now - pressedAt).TotalSeconds / hold.StepTime, 0, Math.Min(hold.StepCount, byte.MaxValue))
        : 0;

    public void ResetCharge() => cone.ResetAimColor();

    /// <summary>After a change of the weapon's spread or blast.</summary>
    public void Reshape()
    {
        cone.SetData(Weapon);
        autoFireCone?.SetData(Narrowed(Weapon));
    }

    private static HeroBattleWeapon Narrowed(HeroBattleWeapon weapon)
    {
        var narrow = weapon.Copy();
        narrow.width /= autoFireDivideValue;
        narrow.minAngle /= autoFireDivideValue;
        narrow.maxAngle /= autoFireDivideValue;
        return narrow;
    }
}
