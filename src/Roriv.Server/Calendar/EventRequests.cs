using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Calendar;

/// <summary>The event's state, its boxes, its keys and its shop.</summary>
internal sealed class EventRequests(
    Content content, EventSchedule schedule, Till till, RewardGiver giver, Addresses addresses, Random random)
{
    private const int LongestIdempotencyKey = 64;
    private const int SalesKept = 16;

    private readonly EventRules rules = content.Events;

    public void Register(Router router)
    {
        router.ForPlayer("GetCalendarEvent", Describe);
        router.ForPlayer("OpenCalendarEventBox", OpenBox);
        router.ForPlayer("PurchaseCalendarEventKeyPack", BuyKeys);
        router.ForPlayer("PurchaseCalendarEventShopItem", BuyGood);
    }

    private object Describe(Request request)
    {
        if (schedule.Running(request) is not { } run)
            return new { Status = Answer.Ok, SeasonId = -1 };

        var (player, season) = (request.Player, rules.SeasonOf(run.Number));
        int untilRefill = Answer.Seconds(run.NextRefill - request.Now);
        return new
        {
            Status = Answer.Ok,
            SeasonId = rules.SeasonIdOf(run.Number),
            season.Name,
            GameMode = season.Mode,
            ButtonImageUrl = addresses.Picture(request.Connection, season.Button),
            EndTime = Answer.Seconds(run.EndsAt - request.Now),
            NextKeyAvailableTime = untilRefill,
            NextSlotAvailableTime = untilRefill,
            run.Keys,
            run.FreeSlots,
            run.Boxes,
            UsedSlots = run.LastBox?.Id ?? 0,
            player.Calendar.ResourceA,
            player.Calendar.ResourceB,
            KeyPackSmall = new { rules.SmallPack.Price, rules.SmallPack.Count },
            KeyPackBig = new { rules.BigPack.Price, rules.BigPack.Count },
            KeyPackSmallPurchaseCount = run.SmallPacks,
            KeyPackBigPurchaseCount = run.BigPacks,
            PurchasesShopItems = season.Goods.Where(good => RewardGiver.Owns(player, good.Value.Reward))
                .ToDictionary(good => good.Key, _ => true),
            ShopItems = season.Goods.ToDictionary(good => good.Key, good => new
            {
                IsSinglePurchase = good.Value.IsSingle,
                good.Value.Price1,
                good.Value.Price2,
                Reward = ForHero(good.Value.Reward, () => player.SelectedHero).ToWire(),
            }),
        };
    }

    private object OpenBox(Request request)
    {
        var (record, id) = (request.Player.Calendar, request.Payload.Int("BoxId"));
        var running = schedule.Running(request);
        if (record.Run is { LastBox: { } last } seen && last.Id == id)
            return Opened(seen, last, already: true);
        if (running is not { } run || id != (run.LastBox?.Id ?? 0) + 1)
            return Refusal.Invalid;
        if (run.Keys < 1 || run.Boxes < 1)
            return Refusal.NotEnough;

        run.Keys--;
        run.Boxes--;
        int rarity = DrawRarity();

        // Cards that nobody needs would turn into gold, and this answer has no total to tell of it.
        bool needsCards = content.Takers(request.Player, RewardType.ChoosablePowerPoint).Any();
        var contents = rules.Boxes[rarity].Rewards.Where(reward => needsCards || reward.Type != RewardType.HeroPowerPoint)
            .Select(reward => Pay(request, reward, Place.CalendarEvent));
        run.LastBox = new(id, rarity, [.. contents]);
        return Opened(run, run.LastBox, already: false);

        object Opened(EventRun from, OpenedBox box, bool already) => new
        {
            Status = Answer.Status(already),
            Reward = box.ToWire(),
            BoxId = box.Id,
            from.Keys,
            from.Boxes,
            record.ResourceA,
            record.ResourceB,
        };
    }

    private object BuyKeys(Request request)
    {
        string packId = request.Payload.Text("PackId");
        bool isRunning = schedule.Running(request) != null, isBig = packId == "Big";
        if (request.Player.Calendar.Run is not { } run || packId is not ("Big" or "Small"))
            return Refusal.Invalid;

        var pack = isBig ? rules.BigPack : rules.SmallPack;
        if (isBig && run.BigPacks >= pack.Limit)
            return Answer.WithTotals(request.Player, Stock());

        // Either kind of pack shuts the other out.
        bool isOnSale = isRunning && (isBig ? run.SmallPacks == 0 : run.BigPacks == 0 && run.SmallPacks < pack.Limit);
        return till.Sell(request, $"event keys {packId}",
            () => isOnSale ? new Ware(pack.Price, Deliver, Place.CalendarEvent) : null, _ => Stock());

        Handover Deliver()
        {
            run.Keys += pack.Count;
            _ = isBig ? run.BigPacks++ : run.SmallPacks++;
            return new Handover([]);
        }

        // The till writes its own status over this one.
        object Stock() => new
        {
            Status = Answer.Already,
            PackId = packId,
            run.Keys,
            KeyPackSmallPurchaseCount = run.SmallPacks,
            KeyPackBigPurchaseCount = run.BigPacks,
        };
    }

    private object BuyGood(Request request)
    {
        var (player, payload, sales) = (request.Player, request.Payload, request.Player.Calendar.Sales);
        var (itemId, priceId, key) = (payload.Text("ItemId"), payload.Text("PriceId"), payload.Text("IdempotencyKey"));
        if (sales.Find(sale => sale.IdempotencyKey == key) is { } earlier)
            return Sold(player, earlier, already: true);

        var good = schedule.Running(request) is { } run ? rules.SeasonOf(run.Number).Goods.GetValueOrDefault(itemId) : null;
        var price = priceId switch { "Price1" => good?.Price1, "Price2" => good?.Price2, _ => null };
        if (good == null || price == null || key.Length is 0 or > LongestIdempotencyKey || RewardGiver.Owns(player, good.Reward))
            return Refusal.Invalid;
        if (!till.Take(player, price))
            return Refusal.NotEnough;

        var origin = new Origin(Place.CalendarEvent, (int)price.Currency, till.AmountOf(price));
        sales.Add(new(key, Pay(request, good.Reward, origin)));
        sales.RemoveRange(0, Math.Max(0, sales.Count - SalesKept));
        return Sold(player, sales[^1], already: false);
    }

    private static object Sold(Player player, EventSale sale, bool already) => Answer.WithTotals(player, new
    {
        Status = Answer.Status(already),
        Player = new { player.Calendar.ResourceA, player.Calendar.ResourceB },
        Rewards = new[] { sale.Paid.ToWire() },
        sale.IdempotencyKey,
    });

    private Reward Pay(Request request, Reward reward, Origin origin)
    {
        var player = request.Player;
        var paid = giver.Give(player, ForHero(reward, () => DrawHero(player)));
        RewardLog.Write(request, paid, origin);
        return paid;
    }

    private static Reward ForHero(Reward reward, Func<int> hero) =>
        reward.Type == RewardType.HeroPowerPoint ? reward with { HeroId = hero() } : reward;

    private int DrawHero(Player player) => content.Takers(player, RewardType.ChoosablePowerPoint).ToList() is [_, ..] takers
        ? random.Pick(takers).HeroId
        : player.SelectedHero;

    private int DrawRarity()
    {
        int lot = random.Next(rules.Boxes.Sum(box => box.Weight));
        return Array.FindIndex(rules.Boxes, box => (lot -= box.Weight) < 0);
    }
}
