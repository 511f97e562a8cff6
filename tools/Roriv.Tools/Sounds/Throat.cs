namespace Roriv.Tools.Sounds;

/// <summary>
/// Vowels glided through in turn, after an optional "h", while the pitch moves between two counts of semitones.
/// </summary>
internal sealed record Syllable(string Letters, double Seconds, double From, double To);

/// <summary>A voice: a buzz at its pitch, shaped into vowels by three resonances that <paramref name="Size"/> scales.</summary>
internal sealed record Throat(
    double Hertz, double Size, double Pace = 1, double Growl = 0, double Breath = 0.08, double Waver = 0.012)
{
    private static readonly double[] Strengths = [1, 0.7, 0.3];

    private static readonly Dictionary<char, double[]> Vowels = new()
    {
        ['a'] = [760, 1200, 2500],
        ['e'] = [500, 1850, 2550],
        ['i'] = [300, 2250, 2950],
        ['o'] = [500, 860, 2450],
        ['u'] = [330, 760, 2300],
    };

    /// <summary>Vowels and pitches resonate unequally, so each syllable is brought to the loudest one's level.</summary>
    public Wave Say(Syllable[] phrase)
    {
        var syllables = phrase.Select(Say).ToList();
        var loudest = syllables.Max(Strength);
        return syllables.Select(syllable => syllable * (loudest / Strength(syllable)))
            .Aggregate((said, next) => said + next.At(said.Seconds + 0.015)).Room(0.1, 0.3);
    }

    private static double Strength(Wave syllable) => Math.Sqrt(syllable.HighPass(200).Samples.Average(x => x * x));

    private Wave Say(Syllable syllable)
    {
        var seconds = syllable.Seconds * Pace;
        var vowels = syllable.Letters.TrimStart('h');
        var breathIn = vowels == syllable.Letters ? 0 : 0.045;
        double Pitch(double t) => Hertz
            * Synth.Semitones(double.Lerp(syllable.From, syllable.To, t / seconds) + 1.2 * Math.Sin(Math.PI * t / seconds))
            * (1 + Waver * Math.Sin(Math.Tau * 7 * t));

        var cords = Synth.Oscillator(seconds, Pitch, [.. Enumerable.Range(1, 44).Select(n => 1.0 / n)])
            .Tremolo(36, Growl).Fade(0.02, seconds * 0.4).At(breathIn);
        var air = Synth.Noise(cords.Seconds).Map((t, x) => x * (t < breathIn ? 0.6 : Breath)).Fade(0.02, seconds * 0.4);
        var source = cords + air;
        return Wave.Sum(Strengths.Select((strength, n) => Resonate(source, vowels, n) * strength))
            + cords.LowPass(Hertz * 1.5) * 0.15;
    }

    private Wave Resonate(Wave source, string vowels, int resonance)
    {
        var filter = new Filter();
        return source.Map((t, x) =>
        {
            var place = t / source.Seconds * (vowels.Length - 1);
            var (from, to) = (Vowels[vowels[(int)place]], Vowels[vowels[(int)Math.Ceiling(place)]]);
            return filter.Tune(Size * double.Lerp(from[resonance], to[resonance], place % 1), 5 + resonance * 2).Feed(x).Band;
        });
    }
}
