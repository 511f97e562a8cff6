/*
 * Gives the menu one HolidayData, created along with the menu itself.
 */
using Roriv.Game.Events.Holidays;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly HolidayData HolidayData = new();
}
