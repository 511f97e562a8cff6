namespace Roriv.Engine;

/// <summary>The places in a frame where an engine system can hook in, in the order in which they come.</summary>
public enum FramePhase
{
    /// <summary>First, so that what has arrived is read before any silence is judged.</summary>
    Network,
    Input,

    /// <summary>After the components' fixed step, as many times as the frame holds steps.</summary>
    FixedStep,

    /// <summary>Once after the fixed steps, before the components' frame hook.</summary>
    Physics,

    /// <summary>After frame hooks and timers, before late hooks.</summary>
    Animation,

    /// <summary>After the late hooks.</summary>
    Late,
}
