namespace Roriv.Rules.Answers;

/// <summary>What a quest counts.</summary>
public enum QuestGoalType
{
    None,
    Win,
    Kill,
    Heal,
    Damage,
    Revive,

    /// <summary>A battle that a party goes into straight from the result of its last one.</summary>
    Rematch,
}
