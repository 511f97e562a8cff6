/*
 * Alternates between waiting and a glint: Rest plays the idle clip and waits a random time, then
 * the other clip moves the glint across and calls Rest again at its end.
 */
namespace Roriv.Game.Lobby.Ambience;

/// <summary>A glint that crosses its box again and again, after pauses of chance length.</summary>
public sealed class MaterialParameterChanger(float minDelay = 2, float maxDelay = 3) : Component
{
    private const float Seconds = 0.7f;

    private Animator animator = null!;

    protected override Node Build()
    {
        var glint = new Box(Color.White.WithAlpha(0.3f)).Sized(56, 320).Turned(-22).Hidden();
        // In a box 400 wide the glint's X runs from -300 to 300, which takes it past both edges.
        animator = new(
            new Clip("Idle"),
            new Clip("Play").Active(glint, (0, true))
                .Value(share => glint.Node.X = share * (Node.Width + 200), (0, -0.5f), (Seconds, 0.5f))
                .At(Seconds, Rest));
        return Group(glint).Clipped(26).With(animator);
    }

    protected override void OnEnabled() => Rest();

    private void Rest()
    {
        animator.Play("Idle");
        After(Chance.Range(minDelay, maxDelay), () => animator.Play("Play"));
    }
}
