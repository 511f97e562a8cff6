namespace Roriv.Game.Lobby.Ambience;

/// <summary>Plays a rig's loops, and one-shots that fall back to the loop.</summary>
/// <param name="defaultAnimation">The loop that it starts with, if any.</param>
public sealed class SpineAnimationPlayer(Rig skeletonAnimation, string? defaultAnimation = null) : Component
{
    /// <summary>The loop to return to.</summary>
    public string? TargetAnimation { get; private set; }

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
        if (defaultAnimation is not null)
            PlayAnimation(defaultAnimation);
    }
}
