namespace Roriv.Engine.Sound;

/// <summary>Where voices go. Until a sound device is connected they go nowhere, and the game runs silently.</summary>
public sealed class Speakers
{
    public const int SampleRate = 48_000;

    private readonly List<Voice> voices = [];

    public event Action<Voice>? Started;

    /// <summary>Whether a device is calling <see cref="Mix"/>.</summary>
    public bool IsConnected { get; set; }

    /// <summary>Fills interleaved stereo frames with the sum of all voices. Called on the sound thread.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (voices)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].MixInto(stereo, SampleRate))
                    voices.RemoveAt(i);
            }
        }

        foreach (ref var sample in stereo)
            sample = Soften(sample);
    }

    internal void Start(Voice voice)
    {
        Started?.Invoke(voice);
        if (!IsConnected)
            return;
        voice.Clip.Prepare();
        lock (voices)
            voices.Add(voice);
    }

    /// <summary>Many sounds at once exceed the device's range; peaks are rounded off rather than cut.</summary>
    private static float Soften(float sample)
    {
        const float knee = 0.8f;
        var excess = Math.Abs(sample) - knee;
        return excess <= 0 ? sample : MathF.CopySign(knee + (1 - knee) * MathF.Tanh(excess / (1 - knee)), sample);
    }
}
