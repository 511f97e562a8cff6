namespace Roriv.Game.Battle.Ui.Capabilities;

/// <summary>Which feedback each hero has for which capability. Anybody can be empowered, if only by a boost.</summary>
public sealed class CapabilityFeedbackData
{
    private const int GoldenAura = 0, VioletAura = 1;

    private static readonly int[] ShadyHeroes = [3, 18];

    public readonly List<HeroCapabilityFeedbackType> heroCapabilityFeedbackTypes =
    [
        .. Cast.Heroes.Select(hero => new HeroCapabilityFeedbackType(
            hero.Id, [new(CapabilityHUDData.Empowered, AuraOf(hero.Id))])),
    ];

    private static CapabilityVFXFeedback AuraOf(int heroId) => new(ShadyHeroes.Contains(heroId) ? VioletAura : GoldenAura);
}

/// <summary>One hero's feedbacks.</summary>
public sealed record HeroCapabilityFeedbackType(int heroId, List<HeroCapabilityFeedbackConfig> feedbacks);

/// <summary>The feedback for the capability at that place of the status.</summary>
public sealed record HeroCapabilityFeedbackConfig(int index, HeroCapabilityFeedback feedback);
