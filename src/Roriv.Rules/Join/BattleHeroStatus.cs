namespace Roriv.Rules.Join;

/// <summary>A body in battle: a hero, a pet, or the form that a hero can take. On its own it travels as such a form.</summary>
public sealed class BattleHeroStatus : IWireRecord
{
    public ushort maxHealth;
    public byte maxAmmo;
    public byte heroId;
    public byte ownerId;
    public byte skinId;
    public bool movementJoyStickState;
    public bool fireJoyStickState;
    public bool rageJoyStickState;
    public bool activeJoyStickState;
    public HeroBattleWeapon defaultWeapon = new();
    public HeroBattleWeapon ultimateWeapon = new();

    public BattleHeroStatus Copy()
    {
        var copy = (BattleHeroStatus)MemberwiseClone();
        copy.defaultWeapon = defaultWeapon.Copy();
        copy.ultimateWeapon = ultimateWeapon.Copy();
        return copy;
    }

    public void Transfer(Wire wire)
    {
        wire.Byte(ref heroId);
        wire.Byte(ref ownerId);
        wire.Byte(ref maxAmmo);
        wire.UInt16(ref maxHealth);
        TransferControls(wire);
    }

    internal void TransferControls(Wire wire)
    {
        wire.Flag(ref movementJoyStickState);
        wire.Flag(ref fireJoyStickState);
        wire.Flag(ref rageJoyStickState);
        wire.Flag(ref activeJoyStickState);
        wire.Spare(4);
        defaultWeapon.TransferAsHero(wire);
        ultimateWeapon.TransferAsHero(wire);
    }
}
