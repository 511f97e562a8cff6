using Roriv.Engine.Device;

namespace Roriv.Game.Services.Device;

/// <summary>The store that this build was made for: its pages about the game, and what its products are worth in cash.</summary>
public sealed class Marketplace(MarketplaceConfig config)
{
    /// <summary>Cash credits by store product. Start-up fills it from the server's configuration.</summary>
    public Dictionary<string, int> SkuToCash = [];

    /// <summary>Opens the page where players rate the game; false when the build names none.</summary>
    public bool Rate() => Open(nameof(Rate), BuildSettings.Current.StoreLinks.Rate);

    /// <summary>Opens the game's page; false when the build names none.</summary>
    public bool AppPage() => Open(nameof(AppPage), BuildSettings.Current.StoreLinks.AppPage);

    private bool Open(string operation, string link)
    {
        Logger.Log($"{config.marketplaceType} - {operation}");
        return Machine.OpenUrl(link.Replace("{package}", config.packageName));
    }
}
