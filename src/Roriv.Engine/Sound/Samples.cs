/*
 * Decodes an Ogg Vorbis file on a background task into an array sized beforehand from its format,
 * while readers use the values below Ready.
 */
using NVorbis;

namespace Roriv.Engine.Sound;

/// <summary>A clip's interleaved samples. They can be played while the rest is still being decoded.</summary>
internal sealed class Samples(short[] values)
{
    /// <summary>
    /// Volatile, so a thread that sees a new count also sees the values written before it. Decode
    /// therefore raises it after filling a stretch.
    /// </summary>
    private volatile int ready;

    public short[] Values => values;

    /// <summary>How many of the values are there.</summary>
    public int Ready { get => ready; set => ready = value; }

    public Task Decoding { get; private set; } = Task.CompletedTask;

    public static Samples StartDecoding(string path, OggFormat format)
    {
        var samples = new Samples(new short[format.Frames * format.Channels]);
        samples.Decoding = Task.Run(() =>
        {
            Log.Guard(samples.Decode, path);
            // Values that Decode left unfilled are zero and now count too, so a voice does not
            // wait for them forever.
            samples.Ready = samples.Values.Length;
        });
        return samples;
    }

    private void Decode(string path)
    {
        using var reader = new VorbisReader(path);
        var buffer = new float[2048 * reader.Channels];
        while (reader.ReadSamples(buffer, 0, Math.Min(buffer.Length, values.Length - Ready)) is > 0 and var count)
        {
            var part = values.AsSpan(Ready, count);
            for (var i = 0; i < count; i++)
                part[i] = (short)(Math.Clamp(buffer[i], -1, 1) * short.MaxValue);
            Ready += count;
        }
    }
}
