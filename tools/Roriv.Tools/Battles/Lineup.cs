/*
 * Turns one random source into a whole battle setup: first the mode, then which seats people hold,
 * then each seat's hero, levels and trophies, and last a map of that mode. Draw takes its chances
 * from the Random it is given, in a fixed order. Adding or moving a draw therefore changes what
 * the later ones give for the same seed.
 */
using Roriv.Server.Battles;
using Roriv.Server.Battles.Designs;

namespace Roriv.Tools.Battles;

/// <summary>Draws a battle: its mode, its map, and who takes part with what.</summary>
internal static class Lineup
{
    /// <summary>
    /// Each competitive mode stands here three times, so it comes up three times as often as a
    /// single tutorial.
    /// </summary>
    private static readonly GameMode[] Modes =
    [
        .. ModeRules.Competitive, .. ModeRules.Competitive, .. ModeRules.Competitive,
        GameMode.Try, GameMode.Tutorial1, GameMode.Tutorial2, GameMode.Tutorial3, GameMode.Tutorial4,
    ];

    public static BattleSetup Draw(BattleContent content, Random random)
    {
        var mode = random.OneOf(Modes);
        var rules = ModeRules.Of(mode);
        // In practice the person holds seat 0 alone. Elsewhere Next(6) + 1 gives one to six people
        // for six seats, so there is at least one.
        var people = rules.IsPractice
            ? [0]
            : random.Shuffled(Enumerable.Range(0, rules.Players)).Take(random.Next(rules.Players) + 1).ToHashSet();
        var isMaxed = random.Chance(0.3);
        // Seats go team by team: with a team size of 3, seats 0 to 2 are team 0. Weapons take the
        // hero's level, the short-named items anything from 0 up to it, unless all is maxed.
        var seats = Enumerable.Range(0, rules.Players).Select(i =>
        {
            var level = isMaxed ? 12 : random.Next(1, 13);
            return new Seat($"Seat {i}", i / rules.TeamSize, random.OneOf([.. content.Heroes.Keys]))
            {
                Key = people.Contains(i) ? new SeatKey($"player{i}", $"secret{i}") : null,
                HeroLevel = level,
                ItemLevels = new[] { "MainWeapon", "UltimateWeapon", "4", "7", "11" }
                    .ToDictionary(item => item, item => isMaxed || item.Length > 2 ? level : random.Next(level + 1)),
                Trophies = random.OneOf(0, 400, 1200, 3000),
                SkinId = random.Next(4),
            };
        });
        var maps = content.Maps.Where(map => map.Mode == rules.Mode).ToList();
        // The seats are a lazy query, so they are drawn only here, and before the map, since
        // constructor arguments come before the initializer.
        return new BattleSetup(mode, [.. seats]) { Map = random.OneOf(maps).Name };
    }
}
