namespace Roriv.Game.Session.Models;

/// <summary>A participant's side, as the player sees it.</summary>
public enum PlayerType
{
    Self,
    Teammate,
    Enemy,
}

/// <summary>A status that shows on a hero.</summary>
public enum HeroEffectType
{
    Displacement,
    SpeedMove,
    SlowMove,
    Stun,
    Sleep,
    Root,
    Silence,
    PerSecond,
    PlusRange,
    MinusRange,
    Blood,
    Burning,
    Poison,
    Curse,
    Heal,
    LifeSteal,
    Ward,
    Immortal,
    HealthPlus,
    HealthNegative,
}

/// <summary>What an indicator at the screen's edge points to.</summary>
public enum IndicatorsType
{
    None,
    Pointer,
    Star,
    Flag,
}

/// <summary>The stick that an effect is shown on.</summary>
public enum JoyType
{
    None,
    Fire,
    Rage,
}

/// <summary>The colour of the pings up to this many milliseconds.</summary>
public sealed record PingColor(int pingValue, Color color);
