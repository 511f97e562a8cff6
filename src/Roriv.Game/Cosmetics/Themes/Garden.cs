using Roriv.Game.Lobby.Ambience;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>
/// The theme that everyone has: a garden at dusk, with swinging lanterns, rings on the pond, fireflies and petals.
/// </summary>
public static class Garden
{
    private static readonly Vector2 PictureSize = new(1920, 1080);

    public static Node Build() => Group(
            Surroundings(),
            Lantern(-182, period: 3.4f),
            Lantern(182, period: 3.9f),
            Ripples(-335),
            Ripples(335),
            Glimmer("twinkle", new(1900, 240), rate: 1.5f, size: 26, speed: 0).At(0, 400),
            Glimmer("firefly", new(420, 360), rate: 1.2f, size: 40, speed: 26).At(-640, -80),
            Glimmer("firefly", new(420, 360), rate: 1.2f, size: 40, speed: 26).At(640, -80),
            WeatherKinds.Drifting("petal", rate: 0.9f, size: 28, Color.White))
        .Fill().With(new LobbyTheme()).Named(nameof(Garden));

    /// <summary>The picture keeps its size. Beside it the horizon goes on, above it the sky and below it the ground.</summary>
    private static Node Surroundings() => Group(
        Beyond(new Box(Color.Hex(0x1F1A52)), from: new(0, 0.5f), to: new(1, 1)).Set(sky => sky.Y += PictureSize.Y / 4),
        Beyond(new Box(Color.Hex(0x1F1A4E)), from: new(0, 0), to: new(1, 0.5f)).Set(ground => ground.Y -= PictureSize.Y / 4),
        Beyond(Horizon(), from: new(0, 0.5f), to: new(0.5f, 0.5f)).Set(left => left.X -= PictureSize.X / 4),
        Beyond(Horizon(), from: new(0.5f, 0.5f), to: new(1, 0.5f)).Set(right => right.X += PictureSize.X / 4),
        new Image(Picture.Load("menu/lobby-garden")).Sized(PictureSize.X, PictureSize.Y)).Fill();

    /// <summary>
    /// A half of the screen less the picture's half. It reaches a little under the picture, so that no seam shows.
    /// </summary>
    private static Node Beyond(Node strip, Vector2 from, Vector2 to)
    {
        const float overlap = 4;
        (strip.AnchorMin, strip.AnchorMax, strip.AutoSize) = (from, to, Axes.None);
        strip.SizeDelta = from.Y == to.Y ? new(overlap - PictureSize.X / 2, PictureSize.Y) : new(0, overlap - PictureSize.Y / 2);
        return strip;
    }

    private static Image Horizon() => new(Picture.Load("menu/lobby-horizon")) { Fit = ImageFit.Stretch };

    private static Node Lantern(float x, float period)
    {
        var light = Kit.Glow(Palette.Saffron.Light, 170).At(0, -44);
        var lantern = Group(light, new Image(Picture.Load("menu/lobby-lantern")).Sized(60, 90).At(0, -45)).At(x, 192);
        var swing = new Clip("Swing")
            .Rotation(lantern, (0, -5), (period / 2, 5, Ease.InOutSine), (period, -5, Ease.InOutSine))
            .Alpha(light, (0, 0.55f), (period * 0.3f, 0.9f), (period * 0.55f, 0.65f), (period * 0.7f, 0.85f), (period, 0.55f))
            .Looped();
        return lantern.With(new Animator(swing) { Default = "Swing" });
    }

    /// <summary>The pond is seen from low down, which flattens its rings.</summary>
    private static ParticleEffect Ripples(float x) => new ParticleEffect("battle/fx/ring-thin")
    {
        Rate = 0.7f,
        Loops = true,
        Prewarms = true,
        Area = new(40, 70),
        Speed = 0,
        Lifetime = 2.6f,
        Size = (64, 84),
        SizeOverLife = Curve.Rising,
        AlphaOverLife = Curve.Falling,
        Colors = [Palette.Turquoise.Light],
    }.At(x, -250).Set(rings => rings.Node.Scale = new(1, 0.32f));

    private static ParticleEffect Glimmer(string picture, Vector2 area, float rate, float size, float speed) =>
        new($"battle/fx/{picture}")
        {
            Rate = rate,
            Loops = true,
            Prewarms = true,
            Area = area,
            Direction = (0, 360),
            Speed = speed,
            Sway = speed,
            Lifetime = (2.5f, 4.5f),
            Size = (size * 0.6f, size),
            AlphaOverLife = Curve.Arc,
        };
}
