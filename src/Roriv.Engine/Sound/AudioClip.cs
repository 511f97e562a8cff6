using System.Collections.Concurrent;
using Roriv.Engine.Assets;

namespace Roriv.Engine.Sound;

/// <summary>
/// A sound of <c>content/sounds</c>. It is decoded in the background while it is first heard. A short one is then kept; a tune
/// takes megabytes, and is held only by the voices that play it.
/// </summary>
public sealed class AudioClip
{
    private const float LongestKept = 10;

    private static readonly ConcurrentDictionary<string, AudioClip> Known = new();

    private readonly Lazy<OggFormat> format;
    private readonly string path = "";
    private readonly Lock gate = new();
    private readonly WeakReference<Samples?> playing = new(null);
    private Samples? kept;

    /// <summary>A clip of interleaved samples that are already at hand.</summary>
    public AudioClip(string name, short[] samples, int channels, int sampleRate)
    {
        (Name, kept) = (name, new(samples) { Ready = samples.Length });
        format = new(new OggFormat(channels, sampleRate, samples.Length / channels));
    }

    private AudioClip(string name, string path)
    {
        (Name, this.path) = (name, path);
        format = new(() => OggFormat.Read(path));
    }

    /// <summary>The names of all sound files, without their extension.</summary>
    public static IReadOnlyList<string> Names { get; } = ListNames();

    public string Name { get; }

    /// <summary>In seconds, at pitch 1.</summary>
    public float Length => (float)format.Value.Frames / SampleRate;

    internal int Channels => format.Value.Channels;

    internal int SampleRate => format.Value.SampleRate;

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
    public Task Prepare() => Open().Decoding;

    /// <summary>Safe on any thread.</summary>
    internal Samples Open()
    {
        lock (gate)
        {
            if (kept is not null)
                return kept;
            if (!playing.TryGetTarget(out var samples))
                playing.SetTarget(samples = Samples.StartDecoding(path, format.Value));
            kept = Length <= LongestKept ? samples : null;
            return samples;
        }
    }

    private static string[] ListNames()
    {
        var folder = Content.PathOf("sounds");
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.ogg") : [];
        return [.. files.Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];
    }
}
