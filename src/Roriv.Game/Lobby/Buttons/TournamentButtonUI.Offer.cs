using Roriv.Game.Events.Tournaments.Listing;

namespace Roriv.Game.Lobby.Buttons;

// Offering a newly started tournament, at most once in a visit to the lobby.
public sealed partial class TournamentButtonUI
{
    /// <summary>One that ends sooner isn't worth its fee any more.</summary>
    private static readonly TimeSpan LeastLeft = TimeSpan.FromMinutes(5);

    private readonly RepeatedRequest listRequest = new();
    private Action<bool>? checkNewTournamentStateCallBack;
    private string tournamentId = "";
    private bool shownTournamentOffer;

    /// <param name="callback">Is told whether the offer was opened.</param>
    public void CheckNewStartedTournamentState(Action<bool>? callback)
    {
        (checkNewTournamentStateCallBack, tournamentId) = (callback, GetNewStartedTournament());
        if (tournamentId != "" && !shownTournamentOffer)
            listRequest.Start(this, () => SocketIOController.Instance.GetAllTournaments());
        else
            callback?.Invoke(false);
    }

    private static string GetNewStartedTournament()
    {
        if (!Summary.receiveData || !Unlocked.Tournament || SaveManager.Load<bool>(HandKey))
            return "";

        var offered = SaveManager.Load<List<string>>(TournamentSlotController.SeenStarted) ?? [];
        return Summary.tournamentSummary
            .FindLast(entry => entry is { hasReward: false, isComingSoon: false, joined: false }
                && !offered.Contains(entry.tournamentId))
            ?.tournamentId ?? "";
    }

    private void GetAllTournamentsComplete(List<TournamentSlot> slots, List<TournamentHistorySlot> history)
    {
        var store = Stores.STournament.tournamentsSlot;
        (store.tournamentSlots, store.tournamentHistorySlots, store.receiveData) = (slots, history, true);
        if (!listRequest.Stop())
            return;

        if (slots.Find(slot => slot.tournamentId == tournamentId) is not { } started || started.endDate < Clock.Now + LeastLeft)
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
                    ShowOffer();
            });
        }
    }

    private void ShowOffer()
    {
        if (!Exists || shownTournamentOffer || !LobbyPage.IsInFront)
            return;

        shownTournamentOffer = true;
        checkNewTournamentStateCallBack?.Invoke(true);
        Open(TournamentOfferPopUpController.PageName, tournamentId);
    }
}
