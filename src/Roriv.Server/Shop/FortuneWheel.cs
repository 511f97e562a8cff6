/*
 * Describes a prize wheel to a player and lets him spin it. A spin is checked against his last
 * one, paid for with the day's free turn or with gems, drawn by weight, given out, stored and
 * logged. Both requests are answered by Describe, which lists the slices' rewards when there is no
 * spin to report, and otherwise the reward that was paid.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Shop;

/// <summary>The prize wheel: one free spin a day, and more for gems.</summary>
internal sealed class FortuneWheel(Content content, RewardGiver giver, Random random)
{
    private WheelRules Rules => content.Shop.Wheel;

    public void Register(Router router)
    {
        router.ForPlayer("GetFortuneWheel", request => Describe(request, spin: null, status: null));
        router.ForPlayer("PurchaseFortuneWheel", Purchase);
    }

    /// <summary>
    /// The free spin returns when the day's number exceeds the stored one, so several missed days
    /// still leave only one.
    /// </summary>
    private static bool IsFree(Request request) => request.Player.Shop.FreeSpinDay < Cycle.Day(request.Now).Number;

    /// <summary>The client raises its id after a refusal, so any id above the last one is a new spin.</summary>
    private object Purchase(Request request)
    {
        var player = request.Player;
        var (id, wantsFree) = (request.Payload.Int("SpinId"), request.Payload.Flag("IsFreeSpin"));
        var last = player.Shop.LastSpin;
        // A repeated request gets the stored result again, before anything is charged or drawn.
        if (id == last?.Id)
            return Describe(request, last, Answer.Already);
        // Without an earlier spin the lowest valid id is 1. The highest int is refused because
        // Describe sends the last id plus one, which would overflow.
        if (id <= (last?.Id ?? 0) || id == int.MaxValue || (wantsFree && !IsFree(request)))
            return Refusal.Invalid;

        if (wantsFree)
            player.Shop.FreeSpinDay = Cycle.Day(request.Now).Number;
        else if (!player.SpendGems(Rules.Gems))
            return Refusal.NotEnough;

        int order = DrawSlice();
        player.Shop.LastSpin = new Spin(id, order, Pay(player, Rules.Slices[order].Reward));
        RewardLog.Write(request, player.Shop.LastSpin.Paid, Origin.ForGems(Place.FortuneWheel, wantsFree ? 0 : Rules.Gems));
        return Describe(request, player.Shop.LastSpin, Answer.Ok);
    }

    private int DrawSlice()
    {
        int lot = random.Next(Rules.Slices.Sum(slice => slice.Weight));
        // Subtracts each weight in turn until the lot falls below zero. With weights 5, 3 and 2,
        // lot 5 becomes 0 and then -3, which picks index 1.
        return Array.FindIndex(Rules.Slices, slice => (lot -= slice.Weight) < 0);
    }

    /// <summary>Nothing can claim a choice from the wheel, so chance makes it. Cards that nobody needs turn into gold.</summary>
    private Reward Pay(Player player, Reward prize)
    {
        var takers = content.Takers(player, prize.Type).ToList();
        return giver.Give(player, prize, takers.Count > 0 ? random.Pick(takers) : new Choice(player.SelectedHero, ""))!;
    }

    private object Describe(Request request, Spin? spin, string? status) => Answer.WithTotals(request.Player, new
    {
        Status = status,
        UnlockFreeSpinTime = Answer.Duration(Cycle.Day(request.Now).EndsAt - request.Now),
        Price = Price.InGems(IsFree(request) ? 0 : Rules.Gems),
        SpinId = (request.Player.Shop.LastSpin?.Id ?? 0) + 1,
        RewardList = spin == null ? Rules.Slices.Select(slice => slice.Reward.ToWire()) : null,
        Rewards = spin == null ? null : new[] { spin.Paid.ToWire() },
        spin?.Order,
    });
}
