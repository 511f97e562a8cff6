namespace Roriv.Game.Rewards;

public static class RewardAmount
{
    /// <summary>None for a reward that is one thing, such as a hero.</summary>
    public static int? Of(BaseRewardModel reward) => reward is CountRewardModel counted ? counted.Value.Count : reward.Amount;
}
