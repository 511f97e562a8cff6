namespace Roriv.Game.Progression.Pass;

// Not built yet: the road itself.
/// <summary>The road of the running season.</summary>
public sealed class CurrentBattlePassManager
{
    /// <summary>
    /// The rewards that wait up to that tier, or with <paramref name="isLastTier"/> on the whole road and beyond.
    /// </summary>
    public int GetBattlePassNotificationByTier(int tier, bool isLastTier)
    {
        var progress = Data.Instance.SBattlePass.BattlePass.Current;
        var onRoad = progress.FreeRewards.Concat(progress.PremiumRewards)
            .Count(reward => !reward.Claimed && (isLastTier || reward.Tier <= tier));
        return onRoad + (isLastTier ? progress.LastTierRewards.Count : 0);
    }
}
