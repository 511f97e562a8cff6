using Roriv.Game.Cosmetics.Themes.Funfair;
using Roriv.Game.Cosmetics.Themes.Ruins;
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

/// <summary>Plays with the themes' toys, by mouse and keys.</summary>
public static class ThemePlay
{
    public static void UseTheme(this Player player, int theme)
    {
        player.Profile.LobbyThemes.Owned.Add(theme);
        player.Profile.LobbyThemes.Chosen[0] = theme;
    }

    extension(Playtest game)
    {
        /// <summary>At the hub, which never counts.</summary>
        public Playtest MissWheel(int knives = 1)
        {
            for (var i = 0; i < knives; i++)
                game.ClickAt(game.PointOf("Wheel") + new Vector2(16 * Canvas.ScaleFactor, 0)).Wait(0.5f);
            return game;
        }

        /// <summary>Aims at the rim, ahead of a cream section by as much as the wheel turns while the knife flies.</summary>
        public Playtest HitWheel()
        {
            const float flight = 0.24f, watch = 0.1f;
            var disc = game.Find<WheelController>().Disc;
            var before = disc.Rotation;
            game.Wait(watch);
            var ahead = disc.Rotation + (disc.Rotation - before + 360) % 360 * flight / watch + 15;
            var aim = Maths.Direction(ahead % 60 + 180) * 92;
            return game.ClickAt(game.PointOf("Wheel") + aim * Canvas.ScaleFactor).Wait(0.5f);
        }

        public Playtest Tap(string toy, int times, float pause = 0)
        {
            for (var i = 0; i < times; i++)
                game.WaitUntil(() => game.CanClick(toy), 60).Click(toy).Wait(pause);
            return game;
        }

        public Playtest DialCombination()
        {
            foreach (var (place, digit) in RuinsTheme.Combination.Index())
                game.Tap($"Wheel {place}/{(digit > 5 ? "Up" : "Down")}", Math.Min(digit, 10 - digit), pause: 0.3f);
            return game;
        }

        /// <summary>One stroke through the piece with that many dots, so fast that no report of the mouse lies on it.</summary>
        public Playtest Cut(int dots)
        {
            var middle = game.PointOf($"Meat {dots}") - new Vector2(0, 120 * Canvas.ScaleFactor);
            var reach = new Vector2(34, 80) * Canvas.ScaleFactor;
            return game.Drag(middle - reach, middle + reach, seconds: 0);
        }
    }
}
