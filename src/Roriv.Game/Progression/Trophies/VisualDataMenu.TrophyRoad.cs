using Roriv.Game.Progression.Trophies;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly TrophyRoadData TrophyRoadData = new();
}
