using Roriv.Game.Rewards;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Progression.Trophies;

/// <summary>Claims a milestone's reward, for its item or for the page on which its receiver was chosen.</summary>
public static class MilestoneClaim
{
    public const string Request = "ClaimTrophyRoadReward";

    /// <summary>
    /// False while another claim is under way, and for what is claimed: a repeat would bring its rewards again.
    /// </summary>
    public static bool Send(Component asker, int milestone, int heroId = -1, string itemId = "")
    {
        if (EntryOf(milestone) is { claimed: true })
            return false;
        var change = new AccountChange(
            asker, Request, () => SocketIOController.Instance.ClaimTrophyRoadReward(milestone, heroId, itemId));
        return change.On(socket => ref socket.ClaimTrophyRoadRewardComplete, (claimed, _, rewards, gem, gold, rewardToken) =>
        {
            if (claimed != milestone)
                return;

            // A feature is announced by the lobby, not by the reward page.
            var feature = rewards.OfType<EventRewardModel>().FirstOrDefault();
            var shown = feature is null ? rewards : [];
            change.Take(
                store: () =>
                {
                    Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken);
                    Store(milestone, feature);
                },
                show: () => TrophyRoadManager.Existing?.ShowClaimed(milestone, shown),
                unseen: () => RewardManager.ApplyUnseen(shown));
        }).Start();
    }

    /// <summary>The server lists one for each milestone that was reached.</summary>
    public static TrophyRoadRewardQueueModel? EntryOf(int milestone) =>
        Data.Instance.STrophyRoad.TrophyRoadData.TrophyRoadRewardQueue.Find(entry => entry.trophyMilestone == milestone);

    private static void Store(int milestone, EventRewardModel? feature)
    {
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        EntryOf(milestone)?.claimed = true;
        TrophyRoadManager.Existing?.UpdateClaimState();
        if (feature is not null)
            FeatureUnlock.Apply((EventType)feature.Value.EventId);
        TutorialManager.Instance.DoneTutorial(TrophyRoadManager.tutorial_TrophyRoadReward, milestone);
        AnalyticsManager.Instance.SendProgressionEvent(ProgressionStatus.Complete, "TrophyRoad", $"{milestone}", "Claim", 1);
    }
}
