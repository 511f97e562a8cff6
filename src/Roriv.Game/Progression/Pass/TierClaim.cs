using Roriv.Game.Rewards;
using Roriv.Game.Rewards.Choosing;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Progression.Pass;

/// <summary>Claims a tier's reward, for its item or for the page on which its receiver was chosen.</summary>
public static class TierClaim
{
    public const string Request = "ClaimBattlePassReward";

    /// <summary>Claims of the last tier have no id: one that follows sooner than this is taken for a repeat.</summary>
    private const float LastTierPause = 2.5f;

    /// <summary>
    /// False while another claim is under way, and for what is claimed: a repeat would bring its rewards again.
    /// </summary>
    public static bool Send(Component asker, BattlePassClaimModel claim, int heroId = -1, string itemId = "")
    {
        var isLastTier = claim.lastTier != "";
        if (!isLastTier && EntryOf(ProgressOf(claim), claim.rewardLine, claim.tier) is { Claimed: true })
            return false;
        var change = new AccountChange(asker, Request, () => SocketIOController.Instance
            .ClaimBattlePassReward(claim.isPrevious, claim.rewardLine, claim.tier, heroId, claim.lastTier, itemId))
        {
            HoldBack = isLastTier ? LastTierPause : 0,

            // After the season's end a repeat would claim the next one's tier.
            SurvivesReconnection = () => !isLastTier && Clock.Now < Data.Instance.SBattlePass.BattlePass.EndTime,
            Failed = () => Recover(asker),
        };
        return change.On(
            socket => ref socket.ClaimBattlePassRewardComplete,
            (tier, _, rewards, gem, gold, rewardToken, cash, lastTier, _, rewardLine) =>
            {
                if ((tier, lastTier, rewardLine) != (claim.tier, claim.lastTier, claim.rewardLine))
                    return;
                change.Take(
                    store: () =>
                    {
                        Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken, cash);
                        Store(claim);
                    },
                    show: () => RewardManager.Instance.ShowReward(rewards, claim),
                    unseen: () => RewardManager.ApplyUnseen(rewards));
            }).Start();
    }

    /// <summary>The entry of a tier on a line; the server lists one for each that was reached.</summary>
    public static BattlePassRewardsAvailable? EntryOf(BattlePassRewards progress, SubscriptionType line, int tier) => (line switch
    {
        SubscriptionType.Premium => progress.PremiumRewards,
        SubscriptionType.PremiumPlus => progress.PremiumPlusRewards,
        _ => progress.FreeRewards,
    }).Find(entry => entry.Tier == tier);

    public static BattlePassRewards ProgressOf(BattlePassClaimModel claim) =>
        claim.isPrevious ? Data.Instance.SBattlePass.BattlePass.Previous : Data.Instance.SBattlePass.BattlePass.Current;

    /// <summary>The stored pass is out of date, as when its season ended under a choice.</summary>
    private static void Recover(Component asker)
    {
        BattlePassManager.Existing?.GetBattlePassData();
        FetchPossessions(asker);
        if (asker is not RewardManager { CurrentView: ChoosableReward } page)
            return;
        Utility.Instance.SetWarningDescription();
        page.Abandon();
    }

    /// <summary>The reward may have been paid all the same, and only the login's answer tells heroes and cards.</summary>
    private static void FetchPossessions(Component asker)
    {
        var fetch = new AccountChange(asker, "Login", () => SocketIOController.Instance.Login());
        fetch.On(socket => ref socket.loginComplete, (stored, _, _, _) => fetch.Take(store: () =>
        {
            RewardManager.Existing?.ApplyPending();
            var player = Data.Instance.SPlayerProfile.player;
            foreach (var hero in stored.heroes)
            {
                RewardManager.AddHero(hero.heroid);
                var own = OwnedHeroes.Find(hero.heroid)!;
                (own.cards, own.Items) = (hero.cards, hero.Items);
            }

            player.SetBalances(stored.gold, stored.gem, stored.rewardToken, stored.GetCash());
            EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        })).Start();
    }

    private static void Store(BattlePassClaimModel claim)
    {
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        var progress = ProgressOf(claim);
        if (claim.lastTier == "")
            EntryOf(progress, claim.rewardLine, claim.tier)?.Claimed = true;
        else if (progress.LastTierRewards.Count > 0)
            progress.LastTierRewards.RemoveAt(0);

        if (!claim.isPrevious)
            BattlePassManager.Existing?.currentBattlePassManager.SetBattlePass();
        TutorialManager.Instance.DoneTutorial(BattlePassManager.tutorial_BattlePassReward);
        AnalyticsManager.Instance.SendProgressionEvent(
            ProgressionStatus.Complete, "BattlePass", $"{claim.tier}", $"{claim.rewardLine}", 0);
    }
}
