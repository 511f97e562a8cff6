using Roriv.Game.Rewards;

namespace Roriv.Game.Events.Tournaments;

/// <summary>The pieces that the tournaments' screens share.</summary>
internal static class TournamentLook
{
    public static Phrase TournamentText(string key) => Strings.Entry("Tournament", key);

    public static Phrase ModeName(BaseTournamentSlot slot) => Strings.Entry("Mode", $"Mode_{(int)slot.mode}");

    public static ImageDownloader Downloaded(string url, Action<bool>? done = null) => new() { url = url, callback = done };

    /// <summary>A tournament's background, cut to its parent.</summary>
    public static ImageDownloader Scenery(string url, Action<bool>? done = null) =>
        Downloaded(url, done).Set(picture => picture.icon.Fit = ImageFit.Cover).Fill();

    public static ImageDownloader PointIcon(string url, float size) =>
        Downloaded(url).Set(picture => picture.defaultIcon = Kit.IconPicture("tournament-point")).Sized(size);

    public static Node TotalPoints(string iconUrl, int total) => Row(gap: 12,
            PointIcon(iconUrl, 50),
            Column(gap: -8,
                Kit.Caption(TournamentText("TotalPoints"), 22),
                Kit.Title($"{total}", 30).Tinted(Palette.Saffron.Light).Named("TotalScore")).Aligned(Align.Start))
        .Padded(14, 0, 20, 0).Tall(72).With(new Box(Palette.Night.WithAlpha(0.8f), radius: 20));

    public static Node ModePill(BaseTournamentSlot slot) =>
        Kit.Pill(72, Kit.Image(slot.ModeLook?.icon, 52), Kit.Title(ModeName(slot), 28).WideBetween(0, 170));

    /// <param name="withName">Also names a physical prize.</param>
    public static RewardIconSetter PrizeIcon(
        TournamentResourceRewardBase? prize, float size, Axes axis = Axes.X, bool withName = true)
    {
        var icon = new RewardIconSetter(size, axis) { chestIconType = ChestIconType.Image, hasPhysicalText = withName };
        if (prize is not null)
            icon.Init(prize);
        return icon;
    }

    public static Node RankBadge(int rank, bool hasPrize, float size) =>
        Kit.Image(TournamentData.GetRankSprite(rank, hasPrize), size)
            .Holding(Kit.Title(rank < 1 ? "..." : $"{rank}", size * 0.44f).Sized(size * 0.62f)).Named("RankBadge");

    /// <summary>An edge to lay over what fills a card to its rim.</summary>
    public static Box Rim(Color color, float radius = 28) => new Box(Color.Clear, radius) { Edge = color, EdgeWidth = 4 }.Fill();
}
