/*
 * Wires up theme bundles, theme sales, theme requests and decks, and adds each person's background
 * to his tags. One ThemeBundles serves both the shelf and the single sales, which ask it for their
 * price. It needs the shop to exist already.
 */
using Roriv.Server.Cosmetics;
using Roriv.Server.Rewards;

namespace Roriv.Server;

internal sealed partial class Features
{
    private void AddCosmetics(Claims claims, RewardGiver giver)
    {
        var bundles = new ThemeBundles(ground.Content.ThemeBundles, BundleSales);
        Shop.Shelves.Add(bundles);
        new ThemeSales(ground.Content, Till, giver, bundles).Register(Router);
        new ThemeRequests(ground.Content, claims).Register(Router);
        new DeckRequests(ground.Content).Register(Router);
        People.Tagging += (who, tags) => tags["ProfileBG"] = who.Account.Profile.Background.ToString();
    }
}
