namespace Roriv.Game.Session;

/// <summary>What a price comes to, whether it names an amount or a product of the wallet's table.</summary>
public static class PriceAmounts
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
}
