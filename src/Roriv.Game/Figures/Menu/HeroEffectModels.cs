using Roriv.Engine.Sound;

namespace Roriv.Game.Figures.Menu;

/// <summary>The particle effects that an animation, or an event in one, starts and stops.</summary>
public sealed record HeroParticlesModel(string name, List<ParticleEffect> playParticles, List<ParticleEffect> stopParticles);

/// <summary>How one of a menu hero's sounds is played.</summary>
public abstract record HeroSoundModel(string audioName, AudioType type)
{
    public float volume = 1;
    public float pitch = 1;
    public bool loop;
}

/// <summary>A sound effect of a menu hero.</summary>
public sealed record HeroSFXModel(string audioName, AudioClip? audio) : HeroSoundModel(audioName, AudioType.SFX);

/// <summary>A voice line of a menu hero; one of its clips is spoken.</summary>
public sealed record HeroDialoguesModel(string audioName, List<AudioClip> playAudios)
    : HeroSoundModel(audioName, AudioType.Dialogue);
