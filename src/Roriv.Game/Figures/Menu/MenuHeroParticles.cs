/*
 * Builds the particle sets that a menu hero plays and stops, scaled to its height. Create makes
 * one rain and one confetti effect and puts these same instances in several sets, so that one set
 * can stop what another started. The other effects belong to a single set. Effect supplies the
 * shared defaults, which Rising, Dust and Create then override.
 */
namespace Roriv.Game.Figures.Menu;

/// <summary>The particle sets of a menu hero, named after its animations and their events.</summary>
internal static class MenuHeroParticles
{
    private static readonly Color[] Festive =
        [Palette.Saffron, Palette.Turquoise.Light, Palette.Pomegranate.Light, Palette.Cream];

    public static List<HeroParticlesModel> Create(float height)
    {
        // Without a burst, the drops come from the rate alone. They start just above the head, at
        // 1.05 of the height, and fall straight down.
        var rain = Effect("water-drop", y: 1.05f, size: 0.06f, speed: 0.5f, burst: 0);
        (rain.Rate, rain.Duration, rain.Direction, rain.Area) = (7, 2.5f, 270, new(height * 0.6f, 0));
        (rain.Drag, rain.Spin, rain.Colors) = (0, 0, [Color.White]);
        var confetti = Effect("confetti-1", y: 0.7f, size: 0.075f, speed: 2, burst: 40);
        // Replaces the single picture that Effect loaded with confetti-1 to confetti-3.
        confetti.Pictures = [.. Enumerable.Range(1, 3).Select(number => Picture.Load($"battle/fx/confetti-{number}"))];
        (confetti.Direction, confetti.Gravity) = ((40, 140), new(0, -height * 1.1f));
        (confetti.Lifetime, confetti.Delay, confetti.Colors) = ((1.1f, 1.8f), 0.3f, [Color.White]);
        // Idle starts nothing and clears both moods, while sad and happy each stop the other's
        // effect.
        return
        [
            new("menu_idle", [], [rain, confetti]),
            new("menu_select", [Effect("twinkle", y: 0.5f, size: 0.13f, speed: 2, burst: 10)], []),
            new("menu_portal", [Rising(Palette.Turquoise.Light, seconds: 1.1f)], []),
            new("menu_powerup", [Rising(Palette.Saffron.Light, seconds: 0.6f)], []),
            new("menu_sad", [rain], [confetti]),
            new("menu_happy", [confetti], [rain]),
            new("burst", [Effect("star8", y: 0.5f, size: 0.11f, speed: 2.6f, burst: 16)], []),
            new("land", [Dust((0, 20)), Dust((160, 180))], []),
        ];

        ParticleEffect Rising(Color color, float seconds)
        {
            var sparks = Effect("twinkle", y: 0.1f, size: 0.11f, speed: 1.6f, burst: 0);
            (sparks.Rate, sparks.Duration, sparks.Direction) = (30, seconds, 90);
            (sparks.Area, sparks.Colors) = (new(height * 0.9f, 0), [color]);
            return sparks;
        }

        ParticleEffect Dust(Between direction) => Effect("dust", y: 0.02f, size: 0.13f, speed: 1.3f, burst: 4)
            .Set(effect => (effect.Direction, effect.Colors) = (direction, [Palette.Cream]));

        // Size, speed and offset are fractions of the hero's height. At height 200, a size of 0.11
        // gives particles from 13.2 to 22.
        ParticleEffect Effect(string picture, float y, float size, float speed, int burst) =>
            new ParticleEffect($"battle/fx/{picture}")
            {
                PlaysWhenEnabled = false,
                Duration = 0.1f,
                Burst = burst,
                Size = (height * size * 0.6f, height * size),
                Speed = (height * speed * 0.6f, height * speed),
                Lifetime = (0.5f, 0.8f),
                Drag = 2,
                Spin = (-200, 200),
                Colors = Festive,
            }.At(0, height * y);
    }
}
