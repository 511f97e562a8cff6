namespace Roriv.Server.Battles.Clients;

/// <summary>A person's hold on his hero: his movement ticks, and whether he is still there and still playing.</summary>
internal sealed class HumanSeat(HeroFighter hero)
{
    /// <summary>A client keeps three samples in flight, so that many may arrive together, or be lost.</summary>
    private const int SamplesInFlight = 3;

    private const float IdleSeconds = 20, KickSeconds = 45;

    /// <summary>After this long without input a bot takes the hero, until the person is heard again.</summary>
    private const double SilentSeconds = 4;

    /// <summary>Whoever is away for this long at the battle's end has deserted. A gap in the line is no desertion.</summary>
    private const double DesertionSeconds = 20;

    /// <summary>
    /// So has he for whom a bot played this much longer than he himself. Who crashes in a short battle, and plays its end, has not.
    /// </summary>
    private const float LongestHelp = 10;

    /// <summary>Two taps at the same spot are further apart.</summary>
    private const double TapSeconds = 0.15;

    private double credit = SamplesInFlight + 1;
    private double inputAt = double.NegativeInfinity;
    private Vector2 way;
    private float idleFor;
    private (Vector2 Aim, ushort Tick, double At) shot = (default, 0, double.NegativeInfinity);

    /// <summary>How much longer a bot has steered his hero than he himself.</summary>
    private float leftToBot;

    public HeroFighter Hero => hero;

    /// <summary>The newest movement sample that was applied.</summary>
    public ushort Tick { get; private set; }

    public bool HasArrived => inputAt > double.NegativeInfinity;
    public bool IsKicked { get; private set; }

    public double Silence(double now) => now - inputAt;

    public bool IsPresent(double now) => !IsKicked && Silence(now) < SilentSeconds;

    public bool HasDeserted(double now) => IsKicked || Silence(now) >= DesertionSeconds || leftToBot >= LongestHelp;

    public void Take(InputDatagram input, double now)
    {
        // He may never walk faster than the clock, however many ticks he sends.
        credit = Math.Min(credit + Silence(now) / Motion.Interval, SamplesInFlight + 1);
        inputAt = now;
        if (input.velocity != Vector2.Zero || input.pressedButton != PressedButton.None || input.isRevive || hero.IsSteeringPet)
            idleFor = 0;
        hero.Tally.Steps += input.velocity != Vector2.Zero ? 1 : 0;
        var samples = input.tick == 0 ? 0 : AcceptTick(input);
        hero.Motion.NextSample = Tick + 1 - samples;
        if (IsSecondCopy(input, now))
            input.pressedButton = PressedButton.None;
        hero.Obey(input, samples);
    }

    /// <summary>Only the time in which he could have played counts as idling.</summary>
    public void WatchForIdling(double now)
    {
        leftToBot += IsPresent(now) ? -World.StepSeconds : World.StepSeconds;
        if (IsPresent(now) && hero.CanAct)
            idleFor += World.StepSeconds;
        IsKicked |= idleFor >= KickSeconds;
        hero.IsIdle = idleFor >= IdleSeconds && !IsKicked;
    }

    /// <summary>
    /// A client sends each shot twice, as one may be lost. A gun that cools down quickly, or that a new form brings, would fire at both.
    /// </summary>
    private bool IsSecondCopy(InputDatagram input, double now)
    {
        if (input.pressedButton != PressedButton.Fire)
            return false;
        if (input.aimDirection == shot.Aim && input.tick == shot.Tick && now - shot.At < TapSeconds)
            return true;

        shot = (input.aimDirection, input.tick, now);
        return false;
    }

    /// <summary>Returns how many intervals of walking a sample is worth.</summary>
    private int AcceptTick(InputDatagram input)
    {
        // Ticks run from 1 to 65535 and then start again; one from the far half of that circle is an old one.
        var ahead = (input.tick - Tick + ushort.MaxValue) % ushort.MaxValue;
        if (ahead is 0 or > short.MaxValue || credit < 1)
            return 0;

        // In mid-walk, samples that were lost on the way were most likely steps too, and the client has already taken them.
        var samples = way != Vector2.Zero && ahead <= SamplesInFlight ? Math.Min(ahead, (int)credit) : 1;
        credit -= samples;
        if (ahead > 1 && input.velocity != way)
            hero.Motion.DoubtOwner();
        (Tick, way) = (input.tick, input.velocity);
        return samples;
    }
}
