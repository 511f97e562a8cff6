using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Pass;

/// <summary>The battle pass: earning tokens, buying the pass, skipping tiers and claiming their rewards.</summary>
internal sealed class BattlePass(PassRules rules, Prices prices, PassAnswers answers, Claims claims)
{
    public const string LastTier = "LastTier";

    /// <summary>Claims of the repeating last tier all look alike, so only its timing tells a repeat from a new one.</summary>
    private static readonly TimeSpan LastTierRepeatWindow = TimeSpan.FromSeconds(2.5);

    public void Register(Router router)
    {
        router.ForPlayer("GetBattlePass", answers.Everything);
        router.ForPlayer("GetPastBattlePasses", answers.PastPasses);
        router.ForPlayer("PurchaseBattlePass", Purchase);
        router.ForPlayer("UpgradeBattlePass", Upgrade);
        router.ForPlayer("SkipBattlePassTier", SkipTier);
        router.ForPlayer("ClaimBattlePassReward", Claim);
    }

    public void CatchUp(Player player, DateTimeOffset now)
    {
        int season = Cycle.Season(now).Number;

        // What wasn't claimed lapses with its season: no answer can tell the client of an earlier pass.
        if (player.Pass.Season < season)
            player.Pass = new PassProgress();
        player.Pass.Season ??= season;

        // An account may have used more under earlier rules.
        var meter = player.TokenMeter;
        meter.Used = Math.Min(meter.Used, rules.Meter.Battles);
        for (; meter.Used > 0 && meter.NextRefillAt <= now; meter.NextRefillAt += rules.Meter.Refill)
            meter.Used--;
    }

    /// <summary>Pays a battle's tokens, and those of the quests it finished.</summary>
    /// <returns>The battle's own tokens.</returns>
    public int AfterBattle(Player player, bool victory, int questTokens, DateTimeOffset now)
    {
        var meter = player.TokenMeter;
        int tokens = 0;
        if (meter.Used < rules.Meter.Battles)
        {
            if (meter.Used++ == 0)
                meter.NextRefillAt = now + rules.Meter.Refill;

            int earned = victory ? rules.Meter.VictoryTokens : rules.Meter.OtherTokens;
            int doubled = Math.Min(earned, meter.Doubler);
            meter.Doubler -= doubled;
            tokens = earned + doubled;
        }

        player.Pass.AddTokens(tokens + questTokens, rules);
        return tokens;
    }

    private object Purchase(Request request) => request.Payload.Flag("IsDeluxe")
        ? Buy(request, Subscription.Free, Subscription.PremiumPlus, prices.PremiumPlusPassGems)
        : Buy(request, Subscription.Free, Subscription.Premium, prices.PremiumPassGems);

    private object Upgrade(Request request) =>
        Buy(request, Subscription.Premium, Subscription.PremiumPlus, prices.PassUpgradeGems);

    private object Buy(Request request, Subscription from, Subscription to, int gems)
    {
        var pass = request.Player.Pass;
        bool already = pass.Subscription >= to;
        if (!already)
        {
            // The passes are priced in gems, which is market place 0; nobody who chose another way may be charged them.
            if (pass.Subscription != from || request.Payload.Int("MarketPlace") != 0)
                return Refusal.Invalid;
            if (!request.Player.SpendGems(gems))
                return Refusal.NotEnough;

            pass.Subscription = to;
            RewardLog.WritePass(request, pass.Season!.Value, Origin.ForGems(Place.Shop, gems));
            pass.AddTokens(to == Subscription.PremiumPlus ? rules.DeluxeTokens : 0, rules);
        }

        return answers.Changed(request, already);
    }

    private object SkipTier(Request request)
    {
        var pass = request.Player.Pass;
        int tier = request.Payload.Int("NextTier");
        if (tier <= pass.Tier)
            return answers.Changed(request, already: true);
        if (tier != pass.Tier + 1 || tier > rules.TopTier)
            return Refusal.Invalid;
        if (!request.Player.SpendGems(prices.SkipTierGems))
            return Refusal.NotEnough;

        pass.Tier = tier;
        return answers.Changed(request, already: false);
    }

    private object Claim(Request request)
    {
        string lineName = request.Payload.Text("RewardLine");
        if (request.Payload.Flag("IsPrevious") || !Enum.GetNames<Subscription>().Contains(lineName))
            return Refusal.Invalid;

        var line = Enum.Parse<Subscription>(lineName);
        if (request.Payload.IsText("Tier"))
            return request.Payload.Text("Tier") == LastTier ? ClaimLastTier(request, line) : Refusal.Invalid;

        var pass = request.Player.Pass;
        int tier = request.Payload.Int("Tier");
        if (tier < 0 || tier > pass.Tier || line > pass.Subscription || rules.Tiers[tier].RewardOn(line) is not { } reward)
            return Refusal.Invalid;

        request.Player.Tutorials.Finish(TutorialTask.BattlePassReward);
        return Settle(request, $"pass-{line}-{tier}", pass.ClaimedOn(line).Add(tier) ? reward : null, tier, line);
    }

    private object ClaimLastTier(Request request, Subscription line)
    {
        var pass = request.Player.Pass;
        if ((request.Now - Claims.ReceiptOf(request.Player, LastTier)?.At)?.Duration() < LastTierRepeatWindow)
            return Settle(request, LastTier, unpaid: null, LastTier, line);

        // The client would add an older receipt's cards again, as when the season has taken the chest that it asks for.
        if (pass.LastTierRewards == 0)
            return Refusal.Invalid;

        pass.LastTierRewards--;
        return Settle(request, LastTier, rules.LastTier.Reward, LastTier, line);
    }

    private static Place PlaceOf(Subscription line) => line == Subscription.Free ? Place.FreeBattlePass : Place.PremiumBattlePass;

    private object Settle(Request request, string claim, Reward? unpaid, object tier, Subscription line) =>
        claims.Settle(request, claim, PlaceOf(line), unpaid, Claims.ChoiceIn(request), (status, paid) =>
            new { Status = status, Tier = tier, IsPrevious = false, RewardLine = line.ToString(), Rewards = paid });
}
