/*
 * Plays one human over a simulated connection. The constructor draws his lasting traits, and each
 * Step then decides whether he speaks at all, asks to join, acknowledges, or acts. Act chooses
 * between falling silent, an idle input and a move from Whims. Ages are seconds since the battle
 * was set up, so silentUntil and leavesAt compare directly with the age given to Step.
 */
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Battles;

/// <summary>A person, who may also come late, stand idle, fall silent, leave, or return from another address.</summary>
internal sealed class Person
{
    private const int StepsPerInput = 4;

    private readonly Bout bout;
    private readonly Random random;
    private readonly Whims whims;
    private readonly bool isIdle;
    private readonly double leavesAt;
    private double silentUntil;
    private int steps;

    public Person(Bout bout, HeroFighter hero, Navigator navigator, Random random)
    {
        (this.bout, this.random, Hero) = (bout, random, hero);
        whims = new Whims(hero, navigator, random);
        isIdle = random.Chance(0.05);
        // One in ten leaves at a whole second from 0 to 89. For the others, infinity keeps the age
        // from ever passing it.
        leavesAt = random.Chance(0.1) ? random.Next(90) : double.PositiveInfinity;
        // One in five says nothing for up to 19 seconds, which makes him join late.
        silentUntil = random.Chance(0.2) ? random.Next(20) : 0;
        Client = new Client(bout, hero);
    }

    public HeroFighter Hero { get; }
    public Client Client { get; private set; }

    /// <param name="age">Seconds since the battle was set up.</param>
    public void Step(double age)
    {
        steps++;
        if (age < silentUntil || age > leavesAt)
            return;

        // He asks again at each step until he has joined. After that, about every second step
        // acknowledges, and one in 200 of those sends a random number.
        if (!Client.HasJoined)
            Client.AskToJoin();
        else if (random.Chance(0.5))
            Client.Acknowledge(random.Chance(0.005) ? (uint)random.Next() : null);
        // He acts at every fourth step, and at one in fifty of the others, so two inputs may also
        // come closer together.
        if (Client.HasJoined && (steps % StepsPerInput == 0 || random.Chance(0.02)))
            Act(age);
    }

    private void Act(double age)
    {
        if (random.Chance(0.003))
            FallSilent(until: age + random.Next(8));
        else if (isIdle)
            Client.Send(new InputDatagram { tick = Client.NextTick() });
        else
            Play(whims.Next());
    }

    private void FallSilent(double until)
    {
        // Step sends nothing before this age. Next(8) may give 0, and then he speaks again at the
        // next step.
        silentUntil = until;
        bout.Note(Hero, $"falls silent until {until:0}");
        // The new client takes over for the same hero, and from now on its HasJoined decides
        // whether he must ask to join. OutcomeUmpire also sees only this client's result.
        if (random.Chance(0.3))
            Client = new Client(bout, Hero);
    }

    private void Play(InputDatagram input)
    {
        // A lone button has no tick, and a sample may be lost.
        input.tick = random.Chance(0.05) ? (ushort)0 : Client.NextTick();
        // Taking another tick leaves the one before it unused, as if that sample had been lost on
        // the way.
        if (random.Chance(0.02))
            input.tick = Client.NextTick();
        bout.Note(Hero, $"walks {input.velocity} and presses {input.pressedButton}");
        Client.Send(input);
    }
}
