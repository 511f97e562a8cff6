/*
 * Reads two start-up answers: Version tells which server and build apply, and Configs holds links,
 * exchange rates, pass prices and the splash screen. Optional parts are replaced by defaults here,
 * so callers get filled objects. Exchange rows go through Rate, which turns a row's key into a
 * typed rate and drops the keys it doesn't know.
 */
namespace Roriv.Game.Messages;

/// <summary>The server's version and configuration.</summary>
internal static class ConfigFormats
{
    public static ServerVersionConfig Version(Json json)
    {
        // The address and port built into the store configuration serve when the answer names no
        // test server. NamesTestServer keeps the two cases apart.
        var build = MarketplaceManager.Instance.marketPlaceData.storeConfig;
        return new()
        {
            VersionConfigs = new() { Major = json["Version"]["Major"].Text, Minor = json["Version"]["Minor"].Int },
            TestServerConfigs = json.Find("TestServer") is { } server
                ? new() { URl = server["URL"].Text, Port = server["Port"].Int }
                : new() { URl = build.serverTestIP, Port = build.serverTestPort },
            NamesTestServer = json.Find("TestServer") is not null,
            ResetAndConnectToMainServer = json.Find("ResetAndConnectToMainServer")?.Bool ?? false,
        };
    }

    public static Configs Configs(Json json) => new()
    {
        UrlConfigs = new() { instagram = json["URLs"]["instagram"].Text, whatsapp = json["URLs"]["whatsapp"].Text },
        ExChangeConfigs = [.. json.OptionalMembers("ExchangeTable").Select(Rate).OfType<ExChangeModel>()],
        BattlePassConfigs = json["BattlePass"].Leniently(PassPrices) ?? new(),
        SKUToCash = json.OptionalMembers("SKUToCash").ByKey(cash => cash.Number),
        SplashScreenConfig = new()
        {
            ImageURL = json.Find("SplashScreen")?.Find("ImageURL")?.String.Trim(),
            LogoPosition = json.Find("SplashScreen")?.Find("LogoPosition")?.String.Trim() ?? "Left",
        },
    };

    /// <summary>
    /// Read through Leniently, with an empty BattlePassConfig taking the place of a null result.
    /// </summary>
    private static BattlePassConfig PassPrices(Json json) => new()
    {
        Normal = json["NormalPrice"].GetDynamicPrice(),
        Deluxe = json["DeluxePrice"].GetDynamicPrice(),
        Upgrade = json["UpgradePrice"].GetDynamicPrice(),
        SkipTier = json["SkipTier"].Int,
    };

    // Each row is keyed by the number of a currency.
    private static ExChangeModel? Rate(Json row)
    {
        // The row's key picks the base and the goal. Gold and Gem take their base amount from the
        // row, while ChestTime and Skin have a base of 1, so their goal value is the gems for one
        // unit.
        return row.Key switch
        {
            "Gold" => Fill(new(), ExchangeType.Gold, row["0"].Float, ExchangeType.Gem),
            "Gem" => Fill(new(), ExchangeType.Gem, row["1"].Float, ExchangeType.Gold),
            "ChestTime" => Fill(new(), ExchangeType.ChestTime, 1, ExchangeType.Gem),
            var key when key.Contains("Skin") =>
                Fill(new SkinExchangeModel { rarity = RarityIn(key) }, ExchangeType.Skin, 1, ExchangeType.Gem),
            _ => null,
        };

        // "Skin:2" becomes the rarity numbered 2. What is left after the prefix must be a whole
        // number, or Parse throws.
        Rarity RarityIn(string key) => (Rarity)int.Parse(key.Replace("Skin:", ""));

        // Fills the object it is given instead of creating one, so that a SkinExchangeModel keeps
        // its rarity. The goal amount is found in the row under the number of the goal's currency.
        ExChangeModel Fill(ExChangeModel rate, ExchangeType from, float amount, ExchangeType to)
        {
            rate.baseType = from;
            rate.baseValue = amount;
            rate.goalType = to;
            rate.goalValue = row[$"{(int)to}"].Float;
            return rate;
        }
    }
}
