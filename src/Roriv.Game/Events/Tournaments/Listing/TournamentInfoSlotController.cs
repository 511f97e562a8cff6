/*
 * Covers a tournament's card with its scenery and the best prize bands, then removes itself.
 * OnCreated dissolves the background in, fades the content in a little later and sets two timers,
 * one that permits closing and one that closes. A click on the panel, the close button and the
 * second timer all end in Close, which runs the effects backwards and destroys the node.
 */
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>Lies over a card for a while, and lists its prizes.</summary>
public sealed class TournamentInfoSlotController(BaseTournamentSlot slot) : Component
{
    private const float delayShowRewards = 0.2f, delayHideRewards = 0.2f, showTime = 0.5f, fadeTime = 0.2f;
    private const float dissolveDuration = 0.5f, autoCloseDuration = 15;

    private Node background = null!;
    private Node content = null!;

    /// <summary>It may be closed: from its first second on, and once.</summary>
    private bool initialize;

    public void Close()
    {
        // Turns away a call in the first second and any call after an accepted one, so a click and
        // the later timer don't both start the closing.
        if (!initialize)
            return;

        initialize = false;
        AudioManager.Sfx("SFX_Back_Menu");
        content.FadeTo(0, fadeTime).Delayed(delayHideRewards);
        // The content fades from 0.2 to 0.4 seconds, so it is gone before the dissolve ends at 0.5
        // and takes the node with it.
        Dissolve(0, 1).OnComplete(Node.Destroy);
    }

    protected override Node Build()
    {
        background = Group(Scenery(slot.slotBackgroundURL), new Box(Palette.Night.WithAlpha(0.55f)).Fill()).Fill().Clipped(28);
        content = Group(
            Rim(Palette.Saffron),
            Column(gap: 12,
                Kit.Title(TournamentText("Prizes"), 44),
                Row(gap: 16, slot.BestBands.Take(TournamentData.showRewardCount).Select(TournamentInfoLotteryReward))),
            Kit.CloseButton(Close).Pin(Anchor.TopRight, 16, 16)).Fill().Faded(0);
        return Group(background, content).Fill().With(new Button(Close)).Named("InfoPanel");
    }

    protected override void OnCreated()
    {
        Dissolve(1, 0);
        content.FadeTo(1, showTime).Delayed(delayShowRewards);
        CallLater(() => initialize = true, 1);
        CallLater(Close, autoCloseDuration);
    }

    private static Node TournamentInfoLotteryReward(PrizeBand band) => Column(gap: 4,
            Kit.Title(TournamentText(band.IsDrawn ? "Lottery" : "Certain"), 26)
                .Tinted(band.IsDrawn ? Palette.Pomegranate.Light : Palette.Pistachio.Light),
            PrizeIcon(band.Prize, 120, Axes.Y),
            Kit.Paragraph(band.Places, 24).Sized(240, 72))
        .Sized(264, 310).With(Kit.Card()).Named("Band");

    private Tween Dissolve(float from, float to)
    {
        // Set at once, so the start value holds before the tween's first step.
        background.Dissolve = from;
        return Tween.Value(from, to, dissolveDuration, amount => background.Dissolve = amount).For(this);
    }
}
