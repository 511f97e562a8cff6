namespace Roriv.Engine.Sound;

/// <summary>A tree of groups, each with a gain in decibels that is exposed under the group's name.</summary>
public sealed class AudioMixer
{
    /// <summary>At this gain a group is silent.</summary>
    public const float Muted = -80;

    private readonly Dictionary<string, AudioMixerGroup> groups = [];

    public AudioMixer() => Master = groups["Master"] = new AudioMixerGroup(null);

    public AudioMixerGroup Master { get; }

    public AudioMixerGroup AddGroup(string name, AudioMixerGroup? parent = null) =>
        groups[name] = new AudioMixerGroup(parent ?? Master);

    public AudioMixerGroup? FindGroup(string name) => groups.GetValueOrDefault(name);

    public float GetFloat(string name) => FindGroup(name)?.Decibels ?? 0;

    /// <summary>Sets a gain at once, which also ends a fade of it.</summary>
    public void SetFloat(string name, float decibels) => Fade(name, decibels, 0);

    /// <summary>Moves a gain to a value, replacing a fade that is under way.</summary>
    public void Fade(string name, float decibels, float seconds) => FindGroup(name)?.Fade(decibels, seconds);
}

/// <summary>One channel of an <see cref="AudioMixer"/>.</summary>
public sealed class AudioMixerGroup(AudioMixerGroup? parent)
{
    private float from;
    private double fadeStart;
    private float fadeSeconds;

    /// <summary>The gain that the group has, or is fading to.</summary>
    public float TargetDecibels { get; private set; }

    public float Decibels
    {
        get
        {
            var left = fadeSeconds > 0 ? Math.Max(0, 1 - (float)(Clock.PreciseTime - fadeStart) / fadeSeconds) : 0;
            return float.Lerp(TargetDecibels, from, left * left);
        }
    }

    /// <summary>The factor by which this group and those above it scale a sound.</summary>
    public float Gain => Decibels <= AudioMixer.Muted ? 0 : MathF.Pow(10, Decibels / 20) * (parent?.Gain ?? 1);

    internal void Fade(float decibels, float seconds)
    {
        from = Decibels;
        TargetDecibels = decibels;
        fadeStart = Clock.PreciseTime;
        fadeSeconds = seconds;
    }
}
