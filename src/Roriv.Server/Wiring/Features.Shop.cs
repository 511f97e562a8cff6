using Roriv.Server.Payments;
using Roriv.Server.Shop;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    public Till Till => field ??= new(ground.Content.Prices, ground.Time);

    /// <summary>A feature that sells bundles adds itself to its shelves.</summary>
    public ShopRequests Shop => field ??= new(ground.Content, Till, Giver, new DailyOffers(ground.Content, Giver, ground.Random));

    private void AddShop()
    {
        var (content, random) = (ground.Content, ground.Random);
        StartingGoods.Add("credits", (_, player, _) => player.Cash = Math.Max(player.Cash, content.Accounts.Newcomer.Cash));
        Shop.Register(Router);
        new HeroSales(content, Till, Giver, AddOffers()).Register(Router);
        new FortuneWheel(content, Giver, random).Register(Router);
        new GiftCodes(content.Shop.GiftCodes).Register(Router);
    }
}
