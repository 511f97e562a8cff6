/*
 * Alternates each bat between a hidden wait and one flight across the sky, with isReceived telling
 * which of the two it is in. OnReceiveToDestination starts the wait, MoveToNewPosition ends it,
 * and OnFrame moves the node until it arrives, unless Pop cuts the flight short. KillBats listens
 * to OnKill of each bat it is given and counts the pops until its progress is cleared.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Orchard;

/// <summary>A bat that crosses the sky again and again, and pops when it is tapped.</summary>
public sealed class Bat(float size, Between idleTimeRange) : Component
{
    private const float Speed = 300;

    private static readonly Vector2[] Points = [new(-1400, 70), new(-1400, 140), new(1400, 90), new(1400, 150)];
    private static readonly string[] DieClips = ["SFX_Toy_BatPop", "SFX_Toy_BatPop_2"];

    public event Action? OnKill;

    private readonly AudioSource audioSource = new();
    private readonly ParticleEffect popEffect = Toys.Burst("puff", 9, Palette.Lilac);
    private Node view = null!, touch = null!;
    private Vector2 endPosition;
    private bool isReceived = true;

    public static RigAnimation Flight { get; } =
        new RigAnimation("Fly", 0.36).Sway("wing-left", Turn, 35).Sway("wing-right", Turn, -35).Sway("body", Y, 7);

    protected override Node Build()
    {
        view = Group(Toys.Rig("bat", Flight), touch = Toys.Touch(190, 140, Pop).Named("FlyingBat").Hidden()).Hidden();
        // The effect sits beside the view, not in it, so it can still be seen when a pop hides the
        // bat.
        return Group(view, popEffect).With(audioSource);
    }

    protected override void OnEnabled()
    {
        // A bat that was switched off in mid-flight flies on from where it was; a waiting one
        // draws a new wait.
        if (isReceived)
            OnReceiveToDestination();
    }

    protected override void OnFrame()
    {
        if (isReceived)
            return;
        Node.Position = Maths.MoveTowards(Node.Position, endPosition, Speed * Clock.DeltaTime);
        touch.KeepInReach(Node.X);
        if (Vector2.Distance(Node.Position, endPosition) < 1)
            OnReceiveToDestination();
    }

    private void OnReceiveToDestination()
    {
        isReceived = true;
        view.SetActive(false);
        // Drops a wait that may still be pending, so that two of them can't both start a flight.
        StopAllRoutines();
        After(idleTimeRange.Draw(), MoveToNewPosition);
    }

    private void MoveToNewPosition()
    {
        var startPos = Node.Position = Chance.Pick(Points);
        // The flight ends on the opposite side, up to 30% higher or lower: from (-1400, 140) it
        // goes to X 1400 and a Y between 98 and 182.
        endPosition = new(-startPos.X, startPos.Y * (1 + Chance.Range(-0.3f, 0.3f)));
        view.Scale = new(startPos.X < 0 ? size : -size, size);
        view.SetActive(true);
        touch.SetActive(false);
        isReceived = false;
    }

    private void Pop()
    {
        OnKill?.Invoke();
        audioSource.Play(Chance.Pick(DieClips));
        popEffect.Play();
        OnReceiveToDestination();
    }
}

/// <summary>Popping enough bats.</summary>
public sealed class KillBats(Bat[] bats, int RequiredAmount = 5) : SecretAction
{
    private int currentKilledBats;

    protected override bool IsMet => currentKilledBats >= RequiredAmount;

    protected override void OnCreated() => Array.ForEach(bats, bat => bat.OnKill += () => currentKilledBats++);

    protected override void ClearProgress() => currentKilledBats = 0;
}
