namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    /// <summary>Hearts return by themselves, so they are only known to the client when it looks: it opens the list for this.</summary>
    public static void CheckCups(Playtest game)
    {
        if (!game.CanClick("TournamentButton") || !Data.Instance.STournament.tournamentSummary.tournamentSummary.Exists(cup => cup.joined))
            return;

        var before = Listed().ToDictionary(id => id, id => game.Server.ReadRound(id, game.PlayerId));
        if (game.Click("TournamentButton").Wait(3).TopPage != "Tournaments")
            return;

        foreach (var id in Listed().Where(id => game.IsVisible($"Slot {id}/Hearts")))
        {
            var score = game.FindAll($"Slot {id}/Score").Select(pill => pill.GetInChildren<Label>()!.Text).Last();
            var shown = new Server.RoundStanding(game.FindAll($"Slot {id}/Heart").Count(heart => heart.IsVisible), int.Parse(score));
            var stored = game.Server.ReadRound(id, game.PlayerId);
            if (shown != stored && shown != before.GetValueOrDefault(id))
                throw game.Failure($"The card of {id} shows {shown} where the server has {stored}.");
        }

        game.Press(Key.Escape).Wait(1);

        static IEnumerable<string> Listed() =>
            Data.Instance.STournament.tournamentSummary.tournamentSummary.Select(cup => cup.tournamentId);
    }
}
