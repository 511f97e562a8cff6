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

/// <summary>An ability that shows on its hero.</summary>
public enum AbilityEffectType
{
    LifeSteal,
    Teleport,
    Transform,
    Invisible,
}

/// <summary>What an indicator at the screen's edge points to.</summary>
public enum IndicatorsType
{
    None,
    Pointer,
    Star,
    Flag,
}

/// <summary>Where at the screen's edge an indicator stands.</summary>
public enum IndicatorSide
{
    Left,
    TopLeft,
    BottomLeft,
    Right,
    TopRight,
    BottomRight,
    Top,
    Bottom,
}

/// <summary>The stick that an effect is shown on.</summary>
public enum JoyType
{
    None,
    Fire,
    Rage,
}

/// <summary>An effect on a stick starts or ends.</summary>
public sealed class EffectOnJoyValue
{
    public bool state;
    public JoyType type;
}

/// <summary>The colour of the pings up to this many milliseconds.</summary>
public sealed record PingColor(int pingValue, Color color);

/// <summary>The face or neighbour that a tile's picture stands for.</summary>
public enum SideState
{
    Up,
    Down,
    Left,
    Right,
    Up_Left,
    Up_Right,
    Down_Left,
    Down_Right,
    Up_ExtraFrame,
    Down_ExtraFrame,
    Up_Shadow,
    Right_Shadow,
    Ground,
    Underground,
    Underground_Up,
    Underground_Left,
    Underground_Right,
}

/// <summary>The look of a line that a rope-like bullet draws.</summary>
public enum EffectsType
{
    Simple,
}

/// <summary>A line to draw through some points, in so many seconds.</summary>
public sealed class DrawLineData
{
    public EffectsType effectType;
    public List<Vector2> points = [];
    public float duration;
}
