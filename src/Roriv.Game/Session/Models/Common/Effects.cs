namespace Roriv.Game.Session.Models;

/// <summary>How hard the camera shakes.</summary>
public enum ShakeMeasure
{
    None,
    Small,
    Medium,
    Large,
    Intense,
}

/// <summary>Which way the camera shakes.</summary>
public enum ShakeType
{
    None,
    Horizontal,
    Vertical,
    Directions,
}

/// <summary>A shake of the camera.</summary>
public sealed class Shake
{
    public ShakeMeasure shakeMeasure;
    public ShakeType shakeType;
    public float shakeDuration;
    public float shakeAmount;
}

/// <summary>The amount that flies to a counter.</summary>
public sealed class CollectRewardUI
{
    public int count;
}

/// <summary>A reward that waits to fly to its counter.</summary>
public sealed class CollectParticleRewardType
{
    public string name = "";
    public object? value;
    public bool collected;
}
