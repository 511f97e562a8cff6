using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Offers;

/// <summary>The templates that bundles are made from.</summary>
/// <param name="HeroOffers">By the beginning of their ids.</param>
/// <param name="Packs">By the beginning of their ids, each with three growing bundles.</param>
/// <param name="Arena">The bundle of the first arena that has one.</param>
/// <param name="ArenaStep">What each further arena adds to it.</param>
internal sealed record OfferRules(
    Dictionary<string, WeeklyRule> Weekly,
    Dictionary<string, Localized> HeroOffers,
    Reward[] HeroOfferCards,
    Price HeroOfferPrice,
    Dictionary<string, PackRule> Packs,
    BundleDeal Arena,
    ArenaStep ArenaStep);

/// <summary>One of the week's bundles. It gets one of its sets of contents, and maybe a hero or a skin.</summary>
/// <param name="Star">The kind of the hero or skin, whose hero's name fills "{hero}".</param>
/// <param name="PriceByRarity">The price where there is a star.</param>
internal sealed record WeeklyRule(
    Localized Name,
    Formation Formation,
    string Background,
    Reward[][] Contents,
    Price? Price = null,
    int Limit = 1,
    RewardType? Star = null,
    Price[]? PriceByRarity = null);

internal sealed record PackRule(Localized Name, Formation Formation, PackSize[] Sizes);

internal sealed record PackSize(Price Price, Reward[] Rewards);

/// <summary>Each arena's price is a product of its own.</summary>
internal sealed record ArenaStep(int Gold, int Gems, int Credits);
