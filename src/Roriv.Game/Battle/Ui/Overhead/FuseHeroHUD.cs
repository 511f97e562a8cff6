namespace Roriv.Game.Battle;

/// <summary>Adds the number of fuses carried.</summary>
public sealed class FuseHeroHUD(PlayerType side) : BaseHeroHUD(side)
{
    private readonly Label number = Kit.Title("", 32).Named("Fuses");
    private readonly Node counter = Group().Away();
    private int fuseCount;

    protected override Node BuildModeElement() => counter.Holding(HudKit.Piece("mode-fuse", 1.1f).At(-4, 6), number.At(10, -16));

    protected override void SetModeData()
    {
        var count = Status.state == PlayerStatusType.Alive ? Battle.FuseManager.GetPlayerFuseCount(Player.playerKey) : 0;
        if (count == fuseCount)
            return;
        number.Text = (fuseCount = count).ToString();
        number.Bump(0.5f);
        counter.FadeWhen(count > 0);
    }
}
