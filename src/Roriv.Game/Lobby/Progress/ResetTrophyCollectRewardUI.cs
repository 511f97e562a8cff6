namespace Roriv.Game.Lobby.Progress;

/// <summary>
/// Flies the reward tokens of a season's reset to their counter, and adds them to the balance when they land.
/// </summary>
public sealed class ResetTrophyCollectRewardUI : ProgressWidget
{
    public void CollectTrophyResetRewardData(object? data)
    {
        if (data is CollectRewardUI reward)
            IncreaseTrophyResetRewardCount(reward.count).Forget();
    }

    private async Task IncreaseTrophyResetRewardCount(int gain)
    {
        var player = Stores.SPlayerProfile.player;
        var total = player.rewardToken + gain;
        var isHere = await Receive("TrophyResetReward", gain);

        // Also when the lobby was left meanwhile; but an answer that has set the balance since knows better.
        if (player.rewardToken == total - gain)
            player.rewardToken = total;
        if (!isHere)
            return;
        var counter = CurrenciesManager.Instance.CounterOf(CurrencyType.RewardToken).value;
        this.RunCounter(counter, player.rewardToken, "SFX_CollectRewardToken");
    }
}
