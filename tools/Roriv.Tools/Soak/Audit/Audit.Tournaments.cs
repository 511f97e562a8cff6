namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    /// <summary>Hearts return by themselves, so the client knows them only when it looks. This opens the list.</summary>
    public static void CheckCups(Playtest game)
    {
        var joined = Data.Instance.STournament.tournamentSummary.tournamentSummary.FindAll(cup => cup.joined)
            .ConvertAll(cup => cup.tournamentId);
        if (joined.Count == 0 || !game.CanClick("TournamentButton"))
            return;

        var before = joined.ToDictionary(id => id, id => game.Server.ReadRound(id, game.PlayerId));
        if (game.Click("TournamentButton").Wait(3).TopPage != "Tournaments")
            return;

        foreach (var id in joined.Where(id => game.IsVisible($"Slot {id}/Hearts")))
        {
            var score = game.FindAll($"Slot {id}/Score").Select(pill => pill.GetInChildren<Label>()!.Text).Last();
            var hearts = game.FindAll($"Slot {id}/Heart").Count(heart => heart.IsVisible);
            var shown = new Server.RoundStanding(hearts, int.Parse(score));
            var stored = game.Server.ReadRound(id, game.PlayerId);
            if (shown != stored && shown != before[id])
                throw game.Failure($"The card of {id} shows {shown} where the server has {stored}.");
        }

        game.Press(Key.Escape).Wait(1);
    }
}
