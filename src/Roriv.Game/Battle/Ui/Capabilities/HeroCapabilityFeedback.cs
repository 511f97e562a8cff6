namespace Roriv.Game.Battle;

/// <summary>Changes a hero's own look for as long as one of his capabilities is on.</summary>
public abstract class HeroCapabilityFeedback
{
    public bool removeEffectOnCapsule = true;

    public abstract void ApplyEffect(PlayerManager player);

    public abstract void RemoveEffect(PlayerManager player);
}

/// <summary>Plays an animation on a track: in a loop, or once before the track goes back to what it played.</summary>
public sealed class HeroCapabilityAnimationFeeedback(string animationName, int trackIndex, bool loop) : HeroCapabilityFeedback
{
    public override void ApplyEffect(PlayerManager player)
    {
        var rig = player.playerView.anim;
        var before = rig.Current(trackIndex)?.Name;
        rig.Play(animationName, loop, trackIndex);
        if (!loop && before is not null && before != animationName && rig.HasAnimation(before))
            rig.Queue(before, loop: true, trackIndex);
    }

    public override void RemoveEffect(PlayerManager player) => player.playerView.anim.QueueEmpty(0.2f, trackIndex);
}

/// <summary>Runs some of the hero's extra particle effects.</summary>
public sealed class CapabilityVFXFeedback(params int[] particleIndexes) : HeroCapabilityFeedback
{
    public override void ApplyEffect(PlayerManager player) =>
        Array.ForEach(particleIndexes, i => player.playerView.extraParticle[i].Play());

    public override void RemoveEffect(PlayerManager player) =>
        Array.ForEach(particleIndexes, i => player.playerView.extraParticle[i].Stop());
}

/// <summary>Dresses the hero in another skin, and then in his own again.</summary>
public sealed class CapabilitySkinChangeFeedback(string skinName, string? sound = null) : HeroCapabilityFeedback
{
    public override void ApplyEffect(PlayerManager player)
    {
        player.playerView.anim.Skin = skinName;
        if (sound is not null && player.IsSeen)
            player.playerView.PlayAudioSFX(sound);
    }

    public override void RemoveEffect(PlayerManager player) =>
        player.playerView.anim.Skin = player.playerView.anim.Figure!.InitialSkin;
}
