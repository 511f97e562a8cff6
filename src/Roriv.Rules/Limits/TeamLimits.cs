namespace Roriv.Rules.Limits;

/// <summary>How large a party of friends can be.</summary>
public static class TeamLimits
{
    public const int MaxPlayers = 3;
}
