using Roriv.Game.Social.Leaderboards.Rows;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>The tab "Reward": the physical prizes of the best, those that are drawn, and what every place gets.</summary>
public sealed class TournamentRewardsTabController : Component
{
    private const float CardWidth = 356;

    private readonly Node content = Column(gap: 28).Padded(16, 4, 16, 16);
    private ScrollView rewardsScroller = null!;

    public void ShowPage(TournamentSlot slot)
    {
        if (slot.tournamentRewards.Exists(band => band.rewards is [ChestRewardModel { Value.ChestType: ChestType.None }, ..]))
            Log.Error("Tournament Reward Chest Type is None !!!");

        content.DestroyChildren();
        content.Holding(
            Section(TournamentText("CashPrizesForTheBestTitle"), TournamentText("CashPrizesForTheBestDescription"),
                [.. slot.PhysicalBands.Where(band => band.IsOnePlace).Select(PhysicalCard)]),
            Section(TournamentText("LotteryRewardTitle"), TournamentText("LotteryRewardDescription"),
                [.. slot.PhysicalBands.Where(band => band.IsDrawn).Select(PhysicalCard)]),
            Section(TournamentText("ResourceRewardTitle"), TournamentText("ResourceRewardDescription"),
                [.. slot.RewardBands.Where(band => band.Prize is not null).Select(ResourceCard)]));
        rewardsScroller.Offset = 0;
    }

    protected override Node Build() => Group(rewardsScroller = Kit.Scroll(content));

    private static Node? Section(Phrase title, Phrase description, List<Node> cards) => cards.Count == 0 ? null
        : Column(gap: 10,
            Kit.Heading(title),
            Kit.Paragraph(description, 26).Tinted(Palette.Lilac).AlignedTo(TextAlign.Start).FillWidth(),
            Grid(columns: 3, gap: 16, cards)).FillWidth().Named("Section");

    private static Node PhysicalCard(PrizeBand band)
    {
        var style = TournamentData.GetPhysicalRewardData((TournamentPhysicalRewardType)(band.IsOnePlace ? band.StartPlace : 0));
        var header = band.Worded(PrizeBand.OnePlace, TournamentText("Rank Period"), TournamentText("LotteryBetweenToEnd"),
            TournamentText("LotteryToAll"));
        var description = band.Worded(style.rewardDescription, TournamentText("LotteryDescriptionBetween"),
            TournamentText("LotteryDescriptionBetweenToEnd"), TournamentText("LotteryDescriptionToAll"));
        return Card(band, style.tone, header, PrizeIcon(band.Prize, 130, Axes.Y), description);
    }

    private static Node ResourceCard(PrizeBand band)
    {
        var kind = band.Prize is TournamentResourceChest chest
            ? $"{chest.chestType}"
            : $"{((TournamentResourceCurrencyReward)band.Prize!).currencyType}";
        var description = band.Worded(
            TournamentText("ResourceRewardDescriptionJustOne"), TournamentText("ResourceRewardDescriptionRanks"),
            TournamentText("ResourceRewardDescriptionToEnd"), TournamentText("ResourceRewardDescriptionToAll"));
        var tone = (band.IsOnePlace ? BoardRow.MetalOf(band.StartPlace) : null) ?? Palette.Iris;
        return Card(band, tone, TournamentText($"ResourceReward{kind}"), PrizeIcon(band.Prize, 150), description);
    }

    private static Node Card(PrizeBand band, Tone tone, Phrase title, IElement prize, Phrase description) => Column(gap: 0,
            Kit.Title(title, 30).Sized(CardWidth - 130, 52),
            Group(Kit.Glow(tone.Light.WithAlpha(0.7f), 220), prize).Sized(CardWidth, 184),
            Kit.Paragraph(description, 22).Sized(CardWidth - 24, 68))
        .Sized(CardWidth, 320)
        .With(new Box(new Gradient(tone.Base, tone.Dark.Darker(0.35f)), 22) { Edge = Palette.Night, EdgeWidth = 4 })
        .Holding(band is { IsOnePlace: true, StartPlace: <= 3 }
            ? BoardRow.RankMarker(band.StartPlace, 60).Pin(Anchor.TopLeft, 6, 6).Mirrored()
            : null)
        .Named("PrizeCard");
}
