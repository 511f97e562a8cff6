namespace Roriv.Game.Session.Models;

/// <summary>The reading of an indicator above a hero.</summary>
public struct CapabilityValue
{
    public int value;
    public int maxValue;
    public bool state;
}

/// <summary>A new reading for a booster.</summary>
public class CapabilityData
{
    public int heroId;
    public int index;
    public CapabilityValue capabilityValue;
}

/// <summary>A new reading for the mark that one participant has on another.</summary>
public sealed class TargetData : CapabilityData
{
    public int pid;
    public int targetPid;
}
