namespace Roriv.Game.Unused;

/// <summary>Makes the animator on its node keep its state, for views that get their animator from elsewhere.</summary>
public sealed class AnimatorStateKeeperOnDisable : Component
{
    protected override void OnFirstFrame() => Node.Get<Animator>()?.KeepsState = true;
}
