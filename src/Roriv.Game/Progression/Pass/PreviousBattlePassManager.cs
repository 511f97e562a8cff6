namespace Roriv.Game.Progression.Pass;

/// <summary>The road of the season before, without tokens, purchases and story.</summary>
public sealed class PreviousBattlePassManager() : BaseBattlePass(BaseSeasonType.Previous)
{
    protected override BattlePassRoads Season => Pass.PreviousBattlePass;
    protected override BattlePassRewards seasonBattlePassRewards => Pass.Previous;

    public int GetBattlePassNotification() => CurrentBattlePassManager.CountWaiting(Pass.Previous, tier: 0, isLastTier: true);

    protected override Node Build() => Layout();
}
