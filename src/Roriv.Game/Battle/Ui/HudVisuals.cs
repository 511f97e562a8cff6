using Roriv.Game.Battle;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataBattle
{
    public readonly Func<AimCone> Cone = () => new(), AutoFireCone = () => new(isAutoFireAim: true), curveAim = () => new();
    public readonly CapabilityFeedbackData capabilityFeedbackData = new();
}
