namespace Roriv.Rules.Results;

/// <summary>What a battle earned one player, as the result frame carries it.</summary>
public sealed record PlayerRewards
{
    public uint TrophyPrevious { get; init; }

    /// <summary>Includes <see cref="MvpTrophy"/>.</summary>
    public uint TrophyNew { get; init; }

    public uint ArenaPrevious { get; init; }
    public uint ArenaNew { get; init; }
    public uint HighestArenaPrevious { get; init; }
    public uint MvpTrophy { get; init; }
    public uint PassTokens { get; init; }
    public IReadOnlyList<QuestProgress> Quests { get; init; } = [];

    /// <summary>The number of the chest's type; -1 for none.</summary>
    public int Chest { get; init; } = -1;

    public bool HasCalendarEventBox { get; init; }
    public TournamentProgress? Tournament { get; init; }
}

/// <summary>How far a battle moved one quest.</summary>
public readonly record struct QuestProgress(
    int Goal, int GoalType, int HeroId, GameMode Mode, int Value, int PassToken, int PreviousValue);

/// <summary>What a battle earned in a tournament.</summary>
/// <param name="NameJson">The tournament's name as a JSON object with the keys EN, FA and TR.</param>
public sealed record TournamentProgress(
    byte Points, byte Attempt, string PointIconUrl, string Id, int SecondsLeft, string NameJson);
