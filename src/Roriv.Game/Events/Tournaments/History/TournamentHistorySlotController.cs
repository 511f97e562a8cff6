/*
 * Builds one card of the tournament history from a single record. The upper row holds the title,
 * the end date and the total points; below it the player's own result stands beside the prizes.
 * The prizes come from Winners when the record carries lottery rewards and from Bands when it has
 * none, and both hand each prize to TournamentHistoryRewardItem, which frames the player's own.
 */
using Roriv.Game.Events.Tournaments.Claiming;
using Roriv.Game.Social;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.History;

/// <summary>A finished tournament: how the player did, and who won what.</summary>
public sealed class TournamentHistorySlotController(TournamentHistorySlot slot) : Component
{
    private const int MostBands = 7, LastNamedPlace = 5;

    protected override Node Build() => Column(gap: 12,
            Row(gap: 24,
                Kit.Title(slot.name.Text, 44),
                Kit.Caption(TournamentText("FinishedAt").With("{time}", Utility.Instance.GetLocalizeDate(slot.endDate))),
                Spacer(),
                TotalPoints(slot.pointIconURL, slot.totalScores)).FillWidth(),
            Row(gap: 12, [OwnResult(), .. slot.tournamentHistoryLotteryRewards.Count > 0 ? Winners() : Bands()])
                .Tall(176).FillWidth())
        .Padded(24, 16, 24, 24).FillWidth().With(Kit.PanelGround()).Named($"Past {slot.tournamentId}");

    private static Node TournamentHistoryRewardItem(TournamentResourceRewardBase? prize, Label winnerName, bool isMine) =>
        Column(gap: 0, PrizeIcon(prize, 76, Axes.Y), winnerName.Tall(38).FillWidth(10)).Fill()
            .With(isMine ? new Box(Palette.Turquoise.Dark, 22) { Edge = Palette.Cream, EdgeWidth = 4 } : Kit.Card())
            .Holding(isMine ? Kit.Icon("check", 48).Pin(Anchor.TopRight, 8, 8).Named("Mine") : null);

    private static Label NameOf(MetaDataModel card, float size = 26) => Kit.Title("", size).Verbatim().Set(label =>
    {
        label.ShowName(card);
        // Set after ShowName, so the label ends with this text. An empty name shows as three dots.
        label.Text = card.Name == "" ? "..." : card.Name;
    });

    /// <summary>
    /// Words the places of a band. One place from 1 to 5 gets the text under "Rank"; place 6, or a
    /// range such as 4 to 10, goes to the band's own wording.
    /// </summary>
    private static Phrase PlacesOf(PrizeBand band)
    {
        var (period, toEnd) = (TournamentText("Rank Period"), TournamentText("HistoryRewardLotteryBetweenToEnd"));
        return band is { IsOnePlace: true, StartPlace: >= 1 and <= LastNamedPlace }
            ? PrizeBand.OnePlace.With("{count}", Strings.Get("Rank", $"{band.StartPlace}"))
            : band.Worded(period, period, toEnd, toEnd);
    }

    private Node OwnResult()
    {
        var own = slot.myRank;
        var result = slot.joined
            ? Row(gap: 16,
                RankBadge(own.rank, hasPrize: own.rank > 3, 120),
                Column(gap: 4,
                    NameOf(own.playerMetaData, 32).WideBetween(0, 220),
                    Row(gap: 8, PointIcon(slot.pointIconURL, 44), Kit.Title($"{own.score}", 34).Tinted(Palette.Saffron.Light))))
            : Row(gap: 0, Kit.Paragraph(TournamentText("NotJoined"), 28).Tinted(Palette.Lilac).Wide(340));
        return result.Wide(400).FillHeight().With(Kit.Well(22)).Named("OwnResult");
    }

    /// <summary>
    /// NameOf takes a MetaDataModel, so one is made that carries just the winner's name.
    /// </summary>
    private IEnumerable<Node> Winners() => slot.tournamentHistoryLotteryRewards.Select(winner => TournamentHistoryRewardItem(
        slot.PrizeOf(winner), NameOf(new() { Name = winner.playerName }), TournamentFacts.IsMe(winner.playerId)));

    /// <summary>
    /// Places count from 1 and top3 from 0, so place 2 reads index 1. A band of several places, or
    /// one without an entry in top3, shows its places instead of a name, and is the player's if he
    /// joined and his rank lies in it.
    /// </summary>
    private IEnumerable<Node> Bands() => slot.RewardBands.Take(MostBands).Select(band =>
        band.IsOnePlace && slot.top3.ElementAtOrDefault(band.EndPlace - 1) is { } winner
            ? TournamentHistoryRewardItem(band.Prize, NameOf(winner.playerMetaData), TournamentFacts.IsMe(winner.playerId))
            : TournamentHistoryRewardItem(band.Prize, Kit.Text(PlacesOf(band), 24), slot.joined && band.Holds(slot.myRank.rank)));
}
