/*
 * Initialize shows the button only for an active event, fetches the picture of a running one and
 * starts its countdown. ShowTimer is shared with OnEnabled, so the countdown is set again whenever
 * the button is enabled, without another download. A press opens the event's page, or only gives a
 * toast while the player is in a team-up.
 */
using Roriv.Game.Events.Calendar;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the calendar event and counts down to its end. It is hidden while there is none.</summary>
public sealed class CalendarEventButtonUI : LobbyButton
{
    private readonly ImageDownloader buttonImageDownloader = new() { defaultIcon = Kit.IconPicture("calendar") };
    private readonly TimerManager timer = new(Kit.Title("", 24));

    public void Initialize()
    {
        Node.SetActive(Stores.CalendarEventData.HasActiveEvent);
        if (Stores.CalendarEventData is not { HasActiveEvent: true, EventData: { } running })
            return;

        buttonImageDownloader.Download(running.ButtonImageUrl, activeAfterDownload: true);
        ShowTimer();
    }

    public void OnClick()
    {
        if (LobbyPage.IsInTeamUp())
            Utility.Instance.SetWarningDescription("CalendarEvent", "LockEventInTeamUpState");
        else
            Open(CalenderEventsManager.PageName);
    }

    protected override Node Build()
    {
        var rays = Group(Kit.Rays(Color.White.WithAlpha(0.45f), 260).At(0, 14)).Sized(132, 122).Clipped(24);
        return new KitButton(Palette.Turquoise, OnClick, Group(rays, buttonImageDownloader.Sized(88).At(0, 16), timer.At(0, -44)))
            .Sized(144, 140).Named("CalendarEventButton").Hidden();
    }

    protected override void OnEnabled() => ShowTimer();

    private void ShowTimer()
    {
        // OnEnabled comes here without having checked for an active event, so with no event data
        // the timer is left as it is.
        if (Stores.CalendarEventData.EventData is { } running)
            timer.Show(running.EndDate, TimerType.Auto, null);
    }
}
