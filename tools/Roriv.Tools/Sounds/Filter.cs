namespace Roriv.Tools.Sounds;

/// <summary>A state-variable filter, which stays stable while its frequency is swept.</summary>
internal sealed class Filter
{
    private double gain, damping, first, second;

    public double Low { get; private set; }

    /// <summary>The band around the frequency, at unit gain whatever the sharpness.</summary>
    public double Band { get; private set; }

    public double High { get; private set; }

    public Filter Tune(double hertz, double sharpness)
    {
        gain = Math.Tan(Math.PI * Math.Min(hertz / Wave.Rate, 0.45));
        damping = 1 / sharpness;
        return this;
    }

    public Filter Feed(double x)
    {
        var band = (first + gain * (x - second)) / (1 + gain * (gain + damping));
        Low = second + gain * band;
        Band = band * damping;
        High = x - Band - Low;
        first = 2 * band - first;
        second = 2 * Low - second;
        return this;
    }
}
