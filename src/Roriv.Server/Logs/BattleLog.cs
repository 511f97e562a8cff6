using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Profiles;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Logs;

/// <summary>A seat as its battle was settled.</summary>
/// <param name="Trophies">What he won, or below zero what he lost.</param>
internal sealed record SettledSeat(SeatOutcome Outcome, int Place, bool IsMvp, int Trophies);

/// <summary>A player's last battles, with everyone as he looked then.</summary>
internal sealed class BattleLog(People people)
{
    private readonly Journal<Entry> entries = new("battle_log", kept: 20);

    public void Register(Router router, Database database)
    {
        entries.Define(database);
        router.ForPlayer("GetBattleLogs", Describe);
    }

    /// <summary>Writes the battle into the log of every person in it.</summary>
    /// <param name="tournamentId">Of the round that it was fought in.</param>
    public void Write(
        Store store, BattleOutcome outcome, List<SettledSeat> seats, DateTimeOffset now, string? tournamentId = null)
    {
        var teams = seats.GroupBy(seat => seat.Outcome.Seat.Team)
            .ToDictionary(team => team.Key, team => team.Select(seat => Participant(store, seat, tournamentId)).ToList());
        var entry = new Entry(ModeRules.PlayedAs(outcome.Setup.Mode), now - outcome.Duration, now, teams);
        foreach (var key in outcome.Seats.Select(seat => seat.Seat.Key).OfType<SeatKey>())
            entries.Add(store, key.PlayerId, entry);
    }

    private Fighter Participant(Store store, SettledSeat settled, string? tournamentId)
    {
        var (outcome, seat) = (settled.Outcome, settled.Outcome.Seat);
        string id = seat.Key?.PlayerId ?? seat.PlayerId;
        var card = people.Find(store, id)?.Card ?? new PlayerCard(seat.Name, PublicId: "", Tags: []);
        return new(
            id, card, settled.Place, settled.Trophies, seat.HeroId, settled.IsMvp, outcome.TeamPoints, outcome.Deserted,
            tournamentId);
    }

    private object Describe(Request request) => new
    {
        Battles = entries.Of(request.Store, request.Player.Id).Select(entry => new
        {
            StartDate = Answer.Seconds(request.Now - entry.Ended) + (int)(entry.Ended - entry.Started).TotalSeconds,
            EndDate = Answer.Seconds(request.Now - entry.Ended),
            entry.Mode,
            entry.Teams,
        }).ToList(),
    };

    private sealed record Entry(
        GameMode Mode, DateTimeOffset Started, DateTimeOffset Ended, Dictionary<int, List<Fighter>> Teams);

    /// <summary>Stored in the form in which it is sent.</summary>
    private sealed record Fighter(
        string PlayerId, PlayerCard MetaData, int Place, int Trophy, int HeroId, bool MVP, int GamePoint, bool Disconnected,
        string? TournamentId);
}
