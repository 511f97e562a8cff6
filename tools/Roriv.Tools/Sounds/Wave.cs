namespace Roriv.Tools.Sounds;

/// <summary>A mono sound. Every operation gives a new one, so recipes chain and share parts freely.</summary>
internal sealed class Wave(float[] samples)
{
    public const int Rate = 44100;

    public float[] Samples { get; } = samples;

    public double Seconds => (double)Samples.Length / Rate;

    public static int Count(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>Samples a function of time in seconds, in order, so the function may keep state.</summary>
    public static Wave From(double seconds, Func<double, double> signal)
    {
        var samples = new float[Count(seconds)];
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] = (float)signal((double)i / Rate);
        }

        return new Wave(samples);
    }

    public static Wave Sum(IEnumerable<Wave> waves) => waves.Aggregate((sum, wave) => sum + wave);

    /// <summary>Several sounds, one every <paramref name="step"/> seconds.</summary>
    public static Wave Series(int count, double step, Func<int, Wave> make) =>
        Sum(Enumerable.Range(0, count).Select(i => make(i).At(i * step)));

    public static Wave operator +(Wave a, Wave b)
    {
        var sum = new float[Math.Max(a.Samples.Length, b.Samples.Length)];
        a.Samples.CopyTo(sum, 0);
        for (var i = 0; i < b.Samples.Length; i++)
        {
            sum[i] += b.Samples[i];
        }

        return new Wave(sum);
    }

    public static Wave operator *(Wave wave, double gain) => wave.Map((_, x) => x * gain);

    /// <summary>Passes each sample, with its time, through a function.</summary>
    public Wave Map(Func<double, double, double> change)
    {
        var i = 0;
        return From(Seconds, t => change(t, Samples[i++]));
    }

    public Wave At(double seconds) => new([.. new float[Count(seconds)], .. Samples]);

    /// <summary>Straight ramps at both ends, which keep them from clicking.</summary>
    public Wave Fade(double rise, double fall) =>
        Map((t, x) => x * Math.Min(1, t / rise) * Math.Clamp((Seconds - t) / fall, 0, 1));

    /// <summary>A struck shape: loud at once, dying away by the end.</summary>
    public Wave Struck(double steepness = 5) => Map((t, x) => x * Math.Exp(-steepness * t / Seconds)).Fade(0.001, Seconds / 5);

    /// <summary>A smooth hump whose top lies at the given share of the length.</summary>
    public Wave Swell(double top = 0.5) => Map((t, x) =>
    {
        var at = t / Seconds;
        return x * Math.Pow(Math.Sin(Math.PI / 2 * (at < top ? at / top : (1 - at) / (1 - top))), 2);
    });

    public Wave Tremolo(double hertz, double depth = 1) =>
        Map((t, x) => x * (1 - depth * (0.5 - 0.5 * Math.Cos(Math.Tau * hertz * t))));

    public Wave Drive(double amount) => Map((_, x) => Math.Tanh(x * amount));

    public Wave LowPass(double from, double? to = null) => Sweep(from, to, 0.8, filter => filter.Low);

    public Wave HighPass(double from, double? to = null) => Sweep(from, to, 0.7, filter => filter.High);

    public Wave BandPass(double from, double? to = null, double sharpness = 2) =>
        Sweep(from, to, sharpness, filter => filter.Band);

    /// <summary>
    /// Adds the ring of a small tiled hall. Another <paramref name="size"/> gives an unrelated ring, for the other ear.
    /// </summary>
    public Wave Room(double wet = 0.25, double seconds = 0.7, double size = 1)
    {
        var dry = new Wave([.. Samples, .. new float[Count(seconds)]]);
        double[] echoes = [0.0253, 0.0269, 0.0290, 0.0307, 0.0322, 0.0338, 0.0353, 0.0367];
        var ring = Sum(echoes.Select(delay => dry.Comb(delay * size, Math.Pow(0.001, delay * size / seconds))));
        return dry + ring.Diffuse(0.0126).Diffuse(0.0077).Diffuse(0.0051).HighPass(220) * (wet / 3);
    }

    /// <summary>Folds what rings past the given length back onto the start, so that the sound repeats without a seam.</summary>
    public Wave Wrapped(double seconds)
    {
        var loop = new float[Count(seconds)];
        for (var i = 0; i < Samples.Length; i++)
        {
            loop[i % loop.Length] += Samples[i];
        }

        return new Wave(loop);
    }

    private Wave Sweep(double from, double? to, double sharpness, Func<Filter, double> output)
    {
        var filter = new Filter();
        filter.Tune(from, sharpness);
        return Map((t, x) =>
        {
            if (to is { } end)
            {
                filter.Tune(Synth.Glide(from, end, t / Seconds), sharpness);
            }

            return output(filter.Feed(x));
        });
    }

    private Wave Comb(double delay, double feedback)
    {
        var line = new double[Count(delay)];
        var (i, damped) = (0, 0.0);
        return Map((_, x) =>
        {
            var echo = line[i];
            damped += 0.6 * (echo - damped);
            line[i] = x + damped * feedback;
            i = (i + 1) % line.Length;
            return echo;
        });
    }

    private Wave Diffuse(double delay)
    {
        var line = new double[Count(delay)];
        var i = 0;
        return Map((_, x) =>
        {
            var echo = line[i];
            var fed = line[i] = x + echo / 2;
            i = (i + 1) % line.Length;
            return echo - fed / 2;
        });
    }
}
