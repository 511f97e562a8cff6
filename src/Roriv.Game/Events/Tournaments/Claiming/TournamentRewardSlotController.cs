/*
 * Draws the card of a finished tournament with its unclaimed prizes and starts the claim.
 * ClaimReward branches on OwnWin: a physical prize first needs a phone number, so its page opens,
 * while other rewards are claimed directly. Unpack receives the answer of a direct claim only; the
 * pop-up for the number handles its own.
 */
using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Inbox.Bundles;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Claiming;

/// <summary>The card of a finished tournament whose prize waits for the player.</summary>
public sealed class TournamentRewardSlotController() : TournamentBaseSlot(height: 300)
{
    /// <summary>
    /// The cast throws for any other kind of slot, so this card may be made only for finished
    /// tournaments.
    /// </summary>
    private TournamentHistorySlot slot => (TournamentHistorySlot)baseSlot;

    public void ClaimReward()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // Saving the last page lets the way back from the number page lead to this list.
        if (slot.OwnWin is not null)
            PageManager.Instance.ShowPageByName(TakePhoneNumberManager.PageName, saveLast: true, slot);
        else
            TournamentClaims.Send(Node.GetInParent<Page>()!, slot.tournamentId, phoneNumber: "", Unpack);
    }

    protected override Node BuildCard()
    {
        var hasPhysical = slot.OwnWin is not null;
        var badge = Group(
            Kit.Rays(Palette.Cream.WithAlpha(0.6f), 420),
            RankBadge(slot.myRank.rank, hasPhysical, 190).At(0, 24),
            Kit.Title(TournamentText("YourPlace"), 32).At(0, -102));
        return Card(Palette.Saffron, badge, Row(gap: 28,
                Column(gap: 10,
                    TournamentTitle(),
                    Kit.Title(TournamentText(hasPhysical ? "PhysicalReward" : "PrizeWaits"), 28).Tinted(Palette.Saffron.Light),
                    Row(gap: 8, ModePill(slot), TotalPoints(slot.pointIconURL, slot.totalScores))).Aligned(Align.Start),
                Spacer(),
                Prize(slot.PrizeOf(slot.OwnWin)),
                Prize(PrizeBand.PrizeOf(slot.tournamentMyRewards.rewards)),
                Kit.ClaimButton(Strings.Entry("Inbox", "Claim"), ClaimReward).Wide(280).Named("Claim"))
            .Padded(28, 0, 32, 0));
    }

    /// <summary>
    /// Null stands for no prize, so a card shows the physical prize, the ordinary one, or both side
    /// by side.
    /// </summary>
    private static Node? Prize(TournamentResourceRewardBase? prize) => prize is null ? null
        : Group(Kit.Glow(Palette.Saffron.Base.WithAlpha(0.55f), 250), PrizeIcon(prize, 150, Axes.Y)).Sized(210, 250).Named("Won");

    private static void Unpack(BundleInboxModel? bundle)
    {
        // With nothing to unpack no other page opens, so the list is reloaded in place to reflect
        // the claim.
        if (bundle is null)
            ReloadList();
        else
            BundleRewardManager.Open(bundle);
    }
}
