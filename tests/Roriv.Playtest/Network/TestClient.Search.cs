using System.Text.Json.Nodes;

namespace Roriv.Playtesting;

public sealed partial class TestClient
{
    private Func<JsonNode>? askAgain;
    private DateTimeOffset askedAt;

    /// <summary>The answer that ended the latest search: a match, a cancel or an error. Nobody takes the match's seat.</summary>
    public JsonNode? SearchResult { get; private set; }

    /// <summary>Searches for a battle as the game does, once a second while time passes.</summary>
    public void Search(bool rotatingMode = false, string tournamentId = "", bool calendarEvent = false) =>
        Search(isFirst => Ask("FindMatch", new
        {
            FirstRequest = isFirst, Default = !rotatingMode, TournamentId = tournamentId, IsCalendarEventMatch = calendarEvent,
        }));

    /// <summary>A search by another request, which is told whether it is the first.</summary>
    public void Search(Func<bool, JsonNode> ask)
    {
        (askAgain, SearchResult) = (() => ask(false), null);
        Take(ask(true));
    }

    internal void Tick(DateTimeOffset now)
    {
        if (askAgain == null || !Connection.IsOpen || now - askedAt < TimeSpan.FromSeconds(1))
            return;

        askedAt = now;
        Take(askAgain());
    }

    private void Take(JsonNode answer)
    {
        if ((string?)answer["Status"] != "finding")
            (askAgain, SearchResult) = (null, answer);
    }
}
