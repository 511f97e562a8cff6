namespace Roriv.Game.Session.Models;

/// <summary>The reading of an indicator above a hero.</summary>
public struct CapabilityValue
{
    public int value;
    public int maxValue;
    public bool state;
}
