using static Roriv.Tools.Sounds.Synth;

namespace Roriv.Tools.Sounds;

/// <summary>Plays one note of a frequency, held for a time; it may ring on for longer.</summary>
internal delegate Wave Instrument(double hertz, double seconds);

/// <summary>The band: hammered and plucked strings, a reed flute, a horn, bells and hand drums.</summary>
internal static class Instruments
{
    private static readonly Dictionary<char, Wave> Strokes = new()
    {
        ['D'] = Thud(78, 0.34) * 0.85 + Ring(156, 0.25, 1, 1.59, 2.14) * 0.4,
        ['d'] = Thud(105, 0.18) * 0.45,
        ['T'] = Ring(540, 0.09, 1, 1.59, 2.3, 2.9) * 0.7 + Snap(3000, 0.05) * 0.7,
        ['t'] = Ring(610, 0.06, 1, 1.59, 2.3) * 0.25 + Snap(3800, 0.03) * 0.3,
        ['J'] = Scatter(5, 0.05, 6000, 9500, hertz => Snap(hertz, 0.13)) * 0.22,
        ['j'] = Snap(8000, 0.06) * 0.16,
        ['C'] = Wave.Series(3, 0.009, i => Snap(1300 + i * 200, 0.03 + i * 0.04)) * 0.6,
    };

    /// <summary>A drum stroke: D deep, T rim, J the frame drum's rings, C a clap; small letters are soft.</summary>
    public static Wave Drum(char stroke) => Strokes[stroke];

    /// <summary>Two strings slightly apart in pitch give the hammered dulcimer its shimmer.</summary>
    public static Wave Santur(double hertz, double seconds) =>
        (String(hertz * 0.9988, seconds + 0.8, 0.13, 1.05) + String(hertz * 1.0014, seconds + 0.7, 0.17, 1.05)) * 0.5
        + Snap(3200, 0.012) * 0.12;

    public static Wave Oud(double hertz, double seconds) => String(hertz, seconds + 0.35, 0.19, 1.25) + Snap(1400, 0.02) * 0.12;

    public static Wave Bass(double hertz, double seconds) => String(hertz, seconds + 0.25, 0.27, 1.5).Drive(1.6);

    public static Wave Bell(double hertz, double seconds) => Ring(hertz, seconds + 0.45, 1, 2, 3.01, 5.43);

    public static Wave Ney(double hertz, double seconds)
    {
        var length = seconds + 0.06;
        var tone = Oscillator(length, t => hertz * Wavering(t), 0.5, 0.16, 0.11, 0.03, 0.015);
        return (tone + Noise(length).BandPass(hertz * 2, sharpness: 5) * 0.35).Fade(0.045, 0.09);
    }

    public static Wave Horn(double hertz, double seconds) =>
        Oscillator(seconds + 0.03, t => hertz * Wavering(t), 0.34, 0.3, 0.22, 0.15, 0.09, 0.06, 0.035, 0.02)
            .Map((t, x) => x * (0.7 + 0.3 * Math.Exp(-t * 9))).Fade(0.02, 0.06);

    /// <summary>Bowed strings, far back.</summary>
    public static Wave Drone(double hertz, double seconds) =>
        (Buzz(hertz * 0.997, hertz * 0.997, seconds + 0.3) + Buzz(hertz * 1.003, hertz * 1.003, seconds + 0.3))
        .LowPass(1000).Fade(0.25, 0.4);

    /// <summary>A breath scoops up into the note, and wavers once the note is held.</summary>
    private static double Wavering(double t) =>
        1 - 0.025 * Math.Exp(-t * 35) + 0.007 * Math.Clamp(t * 3 - 0.5, 0, 1) * Math.Sin(Math.Tau * 5.4 * t);

    /// <summary>A string plucked at a share of its length; the higher an overtone, the sooner it dies.</summary>
    private static Wave String(double hertz, double seconds, double pluckedAt, double softness)
    {
        var samples = new float[Wave.Count(seconds)];
        for (var n = 1; n <= 18 && hertz * n < 11000; n++)
        {
            var step = System.Numerics.Complex.FromPolarCoordinates(
                Math.Exp(-(2.4 / seconds + 0.9 * n + hertz * n / 900) / Wave.Rate),
                Math.Tau * hertz * n * (1 + 0.00004 * n * n) / Wave.Rate);
            System.Numerics.Complex partial = Math.Sin(Math.PI * n * pluckedAt) / Math.Pow(n, softness);
            for (var i = 0; i < samples.Length; i++)
            {
                samples[i] += (float)partial.Imaginary;
                partial *= step;
            }
        }

        return new Wave(samples).Fade(0.0015, 0.2) * 0.8;
    }
}
