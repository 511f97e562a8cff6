using Roriv.Game.Lobby.Ambience;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>
/// The theme that everyone has: a garden at dusk, with swinging lanterns, rings on the pond, fireflies and petals.
/// </summary>
public static class Garden
{
    public static Node Build() => Group(
            Backdrop.Around(Picture.Load("menu/lobby-garden"), Picture.Load("menu/lobby-horizon"), 0x1F1A52, 0x1F1A4E),
            Lantern(-182, period: 3.4f),
            Lantern(182, period: 3.9f),
            Ripples(-335),
            Ripples(335),
            Backdrop.Glimmer("twinkle", new(1900, 240), rate: 1.5f, size: 26, speed: 0).At(0, 400),
            Backdrop.Glimmer("firefly", new(420, 360), rate: 1.2f, size: 40, speed: 26).At(-640, -80),
            Backdrop.Glimmer("firefly", new(420, 360), rate: 1.2f, size: 40, speed: 26).At(640, -80),
            WeatherKinds.Drifting("petal", rate: 0.9f, size: 28, Color.White))
        .Fill().With(new LobbyTheme()).Named(nameof(Garden));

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
}
