/*
 * Shows one running tournament as a card in a pop-up with the answers Later and Join. ShowPage
 * takes the id, has Init build the card, and closes the pop-up again if there is nothing to offer;
 * TimerFinished repeats that check later. Joining itself is left to the card.
 */
using Roriv.Game.Shop;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>Offers a tournament that has just begun, until it ends. It is opened with its id.</summary>
public sealed class TournamentOfferPopUpController : PopUpPage
{
    public const string PageName = "TournamentOfferPopUp";

    /// <summary>
    /// The card is laid out at 1808 by 432 and scaled by 0.94, so BuildView reserves about 1700 by
    /// 406 for it.
    /// </summary>
    private const float CardWidth = 1808, CardScale = 0.94f;

    private readonly Node content = Group().Sized(CardWidth, 432).Scaled(CardScale);
    private TournamentSlotController? slotController;

    /// <summary>
    /// Also true while there is no card, since null doesn't match the pattern; an id that isn't
    /// listed therefore closes the pop-up.
    /// </summary>
    public override bool IsSpent => slotController is not { baseSlot.HasEnded: false };

    public override void SetPageEvents() => this.Listen(TournamentPanelController.TimerFinished, CloseIfSpent);

    public override void ShowPage(object? data)
    {
        if (data is string tournamentId)
            Init(tournamentId);
        CloseIfSpent();
    }

    public override void HidePage(object? data) => Checkout.Uncover();

    public void BuyTournamentBtnClick() => slotController?.JoinTournamentButton();

    protected override Node BuildView() => Kit.PopUp(TournamentText("OfferTitle"), onClose: Back,
        Kit.Text(TournamentText("OfferText"), 34),
        Group(content).Sized(CardWidth * CardScale, 432 * CardScale),
        Kit.Answers(TournamentText("Later"), Back, TournamentText("Join"), BuyTournamentBtnClick))
        .Padded(32, 88, 32, 48).WideBetween(0, 1800);

    /// <summary>The question of its fee goes with it. Anything else that lies on it stays, and leads past it.</summary>
    private void CloseIfSpent()
    {
        if (IsSpent && PageManager.Existing?.activePopUp is { } top && (top == this || top is QuestionPopUp))
            Back();
    }

    private void Init(string tournamentId)
    {
        // Noted before the lookup, so an id that yields no card counts as seen too.
        TournamentSlotController.MarkSeen(TournamentSlotController.SeenStarted, tournamentId);
        if (TournamentFacts.Listed(tournamentId) is not { ModeLook: not null } tournament)
            return;

        content.DestroyChildren();
        slotController = content.Add(new TournamentSlotController(comeFromPopUp: true));
        slotController.Init(tournament, owner: null);
    }
}
