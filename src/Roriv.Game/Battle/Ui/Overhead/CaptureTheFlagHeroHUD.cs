namespace Roriv.Game.Battle;

/// <summary>Adds the flag that a hero carries, in a ring that runs down as he holds it.</summary>
public sealed class CaptureTheFlagHeroHUD(PlayerType side) : BaseHeroHUD(side)
{
    private readonly Image timeBar = HudKit.Dial("button-ring", 84).Tinted(Palette.Saffron);
    private readonly Node carrier = Group().Named("CarriedFlag").Away();
    private bool carries;

    private bool IsFriend => Side != PlayerType.Enemy;

    protected override Node BuildModeElement() => carrier.Holding(
        HudKit.Socket(84).At(-10, 0).Holding(
            HudKit.Ripple(Side.Tone().Light, 84, growth: 1.8f),
            new Box(Palette.Cream, Box.Round).Sized(64),
            timeBar,
            HudKit.Piece(IsFriend ? "score-flag-enemy" : "score-flag-own", 1.15f).At(4, 6)));

    protected override void SetModeData()
    {
        var hold = Status is { state: PlayerStatusType.Alive, score: var score } ? score : 0;
        timeBar.FillAmount = hold == byte.MaxValue ? 0 : hold / 255f;
        if (carries == hold > 0)
            return;
        carries = hold > 0;
        carrier.FadeWhen(carries, showSeconds: 0, hideSeconds: 0.4f);
        carrier.Scaled(carries ? 0 : 1).ScaleTo(carries ? 1 : 1.6f, 0.4f).Eased(Ease.OutBack);
        if (carries)
            FetchFlag();
    }

    private void FetchFlag()
    {
        var tower = Battle.ThemeManager.towersList.OfType<FlagTowerController>()
            .FirstOrDefault(pole => pole.teammateFlag != IsFriend);
        var flag = IsFriend ? tower?.enemyFlagController : tower?.teammateFlagController;
        flag?.StartDrop(flag.firstPosition, Player.Node, curve: true);
    }
}
