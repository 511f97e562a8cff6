/*
 * Lets a figure drift between random points while it slowly turns, and answers taps with a wave.
 * If the reward is available, a tap also opens SpaceQuizPopup with the shared SecretQuiz; the
 * popup writes the player's answer into that object, where its goal is judged.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Stars;

/// <summary>He floats about and waves when he is tapped. While the reward can be claimed he also asks his riddle.</summary>
public sealed class Astronaut(LobbyTheme lobbyTheme, SecretQuiz secretQuiz) : Component
{
    private const float Speed = 12, RotationSpeed = 9;

    private static readonly Rect MovableArea = Rect.Around(Vector2.Zero, new(20, 30));

    private readonly AudioSource radio = new();

    private readonly Rig rig = Toys.Rig("astronaut",
        new RigAnimation("float", 3.4).Sway("arm-left", Turn, 12).Sway("arm-right", Turn, -12, 1, 0.2)
            .Sway("leg-left", Turn, 9, 1, 0.4).Sway("leg-right", Turn, -9, 1, 0.1).Sway("head", Turn, 4),
        new RigAnimation("wave", 1.1).Look("head", "face-happy").Hops("arm-right", Turn, 70, 3).Hops("body", Grow, 0.1));

    private Vector2 m_CurrentTarget;

    protected override Node Build() => Group(rig, Toys.Touch(110, 110, Tap).Named("Spaceman")).With(radio);

    protected override void OnFrame()
    {
        // The first target is the zero point, so he drifts there before a random one is drawn.
        // Clamping keeps each drawn target within the area, and with it the path between targets.
        if (Vector2.Distance(Node.Position, m_CurrentTarget) < 0.01f)
            m_CurrentTarget = Vector2.Clamp(Chance.InsideUnitCircle * 5 * Toys.UnitsPerMetre, MovableArea.Min, MovableArea.Max);
        // MoveTowards stops at the target instead of passing it, so the distance does fall below
        // 0.01 and a new target follows. A frame of 0.02 s moves him 0.24.
        Node.Position = Maths.MoveTowards(Node.Position, m_CurrentTarget, Speed * Clock.DeltaTime);
        Node.Rotation += RotationSpeed * Clock.DeltaTime;
    }

    private void Tap()
    {
        rig.React("wave");
        radio.Play("SFX_Toy_Radio");
        if (lobbyTheme.IsRewardAvailable())
            PageManager.Instance.ShowPageByName(nameof(SpaceQuizPopup), data: secretQuiz);
    }
}
