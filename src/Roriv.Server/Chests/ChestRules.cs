namespace Roriv.Server.Chests;

/// <summary>How chests are won and what they hold.</summary>
/// <param name="Cycle">The order in which battles bring them, repeated for ever.</param>
/// <param name="BattlesUntilSure">A victory always brings a chest, and so do this many battles without one.</param>
/// <param name="SecondHeroByChest">A player with only one hero finds another once he has opened so many chests.</param>
internal sealed record ChestRules(
    int Slots, ChestType[] Cycle, int BattlesUntilSure, int SecondHeroByChest, Dictionary<ChestType, ChestKind> Kinds);

/// <summary>One size of chest.</summary>
/// <param name="Stacks">Among how many heroes, and how many items, its cards are shared.</param>
internal sealed record ChestKind(
    TimeSpan OpeningTime,
    Spread Gold,
    Spread HeroCards,
    Spread ItemCards,
    int Stacks,
    Spread Gems,
    double GemChance,
    double HeroChance);

/// <summary>An amount between two bounds, both included.</summary>
internal sealed record Spread(int Min, int Max)
{
    public int Roll(Random random) => random.Next(Min, Max + 1);
}
