namespace Roriv.Game.Events.Calendar;

/// <summary>What the parts of the event's page share.</summary>
internal static class RunningEvent
{
    public const string CurrenciesChanged = "UpdateCalendarEventCurrencyData";

    public static SCalendarEventData Store => Data.Instance.CalendarEventData;

    /// <summary>An empty record before the first answer. Don't keep it: every answer replaces it.</summary>
    public static CalendarEventData Event => Store.EventData ?? new();

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public static BaseClaimModel Claim() => new() { placeType = Place.CalendarEvent, selectedHeroId = Player.selectedHero };

    public static void AnnounceCurrencies() => EventManager.Instance.SendGlobalEvent(CurrenciesChanged);

    public static void StoreBalances(PlayerCurrencyModel totals)
    {
        Player.SetBalances(totals.Gold, totals.Gem, totals.RewardToken, totals.Cash);
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
    }
}
