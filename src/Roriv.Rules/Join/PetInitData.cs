namespace Roriv.Rules.Join;

/// <summary>Whom a pet walks to.</summary>
public enum FollowTargetTypes
{
    NoMove = 0,
    FollowNearestEnemy = 1,
    FollowNearestAllay = 2,
    FollowOwner = 3,
    FollowWeakestEnemy = 4,
    FollowWeakestAllay = 5,

    /// <summary>Its owner steers it.</summary>
    Manual = 6,
}

/// <summary>What a pet has that a hero has not. Times are seconds on the battle clock.</summary>
public sealed class PetInitData
{
    public byte pid;
    public byte ownerid;
    public FollowTargetTypes followTargetType;
    public float initTime;
    public float maxTime;
}

/// <summary>When a transformation began and how long it lasts, in seconds on the battle clock.</summary>
public sealed class TransformInitData
{
    public float initTime;
    public float maxTime;
}

/// <summary>A kind of bullet that a participant can bring into the battle.</summary>
public sealed class PlayerBullet
{
    public byte ownerId;
    public int bulletId;
}

/// <summary>A kind of pet that a participant can bring into the battle.</summary>
public sealed class PlayerPet
{
    public byte ownerId;
    public int petId;
}
