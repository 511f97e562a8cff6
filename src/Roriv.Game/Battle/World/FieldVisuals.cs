using Roriv.Game.Battle;
using Roriv.Game.Framework.Effects;

namespace Roriv.Game.Session.Catalogues;

// The battlefield's sections of the catalogues.
public sealed partial class VisualDataBattle
{
    public readonly BattleModeData BattleModeData = new();
    public readonly ThemeData ThemeData = new();
    public readonly BulletsData BulletsData = new();
    public readonly CapsuleData CapsuleData = new();
    public readonly ShakeData ShakeData = new();
}

public sealed partial class VisualDataMenu
{
    public readonly GameModesData GameModesData = new();
}
