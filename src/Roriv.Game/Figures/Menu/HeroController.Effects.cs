/*
 * Plays the particles, sounds and voice lines that go with a hero's animations, each looked up by
 * name. Reactions come through PlayEffects, and events in an animation call PlayParticle directly.
 * Sound and voice have a source each, so they can overlap, while a new clip replaces the last on
 * its own source.
 */
using Roriv.Engine.Sound;

namespace Roriv.Game.Figures.Menu;

public sealed partial class HeroController
{
    /// <summary>
    /// An unknown set does nothing, so an animation may name events that have no particles.
    /// </summary>
    public void PlayParticle(string name)
    {
        var set = particles.Find(set => set.name == name);
        set?.stopParticles.ForEach(effect => effect.Stop());
        foreach (var effect in set?.playParticles ?? [])
        {
            effect.Stop();
            effect.Play();
        }
    }

    public void StopParticles()
    {
        foreach (var effect in particles.SelectMany(set => set.playParticles.Concat(set.stopParticles)))
            effect.Stop();
    }

    /// <summary>
    /// The running sound stops even if the name has no entry.
    /// </summary>
    public void PlaySFX(string audioName)
    {
        sfxAudioSource.Stop();
        if (sfxOnAnimation.Find(sound => sound.audioName == audioName) is { audio: { } clip } entry)
            Play(sfxAudioSource, entry, clip);
    }

    /// <summary>
    /// Unlike PlaySFX, an unknown name leaves the current line speaking.
    /// </summary>
    public void PlayDialogue(string audioName)
    {
        // The English build has no voice lines.
        if (BuildSettings.Current.Store.defaultLanguageType == LanguageType.English
            || dialoguesOnAnimation.Find(line => line.audioName == audioName) is not { } entry)
            return;
        dialogueAudioSource.Stop();
        if (entry.playAudios.Count > 0)
            Play(dialogueAudioSource, entry, Chance.Pick(entry.playAudios));
    }

    private static void Play(AudioSource source, HeroSoundModel entry, AudioClip clip)
    {
        // The source is reused, so each setting is written again, or the last clip's pitch or loop
        // would remain.
        source.Output = AudioManager.Instance?.GetOutputAudioMixer(entry.type);
        (source.Clip, source.Pitch, source.Volume, source.Loop) = (clip, entry.pitch, entry.volume, entry.loop);
        source.Play();
    }

    private void PlayEffects(string particleSet, string? audioName)
    {
        PlayParticle(particleSet);
        if (audioName is null)
            return;
        PlaySFX(audioName);
        PlayDialogue(audioName);
    }
}
