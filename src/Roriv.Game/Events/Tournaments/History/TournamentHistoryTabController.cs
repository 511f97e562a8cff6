namespace Roriv.Game.Events.Tournaments.History;

/// <summary>The tab "History": the finished tournaments that hold nothing more for the player, the newest first.</summary>
public sealed class TournamentHistoryTabController() : EntryList("tournament", "NoHistory")
{
    private List<TournamentHistorySlot>? shown;

    /// <summary>Every answer brings a new list, and only that is built anew.</summary>
    public void ShowPage()
    {
        var history = TournamentFacts.Store.tournamentsSlot.tournamentHistorySlots;
        if (history == shown)
            return;

        shown = history;
        Show(history.Where(slot => slot is { published: true, hasUnclaimedRewards: false })
            .OrderByDescending(slot => slot.endDate).Select(slot => new TournamentHistorySlotController(slot)));
    }

    /// <summary>The tab may be chosen before the list's answer has come.</summary>
    protected override void OnFrame() => ShowPage();
}
