using System.Collections.Concurrent;
using NVorbis;
using Roriv.Engine.Assets;

namespace Roriv.Engine.Sound;

/// <summary>A sound of <c>content/sounds</c>. It is decoded in the background when it is first heard.</summary>
public sealed class AudioClip
{
    private static readonly ConcurrentDictionary<string, AudioClip> Known = new();

    private readonly Lazy<OggFormat> format;
    private readonly Lazy<Task> decoding;
    private volatile short[]? samples;

    /// <summary>A clip of interleaved samples that are already at hand.</summary>
    public AudioClip(string name, short[] samples, int channels, int sampleRate)
    {
        (Name, this.samples) = (name, samples);
        format = new(new OggFormat(channels, sampleRate, samples.Length / channels));
        decoding = new(Task.CompletedTask);
    }

    private AudioClip(string name, string path)
    {
        Name = name;
        format = new(() => OggFormat.Read(path));
        decoding = new(() => Task.Run(() => samples = Decode(path)));
    }

    /// <summary>The names of all sound files, without their extension.</summary>
    public static IReadOnlyList<string> Names { get; } = ListNames();

    public string Name { get; }

    /// <summary>In seconds, at pitch 1.</summary>
    public float Length => (float)format.Value.Frames / SampleRate;

    internal int Channels => format.Value.Channels;

    internal int SampleRate => format.Value.SampleRate;

    internal short[]? Samples => samples;

    /// <summary>A missing sound is an error, and silence.</summary>
    public static AudioClip Load(string name)
    {
        if (Find(name) is { } clip)
            return clip;
        Log.Error($"Missing sound {name}.");
        return new AudioClip(name, [], 1, Speakers.SampleRate);
    }

    /// <summary>For names that may rightly be absent, such as those that a server sends.</summary>
    public static AudioClip? Find(string name) =>
        Known.GetValueOrDefault(name)
        ?? (Names.Contains(name) ? Known.GetOrAdd(name, new AudioClip(name, Content.PathOf($"sounds/{name}.ogg"))) : null);

    /// <summary>Starts decoding, so that the first play has no delay.</summary>
    public Task Prepare() => decoding.Value;

    private static string[] ListNames()
    {
        var folder = Content.PathOf("sounds");
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.ogg") : [];
        return [.. files.Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];
    }

    private static short[] Decode(string path)
    {
        using var reader = new VorbisReader(path);
        var decoded = new List<short>((int)reader.TotalSamples * reader.Channels);
        var buffer = new float[4096 * reader.Channels];
        while (reader.ReadSamples(buffer, 0, buffer.Length) is > 0 and var count)
        {
            foreach (var sample in buffer.AsSpan(0, count))
                decoded.Add((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }

        return [.. decoded];
    }
}
