namespace Roriv.Rules.Limits;

/// <summary>How large a clan can be, and what its form can hold.</summary>
public static class ClanLimits
{
    public const int MaxClanMember = 20;
    public const int DescriptionCharacterLimit = 200;

    /// <summary>The trophies that joining takes go in such steps.</summary>
    public const int RequiredScoreSteps = 100;
    public const int MaxRequiredScore = 2000;

    /// <summary>Their ids begin with 1.</summary>
    public const int Locations = 31;

    /// <summary>So many icons, and as many banners. Their ids begin with 0.</summary>
    public const int Emblems = 8;
}
