namespace Roriv.Rules.Answers;

/// <summary>Where a party is.</summary>
public enum TeamState
{
    Menu,
    MatchMake,
    Battle,
}
