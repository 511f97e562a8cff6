/*
 * Fills the strip of a card whose tournament awaits its results: a countdown, then a button to
 * watch the draw, or a waiting note when there is none. The whole card takes the same click under
 * the same condition.
 */
using Roriv.Engine.Device;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>A finished tournament whose results are still to come. Its draw can be watched meanwhile.</summary>
public sealed class TournamentLotterySlotController : TournamentSlotSetter
{
    public void WatchLottery()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // The sound plays regardless; the address opens only for an unpublished history record.
        if (baseSlot is TournamentHistorySlot { published: false, liveUrl: not "" })
            Machine.OpenUrl(baseSlot.liveUrl);
    }

    protected override Node BuildCard() => base.BuildCard().With(new Button(WatchLottery) { Interactable = baseSlot.HasDraw });

    protected override IEnumerable<IElement?> Strip() =>
    [
        ResultsCountdown(),
        Spacer(),
        baseSlot.HasDraw
            ? Kit.Button(Palette.Pomegranate, WatchLottery, 84,
                Kit.Icon("play", 44), Kit.Title(TournamentText("WatchLottery"), 32)).Named("Watch")
            : Status("hourglass", TournamentText("WaitingReward")),
    ];
}
