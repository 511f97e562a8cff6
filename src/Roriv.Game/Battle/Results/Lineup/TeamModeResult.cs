namespace Roriv.Game.Battle;

/// <summary>The result of a battle of two teams: the player's own on the left, the enemies facing it.</summary>
public sealed class TeamModeResult(BattleSummary summary) : BaseResult(summary)
{
    private const float TeamX = 478;
    private const float SideHeroScaling = 0.95f;
    private const float SideHeroStep = 60;

    private readonly Node leftPlayersParent = Group().At(-TeamX, 0);
    private readonly Node rightPlayersParent = Group().At(TeamX, 0);

    protected override float LineupSeconds => HeroFadeDelay + HeroFadeDuration;

    protected override void InitModeData()
    {
        stage.Holding(leftPlayersParent, rightPlayersParent);
        spotlight.X = -TeamX;
        InitMyTeam();
        InitEnemyTeam();
    }

    protected override void MakeWay()
    {
        Dismiss(rightPlayersParent, OffScreenX, seconds: 0.5f);
        leftPlayersParent.MoveXTo(0, 1);
        spotlight.MoveXTo(0, 1);
        foreach (var row in leftPlayersParent.GetAllInChildren<GameResultPlayerInfo>())
        {
            row.heroParent.ScaleTo(row.Side == 0 ? OwnHeroScaling : SideHeroScaling, GrowSeconds);
            row.heroParent.MoveXTo(row.Side * SideHeroStep, 0.5f);
        }
    }

    private void InitMyTeam()
    {
        var teammates = Summary.Match.teams.Where(team => team.teamid == Summary.MyTeamId).SelectMany(team => team.players)
            .Where(player => player.pid != Summary.MyPid && Summary.Heroes.ContainsKey(player.pid));
        foreach (var (i, player) in teammates.Index())
            Add(leftPlayersParent, player.pid, side: i == 0 ? -1 : 1);
        Add(leftPlayersParent, Summary.MyPid, side: 0);
    }

    private void InitEnemyTeam()
    {
        var enemies = Summary.Match.teams.Find(team => team.teamid != Summary.MyTeamId)?.players ?? [];
        foreach (var (i, player) in enemies.OrderBy(player => player.pid).Index())
            Add(rightPlayersParent, player.pid, side: i - 1);
    }

    /// <summary>Each has an outcome of his own, since who was away has lost though his team may have won.</summary>
    private void Add(Node team, byte pid, int side)
    {
        var outcome = Summary.OutcomeOf(Summary.Result.resultPlayers.Find(entry => entry.pid == pid)?.place ?? 0);
        AddRow(
            team,
            new Seat(pid, outcome, side, IsCentre: side == 0) { IsMirrored = team == rightPlayersParent, IsDark = side != 0 },
            side * RowPitch);
    }
}
