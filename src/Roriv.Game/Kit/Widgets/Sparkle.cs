namespace Roriv.Game;

/// <summary>The light around something won.</summary>
public static class Sparkle
{
    /// <summary>Turning rays, a glow and drifting twinkles, for behind a reward.</summary>
    public static Node Halo(Color color, float size = 1300) => Group(
        Kit.Rays(color.Lighter(0.3f).WithAlpha(0.5f), size),
        Kit.Glow(color.WithAlpha(0.75f), size * 0.7f),
        Twinkles(size * 0.14f, size * 0.36f, rate: 9, size: 56));

    /// <summary>A few stars that come and go, between those two distances from its middle.</summary>
    public static ParticleEffect Twinkles(float from, float to, float rate, float size) => new("battle/fx/twinkle")
    {
        Loops = true, Prewarms = true, Rate = rate, Radius = (from, to), Speed = (2, 8), Size = (size / 2, size),
        Lifetime = (0.8f, 1.4f), SizeOverLife = Curve.Arc, AlphaOverLife = null,
    };

    /// <summary>Lights up the whole of a node for a moment.</summary>
    public static void Flash(Node over)
    {
        var light = over.Add(new Box(Palette.Cream).Fill()).Node;
        light.Faded(0.6f).FadeTo(0, 0.35f).OnComplete(light.Destroy);
    }

    /// <summary>Stars and confetti flying out, at once or when played.</summary>
    public static ParticleEffect Burst(Color color, int count, bool atOnce = true) =>
        new("battle/fx/star8", "battle/fx/twinkle", "battle/fx/confetti-1", "battle/fx/confetti-2", "battle/fx/confetti-3")
        {
            PlaysWhenEnabled = atOnce, Burst = count, Speed = (500, 1700), Drag = 2.2f, Gravity = new(0, -600), Size = (26, 62),
            Lifetime = (0.7f, 1.4f), Rotation = (0, 360), Spin = (-300, 300),
            Colors = [color.Lighter(0.3f), Palette.Cream, Palette.Saffron.Light],
        };
}
