namespace Roriv.Rules.Status;

/// <summary>Where a hero is in the round of life.</summary>
public enum PlayerStatusType
{
    Alive = 0,

    /// <summary>Downed, and waiting for a teammate.</summary>
    Capsule = 1,
    Dead = 2,
    Spawning = 3,
}

/// <summary>What keeps a hero from moving or acting.</summary>
public enum Stun
{
    None = 0,
    Stun = 1,
    Sleep = 2,
    Root = 3,
    Silence = 4,
    PerSecond = 5,
}

/// <summary>What changes a hero's pace.</summary>
public enum MoveSpeed
{
    None = 0,
    Speed = 1,
    Slow = 2,
}

/// <summary>What hurts a hero over time.</summary>
public enum DotDamage
{
    None = 0,
    Blood = 1,
    Burning = 2,
    Poison = 3,
}

/// <summary>What changes a hero's reach.</summary>
public enum RangeEffect
{
    None = 0,
    Plus = 1,
    Minus = 2,
}
