using static Roriv.Game.Battle.CapabilityHUDData;

namespace Roriv.Game.Battle;

/// <summary>Which feedbacks each hero has for which capability. Anybody can be empowered, if only by a boost.</summary>
public sealed class CapabilityFeedbackData
{
    private const int GoldenAura = 0, VioletAura = 1;

    /// <summary>Above the tracks of walking, shooting, aiming and items, so that it adds to them all.</summary>
    private const int Track = 5;

    public readonly List<HeroCapabilityFeedbackType> heroCapabilityFeedbackTypes =
    [
        .. Cast.Heroes.Select(hero => new HeroCapabilityFeedbackType(
            hero.Id, [.. WhileEmpowered(hero).Select(feedback => new HeroCapabilityFeedbackConfig(Empowered, feedback))])),
    ];

    private static IEnumerable<HeroCapabilityFeedback> WhileEmpowered(Character hero)
    {
        yield return new CapabilityVFXFeedback(hero.Id == Sayeh ? VioletAura : GoldenAura);
        yield return new HeroCapabilityAnimationFeeedback("empowered", Track, loop: true);
        if (hero.EmpoweredSkin is { } skin)
            yield return new CapabilitySkinChangeFeedback(skin.Name, "SFX_Hero_Transform");
    }
}

/// <summary>One hero's feedbacks.</summary>
public sealed record HeroCapabilityFeedbackType(int heroId, List<HeroCapabilityFeedbackConfig> feedbacks);

/// <summary>A feedback for the capability at that place of the status.</summary>
public sealed record HeroCapabilityFeedbackConfig(int index, HeroCapabilityFeedback feedback);
