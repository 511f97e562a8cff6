using Roriv.Game.Events.Tournaments.Claiming;
using Roriv.Game.Events.Tournaments.Detail;
using Roriv.Game.Events.Tournaments.Listing;

namespace Roriv.Game.Events.Tournaments;

/// <summary>The tournaments' pages that are made on demand. The list and the detail are part of the lobby's scene.</summary>
public static class TournamentsContent
{
    public static void Define()
    {
        PageTemplates.Define(TournamentOfferPopUpController.PageName, () => new TournamentOfferPopUpController());
        PageTemplates.Define<SureToBuyTournamentHeartPopUp>();
        PageTemplates.Define(TakePhoneNumberManager.PageName, () => new TakePhoneNumberManager());
        PageTemplates.Define<ConfirmPhoneNumberPopUp>();
    }
}
