namespace Roriv.Rules.Modes;

/// <summary>What a tournament battle is worth. The server awards it, and the battle log works it out again.</summary>
public static class TournamentPointData
{
    // By place, from 1. The last entry is a deserter's.
    private static readonly int[] ByRank = [10, 7, 5, 3, 2, 1, 0];
    private static readonly int[] ByResult = [10, 0];

    /// <param name="place">The rank in Hunt; in team modes 0 is a draw, 1 a win and 2 a loss.</param>
    public static int GetTournamentPoint(GameMode mode, int place, bool disconnected)
    {
        var points = ModeRules.PlayedAs(mode) == GameMode.Hunt ? ByRank : ByResult;
        return place < 1 || place > points.Length ? 0 : disconnected ? points[^1] : points[place - 1];
    }
}
