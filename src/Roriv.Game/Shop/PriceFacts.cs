namespace Roriv.Game.Shop;

/// <summary>What a price comes to, whether it names an amount or a product of the wallet's table.</summary>
public static class PriceFacts
{
    extension(PurchasePrice price)
    {
        public bool IsInCredits => price.Currency == CurrencyType.SKU;

        /// <summary>None for a product that the wallet's table lacks, and for a text that is no number.</summary>
        public int? Cost => price.IsInCredits
            ? MarketplaceManager.Instance.marketplace.SkuToCash.TryGetValue(price.Value, out var credits) ? credits : null
            : int.TryParse(price.Value, out var amount) ? amount : null;

        public bool IsFree => !price.IsInCredits && price.Cost == 0;

        public bool IsAffordable => price.Cost is { } cost && (price.IsInCredits
            ? Data.Instance.SPlayerProfile.player.GetCash() >= cost
            : cost == 0 || Utility.Instance.HasEnoughResource(price.Currency, cost));
    }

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
