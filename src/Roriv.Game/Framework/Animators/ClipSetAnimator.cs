namespace Roriv.Game.Framework.Animators;

public enum QueueMode { CompleteOthers, PlayNow }

/// <summary>Clips that many objects share, such as all tiles of a kind. Each object makes them for its own node.</summary>
public sealed record AnimatorData(params Func<Node, Clip>[] Animations);

/// <summary>Plays the clips of an <see cref="AnimatorData"/> by name. The map's tile animators derive from it.</summary>
public class ClipSetAnimator(AnimatorData animatorData) : Component
{
    private Animator? _animationController;

    /// <summary>
    /// Stops what plays. A name that the set does not hold then plays nothing, as not every tile has every clip.
    /// </summary>
    public void Play(string stateName)
    {
        GetCurrentAnimation().Stop();
        PlayQueued(stateName, QueueMode.PlayNow);
    }

    public void PlayQueued(string stateName, QueueMode queueMode = QueueMode.CompleteOthers)
    {
        var player = GetCurrentAnimation();
        if (!player.Has(stateName))
            return;
        if (queueMode == QueueMode.PlayNow)
            player.Play(stateName);
        else
            player.Queue(stateName);
    }

    /// <summary>Made on first use: a map has hundreds of tiles, and few of them ever move.</summary>
    protected Animator GetCurrentAnimation() =>
        _animationController ??= Node.Attach(new Animator(animatorData.Animations.Select(make => make(Node))));
}
