/*
 * Lays out the large card that the running and the awaiting tournaments share. BuildCard puts the
 * picture with its info button at the start, the facts and the leaders beside it, and below them
 * the strip that a derived class supplies. Info lays a prize panel over the card, which is closed
 * when the card is enabled or revealed again. TournamentRankController draws the rows of the
 * leaders.
 */
using Roriv.Game.Clans.Emblems;
using Roriv.Game.Social.Leaderboards.Rows;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>A card with a tournament's prizes and leaders, over a strip for its time and its button.</summary>
public abstract class TournamentSlotSetter() : TournamentBaseSlot(height: 432)
{
    protected const float StripHeight = 88;

    private const int topRankCount = 4;
    /// <summary>
    /// Each row is counted with a gap of 6 and the surplus one is taken off: four rows of 100 would
    /// make 418.
    /// </summary>
    private const float RanksWidth = 1070, RanksScale = 0.78f, RanksHeight = (topRankCount * (BoardRow.Height + 6)) - 6;

    private TournamentInfoSlotController? tournamentInfo;

    protected virtual Color Edge => Palette.Edge;

    public void Info()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        tournamentInfo = root.Add(new TournamentInfoSlotController(baseSlot));
    }

    /// <summary>From start to end, with a <c>Spacer()</c> between the two.</summary>
    protected abstract IEnumerable<IElement?> Strip();

    protected override Node BuildCard()
    {
        var info = Kit.RoundButton("info", Info, 68).Pin(Anchor.TopLeft, 16, 16).Mirrored().Named("Info");
        // Without prize bands the panel would have nothing to list, so its button is hidden.
        info.SetActive(baseSlot.BestBands.Count > 0);
        // The second picture that the card waits for, beside the background that Card loads.
        var tournamentIcon = Downloaded(baseSlot.rewardsImageURL, Awaited()).Sized(408, 340).Pin(Anchor.Bottom, 0, 26);
        return Card(Edge, Group(tournamentIcon, info).Fill(), Column(gap: 12,
                Row(gap: 16, Facts(), TopRanks()).Fill(),
                Row(gap: 20, Strip()).Tall(StripHeight).FillWidth())
            .Padded(24, 20, 20, 20));
    }

    protected override void Reveal()
    {
        // The list also replays the reveal after sorting, when no card is enabled anew, so an open
        // panel is closed from here.
        base.Reveal();
        OnEnabled();
    }

    protected override void OnEnabled()
    {
        if (tournamentInfo.IsAlive())
            tournamentInfo.Close();
    }

    /// <summary>The wait for the results. When they are overdue it begins again.</summary>
    protected Node ResultsCountdown()
    {
        var waitForLotteryTime = TournamentRules.WaitForResults;
        var due = baseSlot.endDate + waitForLotteryTime;
        var caption = TournamentText(baseSlot.HasDraw ? "UntilLottery" : "UntilSetRewards");
        // With an end at 12:00 and a wait of 30 minutes the results are due at 12:30. A card built
        // at 12:10 counts to 12:30, one built at 12:45 to 13:15.
        return new Countdown(30).Show(caption, due > Clock.Now ? due : Clock.Now + waitForLotteryTime, ReloadList).InPill(68);
    }

    protected static Node Status(string icon, Phrase text) =>
        Row(gap: 12, Kit.Icon(icon, 56), Kit.Title(text, 32).Tinted(Palette.Lilac)).Padded(12, 0);

    /// <summary>
    /// Only bands of a single place up to the third appear among the facts; a band for places 2 to
    /// 3 is left to the info panel.
    /// </summary>
    private Node Facts() => Column(gap: 8,
            TournamentTitle(),
            Row(gap: 8, ModePill(baseSlot), TotalPoints(baseSlot.pointIconURL, baseSlot.totalScores)),
            Row(gap: 8, baseSlot.BestBands.Where(band => band is { IsOnePlace: true, StartPlace: <= 3 }).Select(TopPrize))
                .Fill().Justified(Align.Start))
        .Aligned(Align.Start).Fill();

    private static Node TopPrize(PrizeBand band) =>
        Row(gap: 0, PrizeIcon(band.Prize, 64, Axes.Y)).Wide(142).FillHeight().With(Kit.Well())
            .Holding(BoardRow.RankMarker(band.StartPlace, 46).Pin(Anchor.TopLeft, -2, -2).Mirrored()).Named("TopPrize");

    private static Node EmptyPlace(int rank) =>
        Row(gap: 24, BoardRow.RankMarker(rank).Faded(0.5f), Kit.Caption("...", 32), Spacer())
            .Padded(12, 0).Tall(BoardRow.Height).FillWidth().With(Kit.Well(22));

    /// <summary>The leaders, and last the player himself.</summary>
    private Node TopRanks()
    {
        // A missing leader leaves an empty place, except in the last row, which falls back to the
        // player's own rank. With one leader, rows 2 and 3 are empty and row 4 is the player's.
        var rows = Enumerable.Range(0, topRankCount).Select(i =>
            (baseSlot.top3.ElementAtOrDefault(i) ?? (i == topRankCount - 1 ? baseSlot.myRank : null)) is { } ranked
                ? new TournamentRankController().Set(row => row.Init(ranked, baseSlot)).Node
                : EmptyPlace(i + 1));
        // The outer group takes the scaled size, about 835 wide instead of 1070, so the row beside
        // the facts reserves no more than is seen.
        return Group(Column(gap: 6, rows).Wide(RanksWidth).Scaled(RanksScale))
            .Sized(RanksWidth * RanksScale, RanksHeight * RanksScale);
    }
}

/// <summary>A row of a card. The player's own has his name only once he has joined.</summary>
public sealed class TournamentRankController : TournamentBaseRank
{
    protected override int PrizeViews => 1;

    /// <summary>
    /// Only the player's own row can lose its name; the leaders' cards pass through unchanged.
    /// </summary>
    protected override MetaDataModel Card => isMe && !slot.joined ? Nameless(base.Card) : base.Card;

    protected override bool IsOwn(TournamentTopRank ranked) => ranked.isMe;

    /// <summary>A card shrinks its rows, and the clan must stay readable.</summary>
    protected override IElement Subtitle(MetaDataModel card) => new PlayerClanDataSet(size: 28).Set(clan => clan.SetClan(card));
}
