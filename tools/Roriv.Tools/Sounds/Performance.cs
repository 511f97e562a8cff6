using static Roriv.Tools.Sounds.Instruments;

namespace Roriv.Tools.Sounds;

/// <summary>The band playing one tune, in stereo.</summary>
internal sealed class Performance
{
    private const double RingOut = 2.5;

    private readonly Tune tune;
    private readonly float[] left, right;
    private readonly Dictionary<(Instrument, double, double), Wave> played = [];
    private readonly Random hand = new(1);

    private Performance(Tune tune, double seconds)
    {
        this.tune = tune;
        left = new float[Wave.Count(seconds + RingOut)];
        right = new float[left.Length];
    }

    public static Wave[] Play(Tune tune)
    {
        var seconds = tune.Verses.Sum(verse => verse.Strain.Chords.Split(' ').Length) * tune.Groove.Eighths * tune.Eighth;
        var band = new Performance(tune, seconds);
        var time = 0;
        foreach (var verse in tune.Verses)
        {
            band.PlayMelody(verse, time);
            var chords = verse.Strain.Chords.Split(' ');
            for (var bar = 0; bar < chords.Length; bar++, time += tune.Groove.Eighths)
            {
                band.Accompany(Notation.Chord(chords[bar]), time);
                band.Beat(tune.Groove.Rings, time, pan: 0.5);
                band.Beat(bar == chords.Length - 1 ? tune.Groove.Fill : verse.Drums ? tune.Groove.Drums : "d", time, pan: -0.1);
            }
        }

        if (!tune.Loops)
        {
            band.Close(Notation.Chord(tune.Verses[^1].Strain.Chords.Split(' ')[^1]), time);
        }

        Wave[] ears = [new Wave(band.left).Room(0.3, 1.3), new Wave(band.right).Room(0.3, 1.3, size: 1.13)];
        return tune.Loops ? [.. ears.Select(ear => ear.Wrapped(seconds))] : ears;
    }

    private void PlayMelody(Verse verse, int start)
    {
        foreach (var note in Notation.Melody(verse.Strain.Melody, tune.Groove.Eighths))
        {
            Sound(verse.Lead, note.Hertz, start + note.Start, note.Length, gain: 0.8, pan: 0.15);
            if (verse.Double is { } second)
            {
                Sound(second, note.Hertz / 2, start + note.Start, note.Length, gain: 0.42, pan: -0.35);
            }

            // A hammered string cannot hold a note, so the player rolls it.
            var rolls = verse.Lead == Santur && note.Length >= 3;
            for (var roll = 1.0; rolls && roll < note.Length - 0.5; roll += 0.5)
            {
                Sound(Santur, note.Hertz, start + note.Start + roll, 0.5, gain: 0.3 - 0.025 * roll, pan: 0.25);
            }
        }
    }

    private void Accompany(double[] chord, int start)
    {
        double Tone(char place) => chord[(place - '0') % 3] * (place >= '3' ? 2 : 1);

        var groove = tune.Groove;
        for (var i = 0; i < groove.Eighths; i++)
        {
            if (groove.Bass[i] != '.')
            {
                Sound(Bass, Tone(groove.Bass[i]) / 2, start + i, 1.5, gain: 0.42, pan: 0);
            }

            var strings = groove.Strum[i] switch { '.' => "", 'x' => "234", var one => one.ToString() };
            for (var s = 0; s < strings.Length; s++)
            {
                Sound(Oud, Tone(strings[s]), start + i + s * 0.06, 1, gain: strings.Length > 1 ? 0.2 : 0.36, pan: -0.55);
            }
        }

        Sound(Drone, chord[1] * 2, start, groove.Eighths, gain: 0.05, pan: 0.7);
        Sound(Drone, chord[2] * 2, start, groove.Eighths, gain: 0.05, pan: -0.7);
    }

    private void Close(double[] chord, int start)
    {
        Beat("D", start, pan: 0);
        Sound(Bass, chord[0] / 2, start, 4, gain: 0.42, pan: 0);
        for (var i = 0; i < 6; i++)
        {
            Sound(Santur, chord[i % 3] * (i < 3 ? 2 : 4), start + i * 0.2, 4, gain: 0.3, pan: i * 0.2 - 0.5);
        }
    }

    private void Beat(string pattern, int start, double pan)
    {
        for (var i = 0; i < pattern.Length; i++)
        {
            if (pattern[i] != '.')
            {
                Mix(Drum(pattern[i]), start + i / 2.0, gain: 0.6, pan);
            }
        }
    }

    private void Sound(Instrument instrument, double hertz, double start, double length, double gain, double pan)
    {
        if (!played.TryGetValue((instrument, hertz, length), out var wave))
        {
            wave = played[(instrument, hertz, length)] =
                instrument(hertz * Synth.Semitones(tune.Transpose), length * tune.Eighth);
        }

        Mix(wave, start, gain, pan);
    }

    /// <summary>Every note lands a little late and a little softer by its own amount, as from a human hand.</summary>
    private void Mix(Wave wave, double eighths, double gain, double pan)
    {
        var offset = Wave.Count(eighths * tune.Eighth + hand.NextDouble() * 0.006);
        gain *= 1 - hand.NextDouble() * 0.18;
        var (toRight, toLeft) = Math.SinCos((pan + 1) * Math.PI / 4);
        for (var i = 0; i < wave.Samples.Length && offset + i < left.Length; i++)
        {
            left[offset + i] += (float)(wave.Samples[i] * gain * toLeft);
            right[offset + i] += (float)(wave.Samples[i] * gain * toRight);
        }
    }
}
