/*
 * Builds the table of weather by season that WeatherData starts with; each kind is an index and a
 * function that makes its particle effect only when called. WeatherManager saves the index and
 * looks the kind up by it later, so renumbering a kind changes what a saved weather shows.
 * Drifting makes the slow kinds and Rain the fast one, both from a strip just above the top edge.
 */
namespace Roriv.Game.Lobby.Ambience;

/// <summary>What falls from the lobby's sky in each season.</summary>
public static class WeatherKinds
{
    /// <summary>
    /// An index is unique only within its season: 0 stands for petals in spring and for leaves in
    /// fall.
    /// </summary>
    public static List<Seasons> All() =>
    [
        new(SeasonType.Spring, [new(0, () => Drifting("petal", rate: 5, size: 30, Color.White)), new(1, Rain)]),
        new(SeasonType.Summer, [new(0, () => Drifting("twinkle", rate: 3, size: 26, Palette.Saffron.Light))]),
        new(SeasonType.Fall, [new(0, () => Drifting("chip-leaf", rate: 4, size: 36, Palette.Saffron)), new(1, Rain)]),
        new(SeasonType.Winter, [new(0, () => Drifting("dot", rate: 14, size: 13, Color.White.WithAlpha(0.85f)))]),
    ];

    /// <summary>Sinks slowly over the whole screen, which it fills from the start.</summary>
    public static ParticleEffect Drifting(string picture, float rate, float size, Color color) =>
        new ParticleEffect($"battle/fx/{picture}")
        {
            Rate = rate,
            Loops = true,
            Prewarms = true,
            Area = new(2600, 0),
            Direction = (-100, -80),
            Speed = (80, 150),
            Lifetime = 11,
            Size = (size * 0.6f, size),
            Spin = (-70, 70),
            Sway = 40,
            Colors = [color],
            AlphaOverLife = new Curve((0, 1), (0.85f, 1), (1, 0)),
        }.Pin(Anchor.Top, 0, -30);

    /// <summary>
    /// At a speed of 1200 to 1500 for 1.1 seconds, a streak travels about 1320 to 1650 units.
    /// </summary>
    private static ParticleEffect Rain() =>
        new ParticleEffect("battle/fx/streak")
        {
            Rate = 50,
            Loops = true,
            Prewarms = true,
            Area = new(2800, 0),
            Direction = -100,
            Speed = (1200, 1500),
            Lifetime = 1.1f,
            Size = (40, 64),
            FacesMotion = true,
            Colors = [Palette.Sky.Light.WithAlpha(0.4f)],
        }.Pin(Anchor.Top, 0, -30);
}
