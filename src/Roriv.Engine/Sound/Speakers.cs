namespace Roriv.Engine.Sound;

/// <summary>Where voices go. Until a sound device is connected they go nowhere, and the game runs silently.</summary>
public sealed class Speakers
{
    /// <summary>That of the sound files. The system converts it to the device's better than a voice would.</summary>
    public const int SampleRate = 44_100;

    private readonly List<Voice> voices = [];
    private readonly List<Voice> newest = [];
    private long newestFrame;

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
        if (!voice.Loop && IsDrowned(voice))
            return;
        Started?.Invoke(voice);
        if (IsConnected)
            voice.Open();
        lock (voices)
        {
            // Loops wait for a device that may be plugged in later.
            if (!IsConnected)
                voices.RemoveAll(static waiting => waiting.Stopped || !waiting.Loop);
            if (IsConnected || voice.Loop)
                voices.Add(voice);
        }
    }

    /// <summary>
    /// Equal waves add up: the pellets of one shot, which end together, would be louder than the shot. So only the loudest of
    /// the voices that start a clip in one frame is heard.
    /// </summary>
    private bool IsDrowned(Voice voice)
    {
        if (newestFrame != Clock.Frame)
            newest.Clear();
        newestFrame = Clock.Frame;
        foreach (var twin in newest)
        {
            if (twin.Clip != voice.Clip || twin.Stopped)
                continue;
            if (twin.Gain >= voice.Gain)
                return true;
            twin.Stopped = true;
        }

        newest.Add(voice);
        return false;
    }

    /// <summary>Many sounds at once exceed the device's range; peaks are rounded off rather than cut.</summary>
    private static float Soften(float sample)
    {
        const float knee = 0.8f;
        var excess = Math.Abs(sample) - knee;
        return excess <= 0 ? sample : MathF.CopySign(knee + (1 - knee) * MathF.Tanh(excess / (1 - knee)), sample);
    }
}
