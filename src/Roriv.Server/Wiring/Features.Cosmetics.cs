using Roriv.Server.Cosmetics;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private void AddCosmetics()
    {
        var bundles = new ThemeBundles(ground.Content.ThemeBundles, BundleSales);
        Shop.Shelves.Add(bundles);
        new ThemeSales(ground.Content, Till, Giver, bundles).Register(Router);
        new ThemeRequests(ground.Content, Claims).Register(Router);
        new DeckRequests(ground.Content).Register(Router);
        People.Tagging += (who, tags) => tags["ProfileBG"] = who.Account.Profile.Background.ToString();
    }
}
