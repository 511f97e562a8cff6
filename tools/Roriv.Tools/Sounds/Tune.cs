namespace Roriv.Tools.Sounds;

/// <summary>Some bars of melody with one chord for each.</summary>
internal sealed record Strain(string Chords, string Melody);

/// <summary>One pass through a strain: who leads, and who doubles an octave lower.</summary>
internal sealed record Verse(Strain Strain, Instrument Lead, Instrument? Double = null, bool Drums = true);

/// <summary>
/// A bar of accompaniment. Drums, rings and fill have a letter for each sixteenth; bass and strum have one for each eighth:
/// 0, 1 and 2 are the chord's root, third and fifth, 3 to 5 the same an octave higher, x the whole chord.
/// </summary>
internal sealed record Groove(string Drums, string Rings, string Fill, string Bass, string Strum)
{
    public int Eighths => Bass.Length;
}

/// <summary>A piece of music; <paramref name="Eighth"/> is in seconds.</summary>
internal sealed record Tune(double Eighth, Groove Groove, params Verse[] Verses)
{
    /// <summary>Semitones above the written pitch.</summary>
    public int Transpose { get; init; }

    /// <summary>False for a piece that is played once and rings out.</summary>
    public bool Loops { get; init; } = true;

    /// <summary>The same piece for the last seconds of a battle: faster, higher and with no rest for the drummer.</summary>
    public Tune Hurried() => this with
    {
        Eighth = Eighth * 0.84,
        Transpose = Transpose + 2,
        Groove = Groove with { Drums = Groove.Drums.Replace('.', 't'), Bass = Groove.Bass.Replace('.', '0') },
        Verses = [.. Verses.Select(verse => verse with { Drums = true, Double = Instruments.Horn })],
    };
}
