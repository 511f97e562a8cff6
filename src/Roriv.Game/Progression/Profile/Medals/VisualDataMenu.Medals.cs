/*
 * Gives VisualDataMenu the medals and texts of the achievements.
 */
using Roriv.Game.Progression.Profile.Medals;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly AchievementsData achievements = new();
}
