namespace Roriv.Rules.Join;

/// <summary>Whom a weapon's auto aim looks for.</summary>
public enum WeaponFireType
{
    Attacker = 0,
    Healer = 1,
    AttackerHealer = 2,
}

/// <summary>How a weapon charges while its button is held.</summary>
public sealed class HoldWeapon
{
    public bool Hold;
    public int StepCount;
    public float StepTime;
}

/// <summary>What a client needs to aim a weapon and to show it firing.</summary>
public sealed class HeroBattleWeapon
{
    public WeaponFireType weaponFireType;
    public float minAngle;
    public float maxAngle;

    /// <summary>0 for a weapon that strikes all around its owner.</summary>
    public float range;

    public bool isBouncy;
    public float width;

    /// <summary>The reach follows how far the stick is pulled. Together with <see cref="pass"/> it makes a lob.</summary>
    public bool dynamicRange;

    public bool pass;
    public bool aimPassThru;
    public int shotCount;
    public float delayBetweenShots;
    public HoldWeapon hold = new();
    public float damageRadius;
    public float angleModified = 1;
    public float radiusModified;
    public bool autoFireOnAiming;

    /// <summary>A copy that shares only its <see cref="hold"/>.</summary>
    public HeroBattleWeapon Copy() => (HeroBattleWeapon)MemberwiseClone();

    internal void TransferAsHero(Wire wire)
    {
        TransferFlags(wire);
        wire.Flag(ref autoFireOnAiming);
        wire.Spare(1);
        wire.Measure(ref range);
        wire.Byte(ref hold.StepCount);
        hold.Hold = hold.StepCount != 0;
        wire.Measure(ref hold.StepTime);
        wire.Float(ref minAngle);
        wire.Float(ref maxAngle);
        wire.Measure(ref damageRadius);
        wire.Measure(ref width);
        wire.Byte(ref shotCount);
        wire.Measure(ref delayBetweenShots);
    }

    internal void TransferAsPet(Wire wire)
    {
        TransferFlags(wire);
        wire.Spare(2);
        wire.Measure(ref range);
        wire.Measure(ref damageRadius);
        wire.Byte(ref shotCount);
        wire.Measure(ref delayBetweenShots);
    }

    private void TransferFlags(Wire wire)
    {
        wire.Enum(ref weaponFireType, bits: 2);
        wire.Flag(ref pass);
        wire.Flag(ref aimPassThru);
        wire.Flag(ref isBouncy);
        wire.Flag(ref dynamicRange);
    }
}
