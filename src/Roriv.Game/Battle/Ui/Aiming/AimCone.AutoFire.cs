using Roriv.Engine.Physics;

namespace Roriv.Game.Battle.Ui.Aiming;

public sealed partial class AimCone
{
    private static readonly LayerMask Targets = LayerMask.Of(BattleLayers.Enemies);

    private bool isAutoFireTargetDetected;
    private bool lastFireState = true;

    private static BattlePlayer OwnStatus => BattleManager.Instance.GetPlayerStatus(BattleManager.Instance.Store.myPid);

    /// <summary>Each time that the server lets the hero fire is good for one automatic shot.</summary>
    private void WatchFirePermission()
    {
        if (isAutoFireAim && OwnStatus.canFire != lastFireState)
            (isAutoFireTargetDetected, lastFireState) = (false, !lastFireState);
    }

    private void LookForTarget(Vector2 from, Vector2 way, float distance)
    {
        if (!isAutoFireAim || !lastFireState || isAutoFireTargetDetected)
            return;
        if (Casts.Ray(Node.WorldPosition + from, way, distance, Targets, exceptTag: BattleLayers.ViewRangeTag) is null)
            return;

        isAutoFireTargetDetected = true;
        if (isRage && OwnStatus is { canRage: true, rage: 1 })
            BattleManager.Instance.RageTapEvent?.Invoke();
        BattleManager.Instance.FireTapEvent?.Invoke();
    }
}
