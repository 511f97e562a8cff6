namespace Roriv.Game.Battle;

/// <summary>One reading of a movement stick. A hero's sample never has the tick 0.</summary>
public readonly record struct JoystickStatus(float horizontal, float vertical, ushort tick)
{
    public Vector2 Axes => new(horizontal, vertical);
}

/// <summary>
/// The movement samples that the server has not acknowledged yet. It keeps the hero at most three samples ahead of the server,
/// and sees to it that each is predicted once.
/// </summary>
public sealed class MovementStatus : Singleton<MovementStatus>
{
    private const int MostPending = 3;

    /// <summary>The share of a new trip in their average, and the longest that counts, as a break is no slow line.</summary>
    private const double Weight = 0.1, LongestTrip = 0.6;

    private readonly List<(JoystickStatus Sample, double TakenAt)> pending = [];
    private Func<Vector2> joystick = () => Vector2.Zero;
    private Func<Vector2> petJoystick = () => Vector2.Zero;
    private ushort tick;
    private ushort petTick;
    private bool isHeldUp;

    /// <summary>Seconds from a sample to the server's record of it, on average.</summary>
    private double trip;

    /// <summary>The last sample had to be repeated, and a new one could go out by now.</summary>
    public bool IsOverdue => isHeldUp && pending.Count < MostPending;

    /// <summary>Seconds between two samples if they are spread evenly over the time that the line takes to answer one.</summary>
    public double LineInterval => trip / MostPending;

    /// <param name="joystick">Reads the movement stick's axes.</param>
    /// <param name="tick">The join answer's, from which the samples go on.</param>
    public void Init(Func<Vector2> joystick, ushort tick)
    {
        pending.Clear();
        this.joystick = joystick;
        this.tick = tick;
    }

    /// <summary>
    /// The sample to send now: a new one, or while three are waiting the newest again, which has been predicted.
    /// </summary>
    public (JoystickStatus Sample, bool WasPredicted) GetJoystickStatus()
    {
        isHeldUp = pending.Count == MostPending;
        if (isHeldUp)
            return (pending[^1].Sample, true);

        tick = (ushort)(tick % ushort.MaxValue + 1);
        pending.Add((Read(joystick, tick), Clock.PreciseTime));
        return (pending[^1].Sample, false);
    }

    /// <summary>Drops the samples up to the one that the current snapshot acknowledges.</summary>
    public void SyncJoystickStatus()
    {
        var acknowledged = Data.Instance.SBattleData.battleStatus.playerTick;
        pending.RemoveRange(0, pending.FindIndex(waiting => waiting.Sample.tick == acknowledged) + 1);
    }

    /// <summary>A movement record names the sample that it answers, and comes up to a snapshot's interval earlier.</summary>
    public void Acknowledge(int number)
    {
        var answered = pending.FindIndex(waiting => MovementEvent.NumberOf(waiting.Sample.tick) == number);
        if (answered < 0)
            return;
        trip += Weight * (Math.Min(Clock.PreciseTime - pending[answered].TakenAt, LongestTrip) - trip);
        pending.RemoveRange(0, answered + 1);
    }

    public void InitPet(Func<Vector2> joystick) => (petJoystick, petTick) = (joystick, tick);

    /// <summary>A steered pet is not predicted, so its samples are neither kept nor acknowledged.</summary>
    public JoystickStatus GetPetJoystickStatus() => Read(petJoystick, petTick);

    private static JoystickStatus Read(Func<Vector2> stick, ushort tick)
    {
        var axes = stick();
        return new JoystickStatus(axes.X, axes.Y, tick);
    }
}
