namespace Roriv.Server.Catalogues;

/// <summary>The exchange rates and prices that the client is told at start-up.</summary>
/// <param name="GemsPerChestSecond">A float, as in the client, so that both round a price the same way.</param>
/// <param name="SkinGems">By rarity.</param>
/// <param name="CashProducts">The cash price of each product that a price in cash may name.</param>
internal sealed record Prices(
    int GoldPerGem,
    float GemsPerChestSecond,
    int[] SkinGems,
    int PremiumPassGems,
    int PremiumPlusPassGems,
    int PassUpgradeGems,
    int SkipTierGems,
    Dictionary<string, int> CashProducts)
{
    public int GemsForGold(int gold) => (gold + GoldPerGem - 1) / GoldPerGem;

    public int GemsForSeconds(int seconds) => (int)MathF.Ceiling(GemsPerChestSecond * seconds);
}

/// <summary>A price as the client reads it: a currency, and an amount or the name of a cash product.</summary>
public sealed record Price(CurrencyType Currency, string Value)
{
    public static readonly Price Free = InGold(0);

    public static Price InGold(int gold) => new(CurrencyType.Gold, gold.ToString());

    public static Price InGems(int gems) => new(CurrencyType.Gem, gems.ToString());

    public static Price InCash(string product) => new(CurrencyType.SKU, product);
}
