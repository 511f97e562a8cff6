namespace Roriv.Engine.Time;

/// <summary>Counts frames, game time and the fixed steps that are due.</summary>
internal sealed class FrameClock
{
    /// <summary>Frame lengths are rounded floats: thirty sixtieths of a second must still reach half a second.</summary>
    private const double Tolerance = 1e-5;

    private double fixedTime;

    public float DeltaTime { get; private set; }
    public double Time { get; private set; }
    public long Frame { get; private set; }

    public void BeginFrame(float seconds)
    {
        DeltaTime = seconds;
        Time += seconds;
        Frame++;
    }

    public bool HasReached(double time) => Time + Tolerance >= time;

    public bool TakeFixedStep()
    {
        if (!HasReached(fixedTime + Clock.FixedDeltaTime))
            return false;
        fixedTime += Clock.FixedDeltaTime;
        return true;
    }
}
