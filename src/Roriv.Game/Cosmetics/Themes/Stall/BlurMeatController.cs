/*
 * Sends a blurred picture across the background at random intervals. Enabling the component
 * schedules the first pass, and each pass schedules the next. Touch takes screen points from
 * outside and reacts when they hit the moving picture.
 */
using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>A piece that glides by now and then, far back and out of focus.</summary>
public sealed class BlurMeatController : Component
{
    private const float AnimationDuration = 22;

    private static readonly Between AnimationPlayingIntervals = (4, 12);

    private static readonly Rect Flesh = new(-55, -150, 110, 130);

    private readonly Node meat = Image.InWorld(Picture.Load("themes/butchers-stall/far-meat"), 1, Vector2.Zero).Faded(0);
    private readonly AudioSource voice = new();
    private Animator animator = null!;

    public void Touch(Vector2 screenPoint)
    {
        // Flesh is measured from the picture's own position, which the clip moves, so that
        // position is subtracted first. A picture less than half visible ignores the touch.
        if (meat.Alpha < 0.5f || !Flesh.Contains(Node.ScreenToLocal(screenPoint) - meat.Position))
            return;
        meat.Jiggle();
        voice.Play("SFX_Toy_Bounce", 0.6f);
    }

    protected override Node Build() => Group(meat.Named("FarMeat")).With(voice).With(animator = new Animator(new Clip("Blur Meat")
        .X(meat, (0, -900), (AnimationDuration, 900, Ease.Linear))
        .Alpha(meat, (0, 0), (2, 1), (AnimationDuration - 2, 1), (AnimationDuration, 0))));

    protected override void OnEnabled() => After(Chance.Range(3, 5), ReplayAnimation);

    private void ReplayAnimation()
    {
        animator.Play("Blur Meat");
        // The wait covers the pass itself, so the next one starts 26 to 34 s after this one and
        // cannot cut it short.
        After(AnimationPlayingIntervals.Draw() + AnimationDuration, ReplayAnimation);
    }
}
