/*
 * Draws a tournament's prizes as a board that is one large button to the reward page. Build lays
 * the podium picture over the upper part and puts the prizes of places 2, 1 and 3 along its foot.
 * The lowest 250 units belong to Ranges, which lists prizes shared by several places. Tournaments
 * with a draw list their physical prizes there, others their ordinary rewards.
 */
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>A tournament's podium with the prizes of the first three, and under it those of the next ranges.</summary>
internal sealed class PrizeBoard(TournamentSlot slot, Action showRewardPage) : Component
{
    public const float Width = 660;

    /// <summary>
    /// Two rows of 72 and two gaps of 8 take 160 of the 222 units that Ranges gets, which leaves 62
    /// for the heading. A third row would not fit.
    /// </summary>
    private const int RangeRows = 2;
    private const float RangesHeight = 250;

    /// <summary>As they stand on the podium.</summary>
    private static readonly int[] Places = [2, 1, 3];

    protected override Node Build()
    {
        var stage = Group(
            Scenery(slot.slotBackgroundURL),
            Downloaded(slot.rewardsImageURL).Sized(600, 500).Pin(Anchor.Bottom, 0, 40)).Fill(0, 0, 0, RangesHeight).Clipped();
        // The prize row stays unmirrored, because the places must match the downloaded podium
        // picture in right-to-left languages too.
        return Group(
            Group(stage).With(Kit.PanelGround()).Fill().Clipped(28),
            Row(gap: 6, Places.Select(TopPrize)).Unmirrored().Pin(Anchor.Bottom, 0, RangesHeight - 16),
            Ranges().Tall(RangesHeight - 28).FillWidth(24).Pin(Anchor.Bottom, 0, 12),
            Rim(Palette.Saffron),
            Kit.Ribbon(TournamentText("Prizes"), Palette.Saffron).Pin(Anchor.Top, 0, -16))
            .With(new Button(showRewardPage)).Named("Prizes");
    }

    private static Node RangeRow(PrizeBand band) =>
        Row(gap: 12, Kit.Text(band.Places, 26).WideBetween(0, 400), Spacer(), PrizeIcon(band.Prize, 54))
            .Padded(20, 0).Tall(72).FillWidth().With(Kit.Well()).Named("Range");

    private Node TopPrize(int place)
    {
        // A place without a prize of its own still yields an empty group of the same size, so the
        // other prizes stay above their steps.
        var band = slot.BestBands.Find(band => band.IsOnePlace && band.StartPlace == place);
        var ground = new Box(Palette.Night, Box.Round) { Edge = place == 1 ? Palette.Saffron : Palette.Edge, EdgeWidth = 3 };
        return (band is null ? Group() : Row(gap: 0, PrizeIcon(band.Prize, 42)).With(ground).Named("TopPrize")).Sized(190, 56);
    }

    private Node Ranges()
    {
        // Bands of one place are left out, as the podium is where single places are shown. Of
        // bands 1, 2, 3, 4–10, 11–50 and 51–100, the rows show 4–10 and 11–50.
        var ranges = (slot.HasDraw ? slot.PhysicalBands : slot.RewardBands).FindAll(band => !band.IsOnePlace);
        var rewardTitle = Kit.Heading(TournamentText(slot.HasDraw ? "LotteryRewards" : "OtherRewards"), 30);
        // With no ranges the heading is dropped as well, so it never stands over an empty list.
        return Column(gap: 8, [ranges.Count > 0 ? rewardTitle : null, .. ranges.Take(RangeRows).Select(RangeRow)]);
    }
}
