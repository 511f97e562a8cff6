using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Unused;

/// <summary>The road of the season before, without tokens, purchases and story.</summary>
public sealed class PreviousBattlePassManager() : BaseBattlePass(BaseSeasonType.Previous)
{
    protected override BattlePassRoads Season => Pass.PreviousBattlePass;
    protected override BattlePassRewards seasonBattlePassRewards => Pass.Previous;

    protected override Node Build() => Layout();
}
