namespace Roriv.Game.Session.Models;

/// <summary>A reach in words.</summary>
public enum RangeState
{
    Short,
    Normal,
    Long,
    VeryLong,
}

/// <summary>A walking speed in words.</summary>
public enum SpeedState
{
    VerySlow,
    Slow,
    Normal,
    Fast,
    VeryFast,
}

/// <summary>A reload speed in words.</summary>
public enum ReloadState
{
    VerySlow,
    Slow,
    Normal,
    Fast,
    VeryFast,
}

/// <summary>The reaches of a main weapon that one word stands for.</summary>
public sealed record PowerRangeType(RangeState state, float minValue, float maxValue);

/// <summary>The reaches of an ultimate weapon that one word stands for.</summary>
public sealed record UltimateRangeType(RangeState state, float minValue, float maxValue);

/// <summary>The reload speeds that one word stands for.</summary>
public sealed record PowerReloadSpeedType(ReloadState state, float minValue, float maxValue);

/// <summary>The walking speeds that one word stands for.</summary>
public sealed record SpeedType(SpeedState state, float minValue, float maxValue);

/// <summary>A hero's own number in the list of its properties.</summary>
public enum PropertyTypeInProperties
{
    Health,
    Speed,
    CameraSize,
}
