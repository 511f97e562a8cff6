namespace Roriv.Game.Session.Models;

/// <summary>Several rewards sold together for a limited time.</summary>
public sealed class BundlePacks : Slot
{
    private static readonly Formation[] DisplayOrder =
    [
        Formation.TwoHeroes, Formation.OneHero, Formation.FourItems, Formation.ThreeItems, Formation.TwoItems,
        Formation.OneItem, Formation.Arena, Formation.ThreePowerPoint,
    ];

    public DateTime ExpireDate;

    /// <summary>How often it can be bought; below 1 there is no limit.</summary>
    public int PurchaseLimit;
    public int PurchaseCount;
    public List<BaseRewardModel> Rewards = [];
    public LocalizeName Name = new();
    public Formation Formation;
    public List<Worthiness> Worthiness = [];
    public string BackgroundURL = "";

    /// <summary>Whether it may pop up by itself in the lobby.</summary>
    public bool AutoDisplay = true;

    /// <summary>Its rewards as a card shows them.</summary>
    public List<BaseBundleReward> Groups() => new BundleModel { items = Rewards }.MergeBundleRewards();

    /// <summary>The layout's rank on the offer tab, lowest first.</summary>
    public int GetFormation() => BundleGroups.Rank(DisplayOrder, Formation);

    /// <summary>True for a worth that is a factor above 1, which sorts before the percentages.</summary>
    public bool IsWorthinessPercentage(MarketplaceType marketplaceType) =>
        !Utility.Instance.ExtractAndConvertNumber(WorthFor(marketplaceType), out var number) && number > 1;

    /// <summary>The number in the worth's label; a percentage above 99 counts as 0.</summary>
    public int GetWorthinessValue(MarketplaceType marketplaceType) =>
        Utility.Instance.ExtractAndConvertNumber(WorthFor(marketplaceType), out var number) && number > 99 ? 0 : number;

    /// <summary>Its claim as it is written, also one of no gain.</summary>
    public string WorthFor(MarketplaceType marketplaceType)
    {
        var entry = Worthiness.Find(worth => worth.MarketplaceType == marketplaceType)
            ?? Worthiness.Find(worth => worth.MarketplaceType == MarketplaceType.InGame);
        return entry?.WorthinessValue ?? "0";
    }
}

/// <summary>What a bundle is said to be worth in one store: a factor or a percentage.</summary>
public sealed class Worthiness
{
    public MarketplaceType MarketplaceType;
    public string WorthinessValue = "";
}
