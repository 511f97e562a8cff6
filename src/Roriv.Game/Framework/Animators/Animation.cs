namespace Roriv.Game.Framework.Animators;

/// <summary>Opens and closes something from a button, by the flag "play" of an animator, and turns the button's arrow.</summary>
public sealed class Animation(Button openButton, Node arrow, Animator _animation, ParticleEffect? Hoodps = null) : Component
{
    private bool playcheck;

    /// <summary>The state that the next click leads to.</summary>
    public bool play => !_animation.GetFlag("play");

    public void Playanim()
    {
        _animation.SetFlag("play", play);
        if (playcheck)
            AudioManager.Instance.Play(AudioType.SFX, "SFX_Open_Setting", volume: 1, pitch: 0.8f);
        else
            AudioManager.Sfx("SFX_Open_Setting");
        playcheck = !playcheck;
        arrow.Rotation = playcheck ? 180 : 0;
    }

    public void _PlayParticle() => Hoodps?.Play();

    protected override void OnFirstFrame() => openButton.Clicked += Playanim;
}
