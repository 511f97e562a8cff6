using Roriv.Game.Events.Tournaments.Listing;

namespace Roriv.Game.Lobby.Buttons;

// Offering a newly started tournament, at most once in a visit to the lobby.
public sealed partial class TournamentButtonUI
{
    /// <summary>One that ends sooner isn't worth its fee any more.</summary>
    private static readonly TimeSpan LeastLeft = TimeSpan.FromMinutes(5);

    private readonly RepeatedRequest listRequest = new();
    private Action<bool>? checkNewTournamentStateCallBack;
    private bool shownTournamentOffer;

    /// <param name="callback">Is told whether the offer was opened.</param>
    public void CheckNewStartedTournamentState(Action<bool>? callback)
    {
        checkNewTournamentStateCallBack = callback;
        if (!shownTournamentOffer && NewStartedTournaments().Any())
            listRequest.Start(this, () => SocketIOController.Instance.GetAllTournaments());
        else
            callback?.Invoke(false);
    }

    /// <summary>Their ids, with the newest as the last.</summary>
    private static IEnumerable<string> NewStartedTournaments()
    {
        if (!Summary.receiveData || !Unlocked.Tournament || SaveManager.Load<bool>(HandKey))
            return [];

        var offered = SaveManager.Load<List<string>>(TournamentSlotController.SeenStarted) ?? [];
        return Summary.tournamentSummary
            .Where(entry => entry is { hasReward: false, isComingSoon: false, joined: false })
            .Select(entry => entry.tournamentId).Except(offered);
    }

    private void GetAllTournamentsComplete(List<TournamentSlot> slots, List<TournamentHistorySlot> history)
    {
        var store = Stores.STournament.tournamentsSlot;
        (store.tournamentSlots, store.tournamentHistorySlots, store.receiveData) = (slots, history, true);
        if (!listRequest.Stop())
            return;

        var earliestEnd = Clock.Now + LeastLeft;
        if (NewStartedTournaments().Select(id => slots.Find(slot => slot.tournamentId == id))
            .LastOrDefault(slot => slot?.endDate >= earliestEnd) is not { } started)
        {
            checkNewTournamentStateCallBack?.Invoke(false);
            return;
        }

        string[] pictures = [started.slotBackgroundURL, started.rewardsImageURL];
        var missing = pictures.Length;
        foreach (var url in pictures)
        {
            ImageDownloadManager.Instance.DownloadImage(url, _ =>
            {
                if (--missing == 0)
                    ShowOffer(started.tournamentId);
            });
        }
    }

    private void ShowOffer(string tournamentId)
    {
        if (!Exists || shownTournamentOffer || !LobbyPage.IsInFront)
            return;

        shownTournamentOffer = true;
        checkNewTournamentStateCallBack?.Invoke(true);
        Open(TournamentOfferPopUpController.PageName, tournamentId);
    }
}
