namespace Roriv.Tools.Sounds;

/// <summary>Raw material: tones, noise and the everyday noises that recipes are mixed from.</summary>
internal static class Synth
{
    /// <summary>A pitch on its way from one frequency to another, moving evenly to the ear.</summary>
    public static double Glide(double from, double to, double share) => from * Math.Pow(to / from, share);

    public static double Semitones(double count) => Math.Pow(2, count / 12);

    /// <summary>A tone whose frequency is a function of time, with the given strengths of its harmonics.</summary>
    public static Wave Oscillator(double seconds, Func<double, double> hertz, params double[] harmonics)
    {
        var phase = 0.0;
        return Wave.From(seconds, t =>
        {
            var now = hertz(t);
            phase += Math.Tau * now / Wave.Rate;
            var sum = 0.0;
            for (var i = 0; i < harmonics.Length && now * (i + 1) < Wave.Rate * 0.45; i++)
            {
                sum += harmonics[i] * Math.Sin(phase * (i + 1));
            }

            return sum;
        });
    }

    public static Wave Sine(double from, double to, double seconds) => Oscillator(seconds, t => Glide(from, to, t / seconds), 1);

    public static Wave Buzz(double from, double to, double seconds) =>
        Oscillator(seconds, t => Glide(from, to, t / seconds), [.. Enumerable.Range(1, 16).Select(n => 0.55 / n)]);

    /// <summary>Seeded by its length, so that making the sounds again gives the same files.</summary>
    public static Wave Noise(double seconds)
    {
        var random = new Random(Wave.Count(seconds));
        return Wave.From(seconds, _ => random.NextDouble() * 2 - 1);
    }

    public static Wave Whoosh(double from, double to, double seconds, double top = 0.4) =>
        Noise(seconds).BandPass(from, to, 2.5).Swell(top) * 2.2;

    public static Wave Snap(double hertz, double seconds = 0.04) => Noise(seconds).BandPass(hertz, sharpness: 1.2).Struck() * 1.8;

    public static Wave Pop(double from, double to, double seconds = 0.09) => Sine(from, to, seconds).Struck(3);

    /// <summary>A soft blow. The overdrive gives it overtones that small speakers can play.</summary>
    public static Wave Thud(double hertz, double seconds = 0.25) =>
        Sine(hertz * 1.9, hertz * 0.6, seconds).Struck().Drive(2.2) + Snap(hertz * 7) * 0.5;

    public static Wave Boom(double seconds, double brightness = 3000) =>
        (Noise(seconds).LowPass(brightness, 140).Struck(4) * 2.5 + Thud(62, seconds * 0.7)).Drive(1.4);

    /// <summary>A struck body with the given overtones, each weaker and shorter than the last.</summary>
    public static Wave Ring(double hertz, double seconds, params double[] overtones) =>
        Wave.Sum(overtones.Where(ratio => hertz * ratio < 16000)
            .Select((ratio, i) => Sine(hertz * ratio, hertz * ratio, seconds / (1 + i * 0.7)).Struck() * (0.7 / (1 + i * 1.3))));

    public static Wave Wood(double hertz) => Ring(hertz, 0.11, 1, 2.57, 4.1) + Snap(hertz * 3, 0.015) * 0.5;

    public static Wave Metal(double hertz, double seconds = 0.35) =>
        Ring(hertz, seconds, 1, 1.51, 2.76, 3.93, 5.4) + Snap(5000) * 0.3;

    /// <summary>Many small sounds at uneven moments and pitches, dying away: rubble, coins, sparks.</summary>
    public static Wave Scatter(int count, double seconds, double low, double high, Func<double, Wave> make)
    {
        var random = new Random(count * 7919 + (int)low);
        return Wave.Sum(Enumerable.Range(0, count).Select(i =>
            make(Glide(low, high, random.NextDouble())).At(seconds * (i + random.NextDouble() * 0.8) / count)
            * (1 - 0.7 * i / count)));
    }

    public static Wave Sparkle(double seconds) =>
        Scatter((int)(seconds * 22), seconds, 2400, 6200, hertz => Ring(hertz, 0.18, 1)) * 0.3;

    public static Wave Coins(int count, double seconds) => Scatter(count, seconds, 1900, 3300, hertz => Metal(hertz, 0.2)) * 0.6;

    public static Wave Rubble(double seconds) => Scatter(12, seconds, 500, 2400, hertz => Snap(hertz, 0.06));

    public static Wave Bubbles(int count, double seconds) =>
        Scatter(count, seconds, 350, 1000, hertz => Pop(hertz, hertz * 2.1, 0.06));

    public static Wave Zap(double from, double to, double seconds) => Buzz(from, to, seconds).Tremolo(70, 0.6).Struck(3);
}
