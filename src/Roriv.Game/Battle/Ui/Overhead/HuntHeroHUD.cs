namespace Roriv.Game.Battle;

/// <summary>Adds the leader's star, which swells once when he comes within a point of winning.</summary>
public sealed class HuntHeroHUD(PlayerType side) : BaseHeroHUD(side)
{
    private readonly Node star = Group(HudKit.Piece("leader-star", 1.3f)).Named("LeaderStar").Hidden();
    private bool hasSwollen;

    protected override Node BuildModeElement() => star;

    protected override void SetModeData()
    {
        if (Player.isPet)
            return;
        var team = Battle.Store.ScoreOf(Player.initialData.teamid);
        var swells = team.rank == 1 && team.point >= Battle.Mode.requirePoint - 1;
        star.SetActive(team.rank == 1);
        if (swells != hasSwollen)
            star.ScaleTo((hasSwollen = swells) ? 1.4f : 1, 0.5f).Eased(Ease.OutElastic);
    }
}
