namespace Roriv.Engine.Sound;

/// <summary>One playing of a clip. The game's thread sets its knobs; the sound thread reads them and moves it on.</summary>
public sealed class Voice(AudioClip clip)
{
    private Samples? source;
    private double position;
    private float? lastGain;

    public AudioClip Clip => clip;

    public float Gain { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    public bool Stopped { get; set; }

    internal Samples Open() => source ??= clip.Open();

    /// <summary>Adds the next stretch to interleaved stereo frames. False once nothing is left to play.</summary>
    internal bool MixInto(Span<float> stereo, int sampleRate)
    {
        var (samples, ready) = (Open().Values, Open().Ready);
        var frames = samples.Length / clip.Channels;
        var step = (double)Math.Max(0, Pitch) * clip.SampleRate / sampleRate;
        if (ready < samples.Length && position + step * stereo.Length / 2 + 1 >= ready / clip.Channels)
            return !Stopped;

        // A gain that jumps is heard as a click, so a change, and the stop, is spread over the stretch.
        var stopping = Stopped;
        var endGain = stopping ? 0 : Gain;
        var startGain = lastGain ?? endGain;
        lastGain = endGain;

        for (var i = 0; i < stereo.Length; i += 2, position += step)
        {
            if (position >= frames)
            {
                if (!Loop || frames == 0)
                    return false;
                position %= frames;
            }

            var gain = float.Lerp(startGain, endGain, (float)i / stereo.Length);
            var frame = (int)position;
            var next = frame + 1 < frames ? frame + 1 : Loop ? 0 : frame;
            for (var side = 0; side < 2; side++)
            {
                var channel = side % clip.Channels;
                var before = samples[frame * clip.Channels + channel];
                var after = samples[next * clip.Channels + channel];
                stereo[i + side] += gain * float.Lerp(before, after, (float)(position - frame)) / short.MaxValue;
            }
        }

        return !stopping;
    }
}
