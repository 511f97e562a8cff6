namespace Roriv.Server.Pass;

/// <summary>A goal that pays pass tokens when battles reach it. The content's templates have no id or end.</summary>
public sealed record Quest(QuestGoalType GoalType, int Goal, int PassToken)
{
    public string Id { get; init; } = "";
    public DateTimeOffset EndsAt { get; init; }
    public bool IsDaily { get; init; }
    public bool IsEvent { get; init; }

    /// <summary>It counts only while the player holds a pass.</summary>
    public bool IsPremium { get; init; }

    /// <summary>None counts every mode.</summary>
    public GameMode Mode { get; init; }

    /// <summary>0 counts every hero.</summary>
    public int HeroId { get; init; }

    public int Value { get; set; }

    internal bool IsOfSeason => !IsDaily && !IsEvent;
}

/// <summary>The quests that are dealt. A day brings one from each of the three daily lists.</summary>
/// <param name="DailyWithHero">These are tied to one of the player's heroes when they are dealt.</param>
/// <param name="LaterWeeks">The season quests that join as its second, third and fourth week begin.</param>
internal sealed record QuestRules(
    Quest[] DailyAnywhere, Quest[] DailyInMode, Quest[] DailyWithHero, Quest[] Season, Quest[][] LaterWeeks, Quest Event)
{
    public Quest[][] DailyLists => [DailyAnywhere, DailyInMode, DailyWithHero];
}
