using Roriv.Game.Battle.World.Modes;

namespace Roriv.Game.Session.Catalogues;

// The battlefield's sections of the catalogues.
public sealed partial class VisualDataBattle
{
    public readonly BattleModeData BattleModeData = new();
}

public sealed partial class VisualDataMenu
{
    public readonly GameModesData GameModesData = new();
}
