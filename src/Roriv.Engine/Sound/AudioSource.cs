namespace Roriv.Engine.Sound;

/// <summary>Plays one clip at a time through a mixer group. It falls silent when it is switched off or destroyed.</summary>
public sealed class AudioSource : Component
{
    private Voice? voice;
    private float played;

    public AudioClip? Clip { get; set; }
    public AudioMixerGroup? Output { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>Starts the clip each time the source is switched on.</summary>
    public bool PlayOnEnable { get; init; }

    /// <summary>Goes by the game's clock, so it is the same with and without a sound device.</summary>
    public bool IsPlaying => voice != null;

    /// <summary>Starts the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !IsActiveAndEnabled)
            return;
        voice = new Voice(Clip);
        played = 0;
        Tune(voice);
        Runtime.Local<Speakers>().Start(voice);
    }

    public void Stop()
    {
        voice?.Stopped = true;
        voice = null;
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnLateFrame()
    {
        if (voice == null)
            return;
        Tune(voice);
        played += Clock.DeltaTime * Pitch;
        if (played < voice.Clip.Length)
            return;
        played -= voice.Clip.Length;
        if (!Loop)
            voice = null;
    }

    private void Tune(Voice playing) => (playing.Gain, playing.Pitch, playing.Loop) = (Volume * (Output?.Gain ?? 1), Pitch, Loop);
}
