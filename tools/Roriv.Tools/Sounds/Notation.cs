namespace Roriv.Tools.Sounds;

/// <summary>A note of a melody; times are in eighths.</summary>
internal readonly record struct Note(double Hertz, double Start, double Length);

/// <summary>
/// Reads music written as text: "D5:2 F#5 - | Bb4:4" is notes and rests, an eighth long unless told, with bar lines.
/// </summary>
internal static class Notation
{
    public static double Hertz(string note) => 440 * Synth.Semitones(Step(note[..^1]) + 12 * (note[^1] - '4') - 9);

    /// <summary>Root, third and fifth of a chord such as "Eb" or "F#m", the root lying from G2 to F#3.</summary>
    public static double[] Chord(string name)
    {
        var root = Hertz("G2") * Synth.Semitones((Step(name.TrimEnd('m')) + 5) % 12);
        return [root, root * Synth.Semitones(name.EndsWith('m') ? 3 : 4), root * Synth.Semitones(7)];
    }

    public static List<Note> Melody(string text, int? eighthsPerBar = null)
    {
        var notes = new List<Note>();
        var time = 0.0;
        foreach (var bar in text.Split('|'))
        {
            var start = time;
            foreach (var word in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split(':')))
            {
                var length = word.Length > 1 ? double.Parse(word[1]) : 1;
                if (word[0] != "-")
                {
                    notes.Add(new Note(Hertz(word[0]), time, length));
                }

                time += length;
            }

            if (eighthsPerBar is { } wanted && time - start != wanted)
            {
                throw new FormatException($"The bar \"{bar.Trim()}\" is not {wanted} eighths long.");
            }
        }

        return notes;
    }

    /// <summary>A short phrase on one instrument.</summary>
    public static Wave Phrase(Instrument instrument, double eighth, string text) =>
        Wave.Sum(Melody(text).Select(note => instrument(note.Hertz, note.Length * eighth).At(note.Start * eighth)));

    /// <summary>A drum pattern such as "D.tT", one stroke or pause every <paramref name="step"/> seconds.</summary>
    public static Wave Drums(double step, string pattern) =>
        Wave.Series(pattern.Length, step, i => pattern[i] == '.' ? new Wave([]) : Instruments.Drum(pattern[i]));

    private static int Step(string name) => "C D EF G A B".IndexOf(name[0]) + name[1..] switch { "#" => 1, "b" => -1, _ => 0 };
}
