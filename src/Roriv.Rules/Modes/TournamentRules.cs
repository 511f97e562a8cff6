namespace Roriv.Rules.Modes;

/// <summary>What client and server both know of every tournament, since no answer tells it.</summary>
public static class TournamentRules
{
    public const int FullHearts = 3;

    /// <summary>From a round's end to its results.</summary>
    public static readonly TimeSpan WaitForResults = TimeSpan.FromMinutes(7);
}
