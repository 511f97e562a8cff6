using static Roriv.Game.Battle.Sprites;

namespace Roriv.Game.Battle;

/// <summary>The particles of a hero's own doings. Each waits to be played.</summary>
internal static class HeroParticles
{
    private static readonly Curve Spreading = new((0, 0.2f), (1, 1, Ease.OutCubic));
    private static readonly Curve Lingering = new((0, 1), (0.6f, 1), (1, 0));

    public static ParticleEffect Dust() => new(Fx("dust"))
    {
        Duration = 0, PlaysWhenEnabled = false, StaysBehind = true, Area = new(0.3f, 0.1f), Direction = (110, 180),
        Speed = (0.4f, 1), Drag = 3, Size = (0.28f, 0.46f), Lifetime = (0.3f, 0.5f),
        SizeOverLife = Spreading, AlphaOverLife = Lingering,
    };

    /// <summary>
    /// A tongue of fire for guns, sparkles in the hero's colour for all else, and the light that either throws.
    /// </summary>
    public static ParticleEffect MuzzleFlash(int heroId, bool isRage)
    {
        var (isGun, color) = heroId switch
        {
            1 or 7 or 9 or 103 or 116 => (true, Palette.Saffron.Light),
            2 or 10 or 17 => (false, Palette.Sky.Light),
            3 or 16 => (false, Palette.Lilac),
            4 or 18 => (false, Palette.Pistachio.Light),
            _ => (false, Palette.Cream),
        };
        var size = isRage ? 1.5f : 1;
        var flash = Once(Fx(isGun ? "muzzle-1" : "twinkle"), 1, 0.95f * size, 0.1f);
        (flash.Direction, flash.Radius, flash.AlphaOverLife) = (0, isGun ? 0.3f * size : 0.1f, Lingering);
        var light = Once(Fx("glow"), 1, 1.7f * size, 0.14f).Tinted(color.WithAlpha(0.55f));
        light.Additive = true;
        return flash.Holding(
            light, Thrown(Fx("spark"), 3, 0.25f, 0.2f, (3, 6)).Tinted(color).Set(sparks => sparks.Direction = (-25, 25)));
    }

    /// <summary>Power that gathers around a hero.</summary>
    public static ParticleEffect Surge(float radius) => Ring(Palette.Cream, 2 * Math.Max(radius, 1.2f), 0.3f);

    public static ParticleEffect Aura(Color color) => Rising(Fx("twinkle"), 14, 0.3f).Tinted(color);

    public static ParticleEffect Heal() =>
        Once(Fx("heal-cross"), 4, (0.22f, 0.36f), 0.7f).Set(Floats).At(0, 0.3f)
            .Holding(Once(Fx("heal-ring"), 1, 1.5f, 0.45f).Set(ring => ring.SizeOverLife = Spreading).At(0, -0.5f));

    public static ParticleEffect Transform() =>
        Cloud("smoke", Palette.Lilac).Holding(Ring(Palette.Saffron.Light, 4, 0.4f), Thrown(Fx("star8"), 10, 0.4f, 0.6f, (4, 7)));

    public static ParticleEffect Invisible() => Cloud("smoke", Palette.Lilac);

    public static ParticleEffect Spawn() =>
        Beam().Holding(
            Ring(Palette.Cream, 2.6f, 0.45f).At(0, -1.4f),
            Once(Fx("twinkle"), 9, (0.25f, 0.45f), 0.8f).Set(Floats).At(0, -0.8f));

    public static ParticleEffect Teleport() =>
        Beam().Tinted(Palette.Lilac)
            .Holding(Once(Fx("portal"), 1, 1.8f, 0.6f).Set(gate => gate.SizeOverLife = Curve.Swell)
                .At(0, -1.4f).Sorted(SortingLayer.Floor, 11));

    public static ParticleEffect Death() =>
        Cloud("death-puff", Color.White).Holding(
            Thrown(Fx("death-star"), 7, (0.3f, 0.45f), 0.6f, (4, 7)),
            Once(Fx("ghost"), 1, 1.1f, 1.2f).Set(ghost => (ghost.Direction, ghost.Speed, ghost.Sway) = (90, 1.6f, 0.15f)));

    public static ParticleEffect LifeSteal() => new(Fx("life-steal"))
    {
        Loops = true, Rate = 40, StaysBehind = true, Size = 0.42f, Lifetime = 0.25f, SizeOverLife = Curve.Falling,
    };

    /// <summary>A steady stream that floats up from all over the body.</summary>
    public static ParticleEffect Rising(Picture[] pictures, float rate, float size) => new ParticleEffect(pictures)
    {
        PlaysWhenEnabled = false, Loops = true, Rate = rate, Size = (size * 0.7f, size), Lifetime = (0.5f, 0.8f),
    }.Set(Floats);

    private static void Floats(ParticleEffect effect) =>
        (effect.Area, effect.Direction, effect.Speed, effect.AlphaOverLife) = (new(1, 0.7f), 90, (0.8f, 1.6f), Curve.Swell);

    private static ParticleEffect Once(Picture[] pictures, int count, Between size, float seconds) =>
        new(pictures) { PlaysWhenEnabled = false, Duration = 0, Burst = count, Size = size, Lifetime = seconds };

    private static ParticleEffect Thrown(Picture[] pictures, int count, Between size, float seconds, Between speed) =>
        Once(pictures, count, size, seconds)
            .Set(bits => (bits.Speed, bits.Drag, bits.Spin, bits.AlphaOverLife) = (speed, 4, (-200, 200), Lingering));

    private static ParticleEffect Ring(Color color, float size, float seconds) =>
        Once(Fx("ring-thin"), 1, size, seconds).Tinted(color).Set(ring => ring.SizeOverLife = Spreading);

    private static ParticleEffect Cloud(string picture, Color color) =>
        Thrown(Fx(picture), 8, (0.7f, 1.1f), 0.55f, (1.5f, 3.5f)).Tinted(color).Set(cloud => cloud.SizeOverLife = Curve.Swell)
            .At(0, 0.45f);

    private static ParticleEffect Beam() => Once(Fx("portal-light"), 1, 3, 0.55f).At(0, 1.15f);
}
