namespace Roriv.Game.Events.Calendar.Seasons;

/// <summary>What the buttons of the calendar event's shop sell.</summary>
public sealed class CalendarEventShopData
{
    public List<CalendarEventPurchaseButtonData> PurchaseButtons = [.. EventSeason.PurchaseButtons];
}
