namespace Roriv.Rules.Answers;

/// <summary>What an item can improve. Chances, speed and rage are percentages.</summary>
public enum ItemPropertyType
{
    None,
    Damage,
    Heal,
    Range,
    ReloadSpeed,
    MovementSpeed,
    Shield,
    BulletSpawnAngle,
    Magazine,
    CriticalChance,
    DamageBlockChance,
    Time,
    Health,
    Rage,
}
