namespace Roriv.Game.Battle;

/// <summary>The result of a battle of all against all: one line, from the best to the worst.</summary>
public sealed class SingleModeResult(BattleSummary summary) : BaseResult(summary)
{
    private readonly List<GameResultPlayerInfo> others = [];
    private GameResultPlayerInfo? myPlayer;

    protected override float LineupSeconds => HeroFadeDelay + HeroPlaceDelay * Summary.Result.resultPlayers.Count;

    protected override void InitModeData()
    {
        var seats = Summary.Result.resultPlayers.OrderBy(entry => entry.place)
            .Select((entry, i) => new Seat(entry.pid, Summary.OutcomeOf(entry.place), Side: i + 1, entry.pid == Summary.MyPid))
            .Where(seat => Summary.Heroes.ContainsKey(seat.Pid))
            .ToList();
        foreach (var (i, seat) in seats.Index())
        {
            var row = AddRow(stage, seat, (i - (seats.Count - 1) / 2f) * RowPitch)!;
            if (seat.IsCentre)
                myPlayer = row;
            else
                others.Add(row);
        }
        spotlight.X = myPlayer?.Node.X ?? 0;
    }

    protected override void MakeWay()
    {
        var ownX = myPlayer?.Node.X ?? 0;
        foreach (var row in others)
            Dismiss(row, row.Node.X + (row.Node.X < ownX ? -2 : 2) * OffScreenX, seconds: 3);
        spotlight.MoveXTo(0, 1);
        myPlayer?.MoveXTo(0, 1);
        myPlayer?.heroParent.ScaleTo(OwnHeroScaling, GrowSeconds);
    }
}
