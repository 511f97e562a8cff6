namespace Roriv.Game.Battle;

/// <summary>The player's own points, their goal, and his place among the hunters.</summary>
public sealed class HuntModeHUD : BaseModeHUD
{
    private const int PlacesOnPodium = 3;

    private readonly Image rankBorder = HudKit.Piece("rank-other", 1.15f);
    private readonly Label rankText = Kit.Title("", 34).Named("Rank");
    private readonly Node light = HudKit.Piece("score-glow-own").Faded(0.5f).Pulsing(1.06f, 0.6f).Hidden();
    private readonly Node badge = Group().Fill().Away();
    private int lastRank = -1;

    public ScoreBar Bar { get; } = new(RequirePoint, opponents: false, 300);

    protected override Node Build() => Group(
        Plate(opponents: false, light, Bar.At(34, -3), Bar.Number.At(-164, 0)),
        Pendant = Kit.Pill(40, Kit.Text(HudKit.Words("HuntGoal").With("{count}", RequirePoint), 24)).Named("HuntGoal")
            .Pin(Anchor.Top, -PlateOffset + 20, Top + 78),
        badge.Holding(
            Kit.Pill(64, rankText.Sized(170, 56)).Padded(84, 0, 20, 0).Unmirrored().Pin(Anchor.Top, 262, Top + 6)
                .Holding(rankBorder.Pin(Anchor.Left, -18).Holding(HudKit.Piece("mode-hunt", 0.6f))))).Fill();

    protected override void SetModeData()
    {
        Bar.Show(PointOf(opponents: false));
        light.SetActive(Bar.IsFull);

        // Until the first kill everybody shares the last place, which is no way to greet a player.
        badge.FadeWhen(Battle.Store.BestScore() > 0);

        var rank = Battle.Store.ScoreOf(Battle.Store.myTeamid).rank;
        if (rank == lastRank || rank == 0)
            return;
        lastRank = rank;
        rankText.Phrase = HudKit.Words($"Rank{rank}");
        rankText.Color = rank == 1 ? Palette.Saffron.Light : rank <= PlacesOnPodium ? Palette.Turquoise.Light : Palette.Lilac;
        rankBorder.Picture = HudKit.PictureOf(rank <= PlacesOnPodium ? $"rank-{rank}" : "rank-other");
        rankBorder.Bump();
    }
}
