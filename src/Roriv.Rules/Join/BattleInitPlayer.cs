/*
 * Carries a hero's or pet's state through a Wire in one fixed field order, with the same methods
 * for writing and reading. JoinAnswer calls TransferAsHero for participants and TransferAsPet for
 * pets, whose extra data sits in a separate PetInitData. Both need the battle clock's gameTime
 * beforehand, because durations travel as total and remaining time and the start is worked out
 * from them. Moving a field changes the format in both directions at once.
 */
namespace Roriv.Rules.Join;

/// <summary>A hero or pet as it stood when the client joined, or when the pet appeared.</summary>
public sealed class BattleInitPlayer
{
    public List<int> emojis = [];
    public List<int> sprays = [];
    public float emojiSprayCooldown;
    public byte pid;
    public byte teamid;
    public Vector2 initPosition;
    public float speed;
    public ushort killCount;
    public ushort deathCount;
    public ushort playerTick;
    public bool transformState;
    public byte transformHero;
    public ushort transformMaxHealth;
    public TransformInitData transformInitData = new();

    /// <summary>Which weapon <see cref="angleModified"/> applies to: 0 the main one, 1 the ultimate.</summary>
    public int weaponAngleModified;

    public float angleModified = 1;
    public int weaponRadiusModified;
    public float radiusModified;
    public int magazineModified;
    public short overallHealthModified;

    /// <summary>Whom this hero has marked, how often, and how many marks it takes.</summary>
    public int targetPid, targetStep, targetLimit;

    public int activeCount;
    public int damage;
    public int criticalDamage;
    public ushort movementId;
    public List<ActiveData> actives = [];
    public BattleHeroStatus battleHeroStatus = new();

    /// <summary>A copy with a body of its own. It shares the decks and items, which belong to the player.</summary>
    public BattleInitPlayer Copy()
    {
        // The clone copies references, so the lists and transformInitData stay common to both
        // objects; only the body is replaced.
        var copy = (BattleInitPlayer)MemberwiseClone();
        copy.battleHeroStatus = battleHeroStatus.Copy();
        return copy;
    }

    /// <summary>A participant's entry, up to its lists of bullets, pets, emojis and sprays.</summary>
    internal void TransferAsHero(Wire wire, float gameTime)
    {
        wire.Byte(ref pid);
        wire.Byte(ref teamid);
        wire.ExactPoint(ref initPosition, MirrorForm.Character);
        wire.UInt16(ref battleHeroStatus.maxHealth);
        wire.Byte(ref battleHeroStatus.maxAmmo);
        wire.Byte(ref battleHeroStatus.heroId);
        wire.Byte(ref battleHeroStatus.skinId);
        TransferTransformation(wire, gameTime);
        wire.UInt16(ref killCount);
        wire.UInt16(ref deathCount);
        wire.UInt16(ref playerTick);
        // The body's own Transfer does not fit here: its health, ammo and hero id have already
        // passed above in another order, with the skin and without ownerId, so only the sticks and
        // weapons are left.
        battleHeroStatus.TransferControls(wire);
        TransferModifiers(wire);
        wire.Byte(ref targetPid);
        wire.Byte(ref targetStep);
        wire.Byte(ref targetLimit);
        wire.List(actives);
        // Taken from the list after its transfer, so that the number is also right when the list
        // has just been read.
        activeCount = actives.Count;
        wire.Int32(ref damage);
        wire.Int32(ref criticalDamage);
        wire.Signed(ref speed);
        wire.UInt16(ref movementId);
    }

    internal void TransferAsPet(Wire wire, PetInitData pet, float gameTime)
    {
        wire.Byte(ref pid);
        pet.pid = pid;
        wire.Byte(ref teamid);
        wire.Byte(ref pet.ownerid);
        wire.ExactPoint(ref initPosition, MirrorForm.Character);
        wire.UInt16(ref battleHeroStatus.maxHealth);
        wire.Byte(ref battleHeroStatus.maxAmmo);
        // Worked out before maxTime is transferred, since reading overwrites both. With a start at
        // 10, a length of 20 and the clock at 25, 5 seconds are left; the reader gets the start
        // back as 25 - (20 - 5) = 10.
        var timeLeft = pet.initTime + pet.maxTime - gameTime;
        wire.Scaled(ref pet.maxTime, 1);
        wire.Scaled(ref timeLeft, 1);
        pet.initTime = gameTime - (pet.maxTime - timeLeft);
        wire.Byte(ref battleHeroStatus.heroId);
        wire.Enum(ref pet.followTargetType);
        battleHeroStatus.defaultWeapon.TransferAsPet(wire);
        wire.Byte(ref weaponRadiusModified);
        wire.Signed(ref radiusModified);
        wire.Int16(ref overallHealthModified);
        wire.Int32(ref damage);
        wire.Int32(ref criticalDamage);
        wire.UInt16(ref movementId);
    }

    private void TransferTransformation(Wire wire, float gameTime)
    {
        var timeLeft = transformInitData.initTime + transformInitData.maxTime - gameTime;
        wire.Byte(ref transformHero);
        // No flag travels for this: hero id 0 means that there is no transformation.
        transformState = transformHero != 0;
        wire.UInt16(ref transformMaxHealth);
        wire.Measure(ref transformInitData.maxTime);
        wire.Measure(ref timeLeft);
        transformInitData.initTime = gameTime - (transformInitData.maxTime - timeLeft);
    }

    private void TransferModifiers(Wire wire)
    {
        // Travels as the difference from 1, so a factor of 1.25 is passed as 0.25 and an unchanged
        // one as 0.
        var angleChange = angleModified - 1;
        wire.Byte(ref weaponAngleModified);
        wire.Signed(ref angleChange);
        angleModified = angleChange + 1;
        wire.Byte(ref weaponRadiusModified);
        wire.Signed(ref radiusModified);
        wire.Offset(ref magazineModified);
        wire.Int16(ref overallHealthModified);
    }
}
