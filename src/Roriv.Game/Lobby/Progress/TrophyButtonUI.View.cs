namespace Roriv.Game.Lobby.Progress;

public sealed partial class TrophyButtonUI
{
    public readonly Image trophyIcon = Target("trophy", 40);

    private readonly Box plate = Plate(Palette.Edge);
    private readonly Image arenaIcon = Kit.Image(Art.ArenaBadge(1), 80);
    private readonly Label arenaName = Kit.Caption("", 22).AlignedTo(TextAlign.End).Named("ArenaName");
    private readonly Label trophyText = Kit.Title("", 36).Tinted(Palette.Saffron.Light).Named("Trophies");
    private readonly ProgressBar trophySlider = new(Palette.Saffron, height: 24);
    private readonly TrophyButtonRewardMilestoneUI milestoneMarker = new();
    private Animator trophyButtonAnimator = null!;

    protected override Node Build()
    {
        trophyButtonAnimator = new(
            new Clip("Idle"),
            new Clip("MoveToNextArena")
                .Scale(arenaIcon, (0, 1), (0.2f, 0, Ease.InBack), (0.45f, 1.4f), (0.7f, 1))
                .Alpha(arenaName, (0, 1), (0.2f, 0), (0.45f, 1))
                .At(0.2f, ChangeArenaNameInAnimation))
        { Default = "Idle" };
        var standing = Column(gap: 2,
            Row(gap: 6, trophyIcon, trophyText, arenaName.FillWidth()).Tall(46).FillWidth(),
            trophySlider.FillWidth().Holding(milestoneMarker));
        return Kit.Pressable(
            Row(gap: 8, arenaIcon, standing.FillWidth(), badge.Pin(Anchor.TopRight, -12, -14))
                .Padded(10, 0, 26, 0).Sized(430, 96).With(plate).With(trophyButtonAnimator).Named("TrophyButton"),
            OnTrophyRoadButtonClick);
    }
}
