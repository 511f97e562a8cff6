namespace Roriv.Game.Figures;

/// <summary>Plays a rig's loops, and one-shots that fall back to the loop.</summary>
/// <param name="defaultAnimation">The loop that it starts with, if any.</param>
public sealed class SpineAnimationPlayer(Rig skeletonAnimation, string? defaultAnimation = null) : Component
{
    /// <summary>The loop to return to.</summary>
    public string? TargetAnimation { get; private set; } = defaultAnimation;

    public void PlayAnimation(string name) => skeletonAnimation.Play(TargetAnimation = name, loop: true);

    public void PlayOneShot(string name)
    {
        TargetAnimation ??= skeletonAnimation.Current(0)?.Name;
        skeletonAnimation.Play(name, loop: false);
        if (TargetAnimation is not null)
            skeletonAnimation.Queue(TargetAnimation, loop: true);
    }

    protected override Node Build() => skeletonAnimation;

    protected override void OnCreated()
    {
        // A one-shot may have been asked for while the view was being built.
        if (TargetAnimation is not null && skeletonAnimation.Current() is null)
            PlayAnimation(TargetAnimation);
    }
}
