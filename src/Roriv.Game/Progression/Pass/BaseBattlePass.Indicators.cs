namespace Roriv.Game.Progression.Pass;

// The two arrows that lead to what waits beyond the road's edges.
public abstract partial class BaseBattlePass
{
    /// <summary>An arrow shows for what lies further from the middle than this part of the width: at the very edge.</summary>
    private const float IndicatorSensitivity = 2.2f;

    private Node? giftTargetFree, giftTargetPremium, tierTarget;

    public void MoveToTargetLocation(TargetSide side)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if ((side == TargetSide.Left ? moveToTargetIconLeft : moveToTargetIconRight).Target is { } model)
            battlePassScroll.TravelTo(battlePassScroll.OffsetOf(model.target), Settings.moveToTargetDuration);
    }

    private void OnScroll()
    {
        moveToTargetIconLeft.SetType(NearestOn(TargetSide.Left), currentTier + 1);
        moveToTargetIconRight.SetType(NearestOn(TargetSide.Right), currentTier + 1);
    }

    private TargetModel? NearestOn(TargetSide side) =>
        new[] { giftTargetFree, giftTargetPremium, tierTarget }
            .Where(target => target.IsAlive() && battlePassScroll.SideOf(target, 1 / IndicatorSensitivity) == side)
            .MinBy(target => MathF.Abs(battlePassScroll.OffsetOf(target!) - battlePassScroll.Offset)) is { } nearest
            ? new(nearest == tierTarget ? TargetTag.Tier : TargetTag.Gift, nearest)
            : null;

    private Node? FIndTargetTier(BaseRewardModel reward)
    {
        var tier = Season.Tiers.Find(entry =>
            entry.FreeReward == reward || entry.PremiumReward == reward || entry.PremiumPlusReward == reward);
        return battlePassTiers.Find(mark => mark.currentTier == tier?.Tier)?.Node;
    }
}
