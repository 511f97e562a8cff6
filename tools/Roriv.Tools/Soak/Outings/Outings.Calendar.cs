namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void Celebrate() => random.Do(
        (3, () => ClickThrough("CalendarEventButton", "OpenBox")),
        (4, () => ClickThrough("CalendarEventButton", "Price", "Confirm")),
        (2, GoToEventBattle),
        (2, () => ClickThrough("HolidayButton", "Take")),
        (1, CrackEgg));

    private void GoToEventBattle()
    {
        ClickThrough("CalendarEventButton", "EventBattle");
        game.Wait(random.OneOf(0, 6, 6));
    }

    private void CrackEgg()
    {
        for (var taps = 0; taps < 5 && game.TopPage == "UIManager"; taps++)
        {
            game.Wait(0.5f);
            ClickThrough("Egg");
        }

        ClickThrough("Price", "Confirm");
    }
}
