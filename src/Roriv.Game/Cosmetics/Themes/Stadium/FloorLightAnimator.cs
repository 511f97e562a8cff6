/*
 * Moves a patch of light from one point to another in an endless cycle and answers taps on it.
 * Sweep puts the node back at its start, unseen, and its tween calls Sweep again on completion.
 * Flare adds its effects without touching that tween, so a tap does not interrupt the movement.
 */
using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes.Stadium;

/// <summary>A spot of light that sweeps across the floor now and then, and throws confetti when it is caught.</summary>
public sealed class FloorLightAnimator(Vector2 startPoint, Vector2 endPoint) : Component
{
    private const float MoveDuration = 5, DelayBetweenAnimates = 2.5f;

    private readonly Node bgSprite = new Image(Picture.Load("themes/stadium/floor-light")).Sized(400, 120);
    private readonly ParticleEffect confetti = Toys.Burst("star8", 12, Palette.Saffron.Light);
    private readonly AudioSource voice = new();
    private Node touch = null!;

    protected override Node Build() =>
        Group(bgSprite, confetti, touch = Toys.Touch(320, 100, Flare).Named("FloorLight")).Faded(0).With(voice);

    protected override void OnFirstFrame() => Sweep();

    protected override void OnFrame() => touch.KeepInReach(Node.X);

    private void Sweep()
    {
        (Node.Position, Node.Alpha) = (startPoint, 0);
        // The light appears when the delay is over, not when the tween is created; a cycle takes
        // 2.5 s of waiting and 5 s of movement.
        Node.MoveTo(endPoint, MoveDuration).Delayed(DelayBetweenAnimates).OnStart(() => Node.Alpha = 1).OnComplete(Sweep);
    }

    private void Flare()
    {
        bgSprite.Jiggle();
        confetti.Play();
        voice.Play("SFX_Toy_Bell", 0.6f);
    }
}
