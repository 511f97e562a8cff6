namespace Roriv.Game.Shop;

/// <summary>What the shop says beside a price.</summary>
public static class PriceFacts
{
    /// <summary>The claim for this build's store, or else for the game's own. None when it claims no gain.</summary>
    public static string? Claim(this List<Worthiness> claims)
    {
        var store = MarketplaceManager.Instance.marketPlaceType;
        var claim = claims.Find(entry => entry.MarketplaceType == store)
            ?? claims.Find(entry => entry.MarketplaceType == MarketplaceType.InGame);
        return claim?.WorthinessValue is "0%" or "100%" or "1X" ? null : claim?.WorthinessValue;
    }

    /// <summary>The running bundle that sells nothing but a hero, or a skin, which passes this test.</summary>
    public static BundlePacks? PackOf(Predicate<BaseRewardModel> isWanted) => Data.Instance.SShop.Shop.BundlePacks.Find(pack =>
        pack is { Formation: Formation.OneHero, Rewards: [var first, ..] } && isWanted(first) && Clock.Now < pack.ExpireDate);
}
