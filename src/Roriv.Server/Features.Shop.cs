/*
 * Wires up the shop, hero sales, the fortune wheel and gift codes, and grants a newcomer's cash.
 * The till must be set before AddShop runs, and features with shelves must be added after it.
 */
using Roriv.Server.Payments;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server;

internal sealed partial class Features
{
    public Till Till { get; }

    /// <summary>A feature that sells bundles adds itself to its shelves.</summary>
    public ShopRequests Shop { get; private set; } = null!;

    private void AddShop(RewardGiver giver)
    {
        var (content, random) = (ground.Content, ground.Random);
        // Raises the cash to the newcomer's amount but doesn't add to it: with 100 to grant, 30
        // becomes 100 and 250 stays 250.
        StartingGoods.Add("credits", (_, player, _) => player.Cash = Math.Max(player.Cash, content.Accounts.Newcomer.Cash));
        Shop = new ShopRequests(content, Till, giver, new DailyOffers(content, giver, random));
        Shop.Register(Router);
        new HeroSales(content, Till, giver, AddOffers()).Register(Router);
        new FortuneWheel(content, giver, random).Register(Router);
        new GiftCodes(content.Shop.GiftCodes).Register(Router);
    }
}
