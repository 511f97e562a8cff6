using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Buttons;

namespace Roriv.Game.Tests.Lobby;

public sealed class EventButtonTests : LobbyTest
{
    [Fact]
    public void The_tournament_button_counts_hearts_and_open_tournaments_unless_one_is_new()
    {
        using var game = Playtest.InLobby(AsVeteran);
        TournamentSummaryModel[] running = [Joined("a", attempts: 2), Joined("b", attempts: 1), new() { tournamentId = "open" }];
        Assert.Equal("Tournament 3 1", Summarise(game, running).TextOf("TournamentButton"));
        Assert.False(HeartSwells());

        running[1].attempt = 3;
        Summarise(game, [.. running, new() { tournamentId = "soon", isComingSoon = true }]);
        Assert.Equal($"Tournament 5 {Strings.Get("UI", "New")}", game.TextOf("TournamentButton"));
        Assert.True(HeartSwells());

        SaveManager.Save("SavedCommingSoonTournament", new List<string> { "soon" });
        Summarise(game.Wait(1), [running[1], new() { tournamentId = "soon", isComingSoon = true }]);
        Assert.Equal("Tournament 3", game.TextOf("TournamentButton"));
        Assert.False(HeartSwells());

        static TournamentSummaryModel Joined(string id, int attempts) =>
            new() { tournamentId = id, joined = true, attempt = attempts };
        bool HeartSwells() => game.Find("TournamentHearts").Scale.X > 1;
    }

    [Fact]
    public void The_last_new_tournament_is_offered_once_however_often_the_lobby_checks()
    {
        using var game = Playtest.InLobby(AsVeteran);
        PageTemplates.Define<TournamentOfferPopUp>();
        game.Wires.Lose("GetAllTournaments");
        SaveManager.Save("NewStartedTournaments", new List<string> { "known" });
        string[] ids = ["first", "second", "known"];
        Summarise(game, [.. ids.Select(id => new TournamentSummaryModel { tournamentId = id })]);
        var slots = ids.Select(id => new TournamentSlot { tournamentId = id, endDate = Clock.Now.AddHours(1) }).ToList();
        var outcomes = new List<bool>();

        for (var check = 0; check < 2; check++)
        {
            game.Find<TournamentButtonUI>().CheckNewStartedTournamentState(outcomes.Add);
            SocketIOController.Instance.GetAllTournamentsComplete!(slots, []);
        }

        Assert.Equal("second", game.WaitForPage(nameof(TournamentOfferPopUp)).Wait(0.5f).TextOf("Offered"));
        Assert.Equal("UIManager", game.Press(Key.Escape).Wait(2).TopPage);
        Assert.Single(outcomes, wasOpened => wasOpened);
    }

    [Fact]
    public void The_calendar_button_is_there_only_during_an_event_and_a_party_may_not_enter()
    {
        using var game = Playtest.InLobby(AsVeteran);
        var (store, button) = (Data.Instance.CalendarEventData, game.Find<UIManager>().calendarEventButtonUI);
        Assert.False(game.IsVisible("CalendarEventButton"));

        store.EventData = new() { SeasonId = 1, EndDate = Clock.Now.AddHours(50.5) };
        button.Initialize();
        Assert.Equal("2d 2h", game.Frames(1).TextOf("CalendarEventButton").Trim());

        Party.Team.TeamPlayers = [new() { Id = game.PlayerId }, new() { Id = "mate" }];
        AssertToast(game.Click("CalendarEventButton"), "Leave your team to join the event");

        store.EventData = new();
        button.Initialize();
        Assert.False(game.IsVisible("CalendarEventButton"));
    }

    private static Playtest Summarise(Playtest game, TournamentSummaryModel[] tournaments)
    {
        Data.Instance.STournament.tournamentSummary.tournamentSummary = [.. tournaments];
        game.Find<TournamentButtonUI>().SetTournamentButtonData();
        return game.Wait(0.2f);
    }

    /// <summary>Stands in for the offer, and shows what it was opened with.</summary>
    private sealed class TournamentOfferPopUp : PopUpPage
    {
        private readonly Label offered = Kit.Title("", 40).Named("Offered");

        public override void ShowPage(object? data) => offered.Text = $"{data}";

        protected override Node BuildView() => Kit.PopUp("", Back, offered);
    }
}
