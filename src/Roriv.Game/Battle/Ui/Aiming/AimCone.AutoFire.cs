using Roriv.Engine.Physics;

namespace Roriv.Game.Battle;

public sealed partial class AimCone
{
    private static readonly LayerMask Targets = LayerMask.Of(BattleLayers.Enemies);

    private readonly AutoTrigger fire = new(), ultimate = new();

    private void WatchFirePermission()
    {
        if (!isAutoFireAim)
            return;
        var own = BattleManager.Instance.GetPlayerStatus(BattleManager.Instance.Store.myPid);
        fire.Watch(own is { canFire: true, isReloading: false });
        ultimate.Watch(isRage && own is { canRage: true, rage: 1 });
    }

    private void LookForTarget(Vector2 from, Vector2 way, float distance)
    {
        if (!fire.IsArmed && !ultimate.IsArmed)
            return;
        if (Casts.Ray(Node.WorldPosition + from, way, distance, Targets, exceptTag: BattleLayers.ViewRangeTag) is null)
            return;

        ultimate.Pull(BattleManager.Instance.RageTapEvent);
        fire.Pull(BattleManager.Instance.FireTapEvent);
    }

    /// <summary>Each time that a weapon is ready is good for one pull. One that came to nothing is repeated.</summary>
    private sealed class AutoTrigger
    {
        private const float RepeatSeconds = 0.5f;

        private bool isReady;
        private float armedAt;

        public bool IsArmed => isReady && Clock.Time >= armedAt;

        public void Watch(bool ready) => (isReady, armedAt) = (ready, ready ? armedAt : 0);

        public void Pull(Action? tap)
        {
            if (!IsArmed)
                return;
            armedAt = Clock.Time + RepeatSeconds;
            tap?.Invoke();
        }
    }
}
