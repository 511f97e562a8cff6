namespace Roriv.Tools.Sounds;

/// <summary>Brings a sound to its group's loudness, and measures a finished one for what a listener would notice.</summary>
internal static class Mastering
{
    private const double Ceiling = 0.84, Knee = 0.55, Silence = 0.002, Window = 0.1, BassShare = 2;

    public static Wave[] Finish(Recipe recipe)
    {
        var channels = recipe.Make();
        if (!recipe.Loops)
        {
            channels = Trim([.. channels.Select(channel => channel.HighPass(30))]);
        }

        // Rounding off the peaks takes away some loudness, so the gain is found in a few rounds.
        var (gain, levelled) = (1.0, channels);
        for (var round = 0; round < 4; round++)
        {
            gain *= Math.Pow(10, ((int)recipe.Group - Loudness(levelled, recipe.Group)) / 20);
            levelled = [.. channels.Select(channel => channel.Map((_, x) => Soften(x * gain)))];
        }

        return levelled;
    }

    public static IEnumerable<string> Faults(Recipe recipe, Wave[] made, Wave[] decoded)
    {
        var loudness = Loudness(decoded, recipe.Group);
        if (!(Math.Abs(loudness - (int)recipe.Group) <= 1.5))
        {
            yield return $"is at {loudness:0.0} dB, not {(int)recipe.Group}";
        }

        if (Peak(decoded) >= 0.99)
        {
            yield return "clips";
        }

        if (recipe.Group == SoundGroup.Music && decoded[0].Seconds < 30)
        {
            yield return "is shorter than 30 s";
        }

        // The encoder pads some lengths, and a padded loop stumbles when it repeats.
        if (recipe.Loops && decoded[0].Samples.Length != made[0].Samples.Length)
        {
            yield return $"has {decoded[0].Samples.Length} samples, not {made[0].Samples.Length}: try a slightly other tempo";
        }

        if (Loudness([decoded[0] + made[0] * -1], recipe.Group) > loudness - 6)
        {
            yield return "is garbled by the encoder";
        }

        var step = decoded.Select(channel => channel.Samples)
            .Max(s => recipe.Loops ? Math.Abs(s[0] - s[^1]) : Math.Max(Math.Abs(s[0]), Math.Abs(s[^1])));
        if (step > 0.02)
        {
            yield return $"clicks at an end (a step of {step:0.000})";
        }
    }

    /// <summary>
    /// In dB: over the whole of a tune, else over the loudest moment. Small speakers play no bass, so it may not make up for
    /// more than <see cref="BassShare"/> of what they do play.
    /// </summary>
    private static double Loudness(Wave[] channels, SoundGroup group) =>
        Math.Min(LoudnessAbove(90, channels, group), LoudnessAbove(200, channels, group) + BassShare);

    private static double LoudnessAbove(double hertz, Wave[] channels, SoundGroup group)
    {
        var energy = Wave.Sum(channels.Select(channel => channel.HighPass(hertz).Map((_, x) => x * x / channels.Length))).Samples;
        var window = group == SoundGroup.Music ? energy.Length : Wave.Count(Window);
        var (sum, most) = (0.0, 0.0);
        for (var i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= window ? energy[i - window] : 0);
            most = Math.Max(most, sum);
        }

        return 10 * Math.Log10(most / window);
    }

    private static double Peak(Wave[] channels) => channels.Max(channel => channel.Samples.Max(Math.Abs));

    /// <summary>Cuts the silent tail. The short lead-in takes the codec's pre-echo, which would otherwise click.</summary>
    private static Wave[] Trim(Wave[] channels)
    {
        var floor = Peak(channels) * Silence;
        var end = channels.Max(channel => Array.FindLastIndex(channel.Samples, x => Math.Abs(x) > floor)) + 1;
        return [.. channels.Select(channel => new Wave(channel.Samples[..end]).Fade(0.001, 0.01).At(0.006))];
    }

    private static double Soften(double x) =>
        Math.Abs(x) <= Knee ? x : Math.CopySign(Knee + (Ceiling - Knee) * Math.Tanh((Math.Abs(x) - Knee) / (Ceiling - Knee)), x);
}
