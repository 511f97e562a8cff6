/*
 * Runs the piggy bank's round: battles fill it, reaching the minimum starts an offer with an end,
 * and a sale or a missed end replaces it with an empty, locked one. AfterBattle adds gems and lets
 * CatchUp start the offer; CatchUp also has to run as time passes, since nothing else here ends an
 * offer. Purchase sells through the till.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.PiggyBank;

/// <summary>Fills the piggy banks of the players who have unlocked theirs, and sells them what is in there.</summary>
internal sealed class PiggyBanks(PiggyRules rules, Till till)
{
    private Price Price => Price.InCash(rules.Product);

    public void Register(Router router)
    {
        router.ForPlayer("GetPiggyBank", request => Describe(request, Reward.Gems(request.Player.Piggy.Gems)));
        router.ForPlayer("PurchasePiggyBankReward", Purchase);
    }

    public void CatchUp(Player player, DateTimeOffset now)
    {
        // The rest counts from the offer's end, not from now, so a player who stays away longer
        // than that finds the bank unlocked. Otherwise ??= keeps the first end while more gems
        // come in.
        if (player.Piggy.ExpiresAt is { } end && end <= now)
            player.Piggy = new Piggy { LockedUntil = end + rules.Rest };
        else if (player.Piggy.Gems >= rules.Min)
            player.Piggy.ExpiresAt ??= now + rules.Offer;
    }

    public void AfterBattle(Player player, bool victory, DateTimeOffset now)
    {
        if (!player.Unlocked.Contains(EventType.PiggyBank) || player.Piggy.LockedUntil > now)
            return;

        player.Piggy.Gems = Math.Min(rules.Max, player.Piggy.Gems + (victory ? rules.VictoryGems : rules.OtherGems));
        CatchUp(player, now);
    }

    private object Purchase(Request request)
    {
        var player = request.Player;
        // A repeat gets the remembered handover without running Empty again, so its answer still
        // shows the gems that were bought although the bank is empty by then.
        return till.Sell(request, "piggy bank",
            () => player.Piggy.Gems >= rules.Min ? new Ware(Price, Empty, Place.PiggyBank) : null,
            bought => Describe(request, bought.Rewards[0]));

        Handover Empty()
        {
            // Read before the bank is replaced, which also clears the old offer's end.
            int gems = player.Piggy.Gems;
            player.Gems += gems;
            player.Piggy = new Piggy { LockedUntil = request.Now + rules.Rest };
            return new Handover([Reward.Gems(gems)]);
        }
    }

    private object Describe(Request request, Reward reward)
    {
        var (piggy, now) = (request.Player.Piggy, request.Now);
        if (!request.Player.Unlocked.Contains(EventType.PiggyBank))
            return new { Active = false };

        bool locked = piggy.LockedUntil > now;
        return new
        {
            Active = true,
            rules.Min,
            rules.Max,
            Locked = locked,
            Value = piggy.Gems,
            Reward = reward.ToWire(),
            ExpireTime = piggy.ExpiresAt is { } end ? Answer.Duration(end - now) : null,
            UnlockTime = locked ? Answer.Duration(piggy.LockedUntil - now) : null,
            Price,
        };
    }
}
