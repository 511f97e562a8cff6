using Roriv.Engine.Sound;

namespace Roriv.Game.Services.Sound;

/// <summary>Ducking: keeps one mixer channel lowered for as long as any play holds it.</summary>
public sealed class ImpactMixer
{
    public string impactedMixer = "";
    public float impactedMixerVolume;

    private float impactedMixerBeforeVolume;
    private int impactedCount;

    public void Apply(AudioMixer mixer)
    {
        if (impactedCount++ > 0)
            return;

        // The level it is heading for: the present one may still be on its way up from the last ducking.
        impactedMixerBeforeVolume = Level(mixer);
        if (impactedMixerBeforeVolume > AudioMixer.Muted)
            mixer.Fade(impactedMixer, impactedMixerVolume, AudioManager.FadeSeconds);
    }

    public void Revert(AudioMixer mixer)
    {
        // A channel that the player has switched off or on meanwhile stays as the player set it.
        if (--impactedCount == 0 && impactedMixerBeforeVolume > AudioMixer.Muted && Level(mixer) == impactedMixerVolume)
            mixer.Fade(impactedMixer, impactedMixerBeforeVolume, AudioManager.FadeSeconds);
    }

    private float Level(AudioMixer mixer) => mixer.FindGroup(impactedMixer)?.TargetDecibels ?? AudioMixer.Muted;
}
