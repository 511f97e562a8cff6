/*
 * Checks a judged battle in three stages: the score against its limit, the places against the
 * mode's rules, and the result that each client holds against those places. Judge throws a Foul at
 * the first stage that fails, so the later ones can rely on the earlier. It only compares what the
 * world, the outcome and the clients report, and returns nothing when all agree.
 */
using Roriv.Server.Battles;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Battles;

/// <summary>Checks how a battle was judged, and that every client is told so.</summary>
internal static class OutcomeUmpire
{
    public static void Judge(World world, BattleOutcome outcome, List<Person> people)
    {
        var (rules, seats, score) = (world.Rules, outcome.Seats, string.Join(':', world.Referee.Points));
        // Points may reach RequirePoint but not pass it. Fuse and OutLast are exempt from this
        // limit.
        if (rules.Mode is not (GameMode.Fuse or GameMode.OutLast) && world.Referee.Points.Max() > rules.RequirePoint)
            throw new Foul("A score is beyond the one that wins", score);

        var places = seats.Select(outcome.PlaceOf).ToList();
        var stayed = seats.Where(seat => !seat.Deserted).OrderBy(outcome.PlaceOf).ToList();
        // In a free-for-all, those who stayed must hold places 1, 2, 3 and so on without a gap or
        // tie, and points may not rise down that list. In a team mode, each must hold his team's
        // place.
        var isFair = rules.IsFreeForAll
            ? stayed.Select(outcome.PlaceOf).SequenceEqual(Enumerable.Range(1, stayed.Count))
                && stayed.Zip(stayed.Skip(1)).All(pair => pair.First.TeamPoints >= pair.Second.TeamPoints)
            : stayed.All(seat => outcome.PlaceOf(seat) == PlaceOfTeam(seat.Seat.Team, world.Referee.Winner));
        // Deserters are left out of the check above and must all hold the last place.
        if (!isFair || seats.Any(seat => seat.Deserted && outcome.PlaceOf(seat) != rules.LastPlace))
            throw new Foul("The places are wrong", $"{string.Join(' ', places)} at {score}");

        // OfType also drops null, so a client that holds no result is passed over.
        foreach (var result in people.Select(person => person.Client.Result).OfType<ResultFrame>())
        {
            var told = result.resultPlayers.ConvertAll(player => (int)player.place);
            if (result.mvpPid != outcome.MvpPid || !told.SequenceEqual(places))
                throw new Foul("A client is told other places", string.Join(' ', told));
        }
    }

    /// <summary>
    /// Without a winner both teams get 0, otherwise the winner gets 1 and the other 2.
    /// </summary>
    private static int PlaceOfTeam(int team, int? winner) => winner is null ? 0 : winner == team ? 1 : 2;
}
