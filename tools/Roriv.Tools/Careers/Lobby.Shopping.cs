using System.Text.Json.Nodes;
using Roriv.Server.Pass;

namespace Roriv.Tools.Careers;

// What he buys. He saves gems for the pass, then for new heroes, and never pays for what the game would give him anyway.
internal sealed partial class Lobby
{
    private const int WalletMarketPlace = 100, PiggyCredits = 80, FullPiggy = 190;
    private const int CardGems = 90, StadiumTheme = 2, GoldForTheme = 2500;

    /// <summary>Nobody buys a pass that ends in a few days.</summary>
    private const int LatestPassDay = 18;

    private static readonly int PassGems = Career.Numbers.Prices.PremiumPassGems;

    /// <summary>What is bought again sooner counts as a repeat of the same request.</summary>
    private static readonly TimeSpan BetweenPurchases = TimeSpan.FromSeconds(3);

    private static readonly int[] HeroesForCredits = [2, 8, 3, 6, 10];
    private static readonly string[] CurrencyGoods = ["-gold", "-gems"], ChestGoods = ["-chest", "-gems"];

    private void BuyDaily(bool free)
    {
        var shop = client.Ask("GetShop");
        foreach (var (id, slot) in Entries(shop["DailyOfferPacks"]!["Slots"]))
        {
            var isWanted = (string)slot["Reward"]!["Type"]! is "RandomHero" or "ItemPowerPoint";
            if (!(bool)slot["Claimed"]! && (free ? IsFree(slot) : isWanted))
                client.Ask("PurchaseShopItem", new { ItemId = id, Category = "DailyOfferPacks", MarketPlace = 0 });
        }

        foreach (var (id, _) in Entries(shop["BundlePacks"]).Where(bundle => free && IsFree(bundle.Value)))
            client.Ask("PurchaseShopItem", new { ItemId = id, Category = "BundlePacks", MarketPlace = 0 });
    }

    /// <summary>Turns gold that his cards can't use into more cards, as long as there are any for gold.</summary>
    private void Train()
    {
        var kit = Entries(client.Ask("GetShop")["BundlePacks"])
            .FirstOrDefault(bundle => bundle.Key.StartsWith("training", StringComparison.Ordinal));
        while (kit.Value is { } bundle && costs.IdleGold(Stored) >= int.Parse((string)bundle["Price"]!["Value"]!)
            && IsOk(client.Ask("PurchaseShopItem", new { ItemId = kit.Key, Category = "BundlePacks", MarketPlace = 0 })))
        {
            time.Advance(BetweenPurchases);
            EmptyInbox();
            Upgrade();
        }
    }

    private static bool IsFree(JsonNode good) => (string)good["Price"]!["Value"]! == "0";

    private void Shop()
    {
        var player = Stored;
        var isLate = ledger.Day % 28 > LatestPassDay;
        if (player.Pass.Subscription == Subscription.Free && player.Gems >= PassGems && !isLate)
            client.Ask("PurchaseBattlePass", new { IsDeluxe = false, MarketPlace = 0 });
        if (Stored.Pass.Subscription != Subscription.Free || isLate)
            BuyDaily(free: false);

        foreach (var hero in HeroesForCredits.Where(hero => !player.Heroes.ContainsKey(hero)))
            client.Ask("PurchaseHero", new { HeroId = hero, MarketPlace = WalletMarketPlace, Token = $"hero-{++purchases}" });
        if (Stored is { Cash: >= PiggyCredits, Piggy.Gems: >= FullPiggy })
            client.Ask("PurchasePiggyBankReward", new { MarketPlace = WalletMarketPlace, Token = $"piggy-{++purchases}" });
        if (player.Gold >= GoldForTheme)
            client.Ask("PurchaseLobbyTheme", new { LobbyThemeId = StadiumTheme, MarketPlace = 0 });
        BuyForTokens();
        while (Stored.Gems >= PassGems + CardGems && BuyCards())
        {
        }
    }

    /// <summary>Every chest that is sold for reward tokens, the dearest first.</summary>
    private void BuyForTokens()
    {
        var chests = Entries(client.Ask("GetShop")["BoxPacks"]!["Slots"])
            .Where(pack => (int)pack.Value["Price"]!["Currency"]! == (int)CurrencyType.RewardToken)
            .OrderByDescending(pack => int.Parse((string)pack.Value["Price"]!["Value"]!)).ToList();
        foreach (var (id, _) in chests)
        {
            while (IsOk(client.Ask("PurchaseShopItem", new { ItemId = id, Category = "BoxPacks", MarketPlace = 0 })))
                time.Advance(BetweenPurchases);
        }
    }

    /// <summary>The largest pack for whatever of his favourite lags behind.</summary>
    private bool BuyCards()
    {
        var (heroId, hero) = costs.ByMerit(Stored).First();
        var item = costs.Laggard(heroId, hero);
        var (category, pack) = item switch
        {
            null => ("ChoosablePowerPointPacks", "hero-cards-3"),
            "11" => ("ChoosableItemPowerPointEpicPacks", "epic-cards-3"),
            "UltimateWeapon" or "7" => ("ChoosableItemPowerPointRarePacks", "rare-cards-3"),
            _ => ("ChoosableItemPowerPointCommonPacks", "common-cards-3"),
        };
        time.Advance(BetweenPurchases);
        return IsOk(client.Ask("PurchaseShopItem",
            new { ItemId = pack, Category = category, MarketPlace = 0, HeroId = heroId, HeroItemId = item ?? "" }));
    }

    /// <summary>Opens the event's boxes. Its looks come first, and then the gold and the gems.</summary>
    private void TendEvent()
    {
        var state = client.Ask("GetCalendarEvent");
        if ((int)state["SeasonId"]! < 0)
            return;

        for (var box = (int)state["UsedSlots"]! + 1; IsOk(client.Ask("OpenCalendarEventBox", new { BoxId = box }));)
            box++;

        // His gold may be more than his cards can use, and then he is better off with a chest.
        var wanted = costs.IdleGold(Stored) > 0 ? ChestGoods : CurrencyGoods;
        var goods = Entries(state["ShopItems"]).ToList();
        var owned = Entries(state["PurchasesShopItems"]).Select(good => good.Key).ToHashSet();
        var looks = goods.FindAll(good => (bool)good.Value["IsSinglePurchase"]! && !owned.Contains(good.Key));
        looks.ForEach(look => BuyFromEvent(look.Key));
        foreach (var (id, _) in goods.Where(good => looks.Count == 0 && wanted.Any(good.Key.EndsWith)))
        {
            while (BuyFromEvent(id))
                time.Advance(BetweenPurchases);
        }
    }

    private bool BuyFromEvent(string id) => IsOk(client.Ask("PurchaseCalendarEventShopItem",
        new { ItemId = id, PriceId = "Price1", IdempotencyKey = $"good-{++purchases}" }));
}
