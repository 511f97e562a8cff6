/*
 * Carries a battle chest from AfterBattle, which adds it to the player's slots, to Claim, which
 * removes it and settles its reward. Two times on the chest hold its state: with neither set it is
 * idle, with QueuedAt it waits its turn, and with OpensAt it runs until that moment and is ready
 * afterwards. Nothing here fires when a timer ends, so queued chests move on only when CatchUp or
 * Claim starts them.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Pass;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Chests;

/// <summary>The chests that battles bring: winning, timing, queueing and claiming them. One timer runs at a time.</summary>
internal sealed class BattleChests(Content content, Claims claims)
{
    public void Register(Router router)
    {
        router.ForPlayer("GetBattleRewards", List);
        router.ForPlayer("OpenBattleRewardsChest", Open);
        router.ForPlayer("PutInQueueBattleRewardChest", Queue);
        router.ForPlayer("ClaimBattleRewardsChest", Claim);
    }

    /// <summary>Starts each queued chest at the moment when the one before it ended.</summary>
    public void CatchUp(Player player, DateTimeOffset now)
    {
        // The start is the latest of all opening times and the chest's own queueing time. If one
        // chest opened at 12:00 and the next, queued at 11:00, takes three hours, that one opens
        // at 15:00 even when this runs at 16:00, and the loop goes on. Start clears QueuedAt,
        // which lets the loop end.
        var slots = player.Chests;
        while (slots.Running(now) == null && slots.NextInQueue() is { } next)
            Start(player, next, slots.Waiting.Select(chest => chest.OpensAt).Append(next.QueuedAt).Max()!.Value);
    }

    /// <summary>The chest that this battle brings, if any.</summary>
    public ChestType? AfterBattle(Player player, bool victory)
    {
        var (slots, rules) = (player.Chests, content.Chests);
        // The count rises before anything else is asked, and it is kept while the slots are full,
        // so a chest due by count stays due until there is room. With BattlesUntilSure at 3, two
        // defeats make 1 and 2, and the third battle brings a chest.
        bool isDue = ++slots.BattlesWithoutChest >= rules.BattlesUntilSure || victory || slots.Won == 0;
        if (!isDue || slots.Waiting.Count >= rules.Slots)
            return null;

        slots.BattlesWithoutChest = 0;
        // Won is read before Add raises it, so the first chest is Cycle[0].
        return slots.Add(rules.Cycle[slots.Won % rules.Cycle.Length]).Type;
    }

    private object List(Request request) => new
    {
        ChestSlots = request.Player.Chests.Waiting.ConvertAll(chest => new
        {
            chest.Id,
            ChestType = chest.Type,
            Opening = chest.OpensAt != null,
            IsInQueue = chest.QueuedAt != null,
            Remaining = SecondsLeft(chest, request),
        }),
    };

    private object Open(Request request)
    {
        if (Named(request) is not { } chest)
            return Refusal.Invalid;

        bool already = chest.OpensAt != null;
        if (!already && request.Player.Chests.Running(request.Now) != null)
            return new Refusal("another chest is opening");
        if (!already)
            Start(request.Player, chest, request.Now);

        return new { Status = Answer.Status(already), ChestId = chest.Id, Remaining = SecondsLeft(chest, request) };
    }

    private object Queue(Request request)
    {
        if (Named(request) is not { } chest || request.Player.Pass.Subscription != Subscription.PremiumPlus)
            return Refusal.Invalid;

        bool already = chest.OpensAt != null || chest.QueuedAt != null;
        // Only notes the time, even when no timer is running; CatchUp or Claim starts the chest
        // later.
        if (!already)
            chest.QueuedAt = request.Now;

        return new { Status = Answer.Status(already), ChestId = chest.Id };
    }

    private object Claim(Request request)
    {
        string id = request.Payload.Text("ChestId");
        bool useGems = request.Payload.Flag("UseGem");
        var slots = request.Player.Chests;
        var chest = Named(request);
        // A claimed chest has left the slots, so a repeated claim is known by its receipt. The
        // prefix keeps receipts of other kinds from passing for chests.
        if (chest == null && (!id.StartsWith("chest-", StringComparison.Ordinal) || Claims.ReceiptOf(request.Player, id) == null))
            return Refusal.Invalid;

        // A chest that was never started has its full opening time left, so gems can open it too.
        int price = chest == null ? 0 : content.Prices.GemsForSeconds(SecondsLeft(chest, request));
        if (chest != null)
        {
            if (price > 0 && !useGems)
                return new Refusal("not ready");
            if (!request.Player.SpendGems(price))
                return Refusal.NotEnough;

            // Must come before the queue is looked at: the chest itself could otherwise count as
            // running or be picked as the next.
            slots.Waiting.Remove(chest);
            if (slots.Running(request.Now) == null && slots.NextInQueue() is { } next)
                Start(request.Player, next, request.Now);
        }

        var unpaid = chest == null ? null : Reward.Chest(chest.Type) with { Details = TakeLessonContents(request.Player) };
        return claims.Settle(request, id, Origin.ForGems(Place.BattleReward, price), unpaid, default,
            (status, paid) => new { Status = status, ChestId = id, Items = paid });
    }

    private static Chest? Named(Request request)
    {
        string id = request.Payload.Text("ChestId");
        return request.Player.Chests.Waiting.Find(chest => chest.Id == id);
    }

    /// <summary>The chest of the tutorial holds what the next two lessons need.</summary>
    private Reward[]? TakeLessonContents(Player player) => player.Tutorials.Finish(TutorialTask.BattleReward)
        ? [.. content.Tutorials.Chest
            .Where(inside => inside.Type != RewardType.Hero || !player.Heroes.ContainsKey(inside.HeroId!.Value))]
        : null;

    private TimeSpan OpeningTime(Player player, Chest chest) => player.Tutorials.IsPending(TutorialTask.BattleReward)
        ? content.Tutorials.ChestOpeningTime
        : content.Chests.Kinds[chest.Type].OpeningTime;

    private void Start(Player player, Chest chest, DateTimeOffset at)
    {
        chest.OpensAt = at + OpeningTime(player, chest);
        chest.QueuedAt = null;
    }

    /// <summary>
    /// The subtraction binds before the ??, so an unset OpensAt gives null and then the full
    /// opening time.
    /// </summary>
    private int SecondsLeft(Chest chest, Request request) =>
        Answer.Seconds(chest.OpensAt - request.Now ?? OpeningTime(request.Player, chest));
}
