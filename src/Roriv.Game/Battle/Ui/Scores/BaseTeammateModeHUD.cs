namespace Roriv.Game.Battle;

/// <summary>A bar for each of two teams. A full bar that leads glows.</summary>
public class BaseTeammateModeHUD : BaseModeHUD
{
    private readonly Node ownGlow = Glow(opponents: false);
    private readonly Node enemyGlow = Glow(opponents: true);

    public BaseTeammateModeHUD() : this(RequirePoint, celebrates: true) { }

    protected BaseTeammateModeHUD(int length, bool celebrates)
    {
        Own = new(length, opponents: false, 300) { Celebrates = celebrates };
        Enemy = new(length, opponents: true, 300) { Celebrates = celebrates };
    }

    public ScoreBar Own { get; }
    public ScoreBar Enemy { get; }

    protected override Node Build() => Group(
        Plate(opponents: false, ownGlow, Own.At(34, -3), Own.Number.At(-164, 0)),
        Plate(opponents: true, enemyGlow, Enemy.At(-34, -3), Enemy.Number.At(164, 0)),
        ModeIcon()).Fill();

    protected override void SetModeData()
    {
        Own.Show(PointOf(opponents: false));
        Enemy.Show(PointOf(opponents: true));
        ownGlow.SetActive(Own.IsFull && Own.Point > Enemy.Point);
        enemyGlow.SetActive(Enemy.IsFull && Enemy.Point > Own.Point);
    }

    private static Node Glow(bool opponents) =>
        HudKit.Piece(opponents ? "score-glow-enemy" : "score-glow-own").Faded(0.5f).Pulsing(1.06f, 0.6f).Hidden();
}

/// <summary>Each hero who is down is a pending point for the other team.</summary>
public sealed class KillPointModeHUD : BaseTeammateModeHUD
{
    protected override void SetModeData()
    {
        base.SetModeData();
        (Own.Pending, Enemy.Pending) = (0, 0);
        foreach (var hero in Battle.Store.battleStatus.players.Values)
        {
            if (hero.state == PlayerStatusType.Capsule)
                (Battle.IsMyFriend(hero.pid) ? Enemy : Own).Pending++;
        }
    }
}

/// <summary>The mode has no points, so the bars show who is still standing, and who is down but may be revived.</summary>
public sealed class OutLastModeHUD() : BaseTeammateModeHUD(ModeRules.Of(GameMode.OutLast).TeamSize, celebrates: false)
{
    protected override void SetModeData()
    {
        Count(Own, friends: true);
        Count(Enemy, friends: false);
    }

    private static void Count(ScoreBar bar, bool friends)
    {
        var (standing, down) = (0, 0);
        foreach (var hero in Battle.Store.battleStatus.players.Values)
        {
            if (Battle.IsMyFriend(hero.pid) != friends)
                continue;
            standing += hero.state is PlayerStatusType.Alive or PlayerStatusType.Spawning ? 1 : 0;
            down += hero.state == PlayerStatusType.Capsule ? 1 : 0;
        }
        bar.Show(standing);
        bar.Pending = down;
    }
}
