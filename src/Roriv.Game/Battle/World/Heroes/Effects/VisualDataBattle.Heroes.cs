using Roriv.Game.Battle;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataBattle
{
    public readonly DamageData DamageData = new();
    public readonly VFXData VFXData = new();
}
