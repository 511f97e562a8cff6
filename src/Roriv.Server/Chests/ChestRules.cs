namespace Roriv.Server.Chests;

/// <summary>The sizes of chest, with the numbers they have on the wire.</summary>
public enum ChestType
{
    SmallBox,
    BigBox,
    MegaBox,
}

/// <summary>How chests are won and what they hold.</summary>
/// <param name="Cycle">The order in which battles bring them, repeated for ever.</param>
/// <param name="BattlesUntilSure">A victory always brings a chest; so does this many-th battle in a row without one.</param>
/// <param name="SecondHeroByChest">A player who still has only one hero finds another in this many-th chest that he opens.</param>
internal sealed record ChestRules(
    int Slots, ChestType[] Cycle, int BattlesUntilSure, int SecondHeroByChest, Dictionary<ChestType, ChestKind> Kinds);

/// <summary>One size of chest. Its cards come in up to <paramref name="Stacks"/> stacks for heroes and as many for items.</summary>
internal sealed record ChestKind(
    TimeSpan OpeningTime, Spread Gold, Spread HeroCards, Spread ItemCards, int Stacks, Spread Gems, double GemChance, double HeroChance);

/// <summary>An amount between two bounds, both included.</summary>
internal sealed record Spread(int Min, int Max)
{
    public int Roll(Random random) => random.Next(Min, Max + 1);
}
