/*
 * Gives Data the table from shop buttons to item ids, filled when Data is constructed.
 */
using Roriv.Game.Events.Calendar.Seasons;

namespace Roriv.Game.Session;

public sealed partial class Data
{
    public readonly CalendarEventShopData CalendarEventShopData = new();
}
