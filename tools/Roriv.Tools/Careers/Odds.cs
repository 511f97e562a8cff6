using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Careers;

/// <summary>Ends a battle by chance instead of fighting it, for runs that only ask what battles bring.</summary>
internal static class Odds
{
    /// <summary>
    /// What an advantage adds to the logarithm of his odds: all of the skill there is, one level of the hero, and one of his items.
    /// They come from thousands of battles between bots.
    /// </summary>
    private const float PerSkill = 4.2f, PerLevel = 0.07f, PerItemLevel = 0.13f;

    public static void End(World world, HeroFighter hero, float skill, Random random)
    {
        var (mine, theirs) = (hero.Seat, world.Heroes.First(other => other.Team != hero.Team).Seat);
        var advantage = PerSkill * (skill - Bot.SkillAt(theirs.Trophies)) + PerLevel * (mine.HeroLevel - theirs.HeroLevel)
            + PerItemLevel * (float)(mine.ItemLevels.Values.Average() - theirs.ItemLevels.Values.Average());
        var wins = random.Chance(1 / (1 + MathF.Exp(-advantage)));

        // Alone against all, the better half wins.
        var better = world.Rules.IsFreeForAll ? random.Next(world.Rules.Teams / 2) + (wins ? 0 : world.Rules.Teams / 2) : 0;
        var rivals = world.Heroes.Where(other => other.Team != hero.Team).Take(better).ToList();
        rivals.ForEach(rival => world.Referee.Points[rival.Team] = 1);
        Credit(hero.Tally, wins, random);
        world.Referee.End(world.Rules.IsFreeForAll ? (rivals.FirstOrDefault() ?? hero).Team : wins ? hero.Team : 1 - hero.Team);
    }

    private static void Credit(Tally tally, bool wins, Random random)
    {
        tally.Kills = random.Next(2, 5) + (wins ? 2 : 0);
        tally.Damage = random.Next(30_000, 70_000);
        tally.Healing = random.Next(14_000);
        tally.Revives = random.Next(2);
    }
}
