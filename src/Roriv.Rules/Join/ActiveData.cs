namespace Roriv.Rules.Join;

/// <summary>The condition under which an active item may be used.</summary>
public enum ActiveItemTypes
{
    None = 0,
    PetRangeStatus = 1,
    PetStatus = 2,
    RageStatus = 3,
    HealthStatus = 4,
    AngleModifierStatus = 5,
    MagazineModifierStatus = 6,
}

/// <summary>One of a hero's two item buttons.</summary>
public sealed class ActiveData : IWireRecord
{
    public ActiveItemTypes itemType;

    /// <summary>The condition's number: a distance to the pet, or a share of full health.</summary>
    public float itemValue;

    public int cooldownInterval;

    /// <summary>The share of the cooldown still to wait, from 0 to 1.</summary>
    public float cooldownRemaining;

    public int maxCount;
    public int itemCount;

    public void Transfer(Wire wire)
    {
        wire.Enum(ref itemType);
        wire.Signed(ref itemValue);
        wire.Byte(ref cooldownInterval);
        var waited = 1 - cooldownRemaining;
        wire.Scaled(ref waited, 255);
        cooldownRemaining = 1 - waited;
        wire.Byte(ref itemCount);
        wire.Byte(ref maxCount);
    }
}
