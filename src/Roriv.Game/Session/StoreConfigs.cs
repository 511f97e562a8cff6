namespace Roriv.Game.Session;

/// <summary>The settings of one build. Hosts, links and keys have no outside defaults.</summary>
public sealed class StoreConfigs
{
    /// <summary>The key of the game's name in the string tables.</summary>
    public string projectName = "Roriv";
    public string instagramURL = "";
    public string whatsAppURL = "";
    public string serverIP = "127.0.0.1";
    public int serverPort = 80;
    public string serverTestIP = "127.0.0.1";
    public int serverTestPort = 80;
    public string lastVersionURL = "";
    public bool developMode;
    public string guestName = "Guest";
    public LanguageType defaultLanguageType = LanguageType.Persian;
    public string defaultLanguageCode = "fa-IR";

    /// <summary>An e-mail address, or a web address with placeholders.</summary>
    public string supportURL = "";
    public bool activeLotteryInTournament = true;
    public string metricsKey = "";

    public List<LanguageData> languagesSupport =
    [
        new() { languageType = LanguageType.Persian, Code = "fa-IR" },
        new() { languageType = LanguageType.English, Code = "en" },
        new() { languageType = LanguageType.Turkish, Code = "tr" },
    ];
}

/// <summary>The settings of the store that a build is made for.</summary>
public sealed class MarketplaceConfig
{
    public MarketplaceType marketplaceType = MarketplaceType.MyKet;
    public string priceType = "Toman";
    public string currencyCode = "USD";
    public string packageName = "";
    public string appName = "";
}

/// <summary>A variant of the build: a store, with its own settings and the game's.</summary>
public sealed record MarketplaceData(MarketplaceType type, MarketplaceConfig marketplaceConfig, StoreConfigs storeConfig);
