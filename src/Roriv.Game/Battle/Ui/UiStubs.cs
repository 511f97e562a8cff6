namespace Roriv.Game.Battle.Ui
{
    // Not built yet: the controls.
    public sealed class InGameUi : Component
    {
        public readonly Joystick moveJs = new(), petMoveJs = new();
        public readonly FloatingJoystick shootJs = new(), rageJs = new(), petShootJs = new();

        public void SetJoySticksState(bool state) { }

        public void SwitchPetControll(bool state) { }

        public void ResetReloadBtn() { }

        public void ShowStartBattle() { }
    }

    // Not built yet: the sticks.
    public class Joystick : Component
    {
        public bool autoAimState = true, aimConeState = true, isHolding;
        public DateTime holdTime;

        public float DeadZone { get; set; } = 0.1f;
        public Vector2 Direction { get; set; }

        public void Reset() { }
    }

    public sealed class FloatingJoystick : Joystick
    {
        public bool shut;
    }

    // Not built yet: the aim indicator.
    public sealed class AimCone : Component
    {
        public int holdStep;

        public void Initial(HeroBattleWeapon weapon, bool isRage, bool isPet) { }

        public void SetData(HeroBattleWeapon weapon) { }

        public void SetAimCone(Vector2 aimPos) { }

        public void ResetAimCone() { }

        public void SetAimColor(DateTime holdTime) { }

        public void ResetAimColor() { }

        public void Curve(Vector2 startPosition, Vector2 endPosition, float angle) { }
    }

    // Not built yet: the name and bars over a participant.
    public class BaseHeroHUD : Component
    {
        public void Init(PlayerManager playerManager) { }

        public void UpdateHUD() { }

        public void SetTimer(float maxTime, float initTime) { }

        public void OnHealthUpdate() { }

        public void UpdateAmmo() { }

        public void SetBulletBar() { }

        public void SetState() { }

        public void SetVisibleRootState(bool state) { }

        public Vector2 GetCapsulePosition() => Node.WorldPosition;
    }

    // Not built yet: items on the ground.
    public sealed class BoostManager : Component
    {
        public void Init() { }
    }

    // Not built yet: the kinds of feedback, and which hero has which.
    public abstract class HeroCapabilityFeedback
    {
        public bool removeEffectOnCapsule;

        public abstract void ApplyEffect(PlayerManager player);

        public abstract void RemoveEffect(PlayerManager player);
    }

    public sealed record HeroCapabilityFeedbackConfig(int index, HeroCapabilityFeedback feedback);

    public sealed record HeroCapabilityFeedbackType(int heroId, List<HeroCapabilityFeedbackConfig> feedbacks);

    public sealed class CapabilityFeedbackData
    {
        public readonly List<HeroCapabilityFeedbackType> heroCapabilityFeedbackTypes = [];
    }
}

namespace Roriv.Game.Session.Catalogues
{
    public sealed partial class VisualDataBattle
    {
        public readonly Func<AimCone> Cone = () => new(), AutoFireCone = () => new(), curveAim = () => new();
        public readonly CapabilityFeedbackData capabilityFeedbackData = new();
    }
}

namespace Roriv.Game.Session.Models
{
    public sealed partial class BattleModeModel
    {
        public Func<BaseHeroHUD>[] HeroHUD = [() => new(), () => new(), () => new()];
    }
}
