using Roriv.Game.Events.Tournaments.Listing;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the tournaments and sums them up: rewards that wait, attempts left, and those that can be joined.</summary>
public sealed partial class TournamentButtonUI : LobbyButton
{
    private const string HandKey = "OpenTournamentTutorialShow";

    /// <summary>While the lobby stands open, hearts come back and prizes fall due.</summary>
    private const float AskAgainSeconds = 60;

    private readonly Box disc = Plate(Palette.Edge, Box.Round);
    private readonly Image icon = Kit.Icon("tournament", 80);
    private readonly Image padlock = Padlock();
    private readonly Label heartNotifText = Kit.Title("", 22);
    private readonly PointingHand handTutorialObject = new();
    private Node heartNotifObject = null!;
    private Animator tournamentButtonAnimator = null!;
    private Routine? summing;

    private static TournamentSummary Summary => Stores.STournament.tournamentSummary;

    private static bool HasLotteries => MarketplaceManager.Instance.marketPlaceData.storeConfig.activeLotteryInTournament;

    public void SetTournamentButtonData()
    {
        icon.Node.Grey = Unlocked.Tournament ? 0 : 0.9f;
        padlock.SetActive(!Unlocked.Tournament);
        summing?.Stop();
        summing = After(Wait.Until(() => Summary.receiveData), ShowSummary);
    }

    public void OnClick()
    {
        if (!Has(Summary.receiveData))
            return;

        if (LobbyPage.IsInTeamUp())
        {
            Utility.Instance.SetWarningDescription("Tournament", "LockTournamentInTeamUpState");
            return;
        }

        if (Unlocked.Tournament)
        {
            ConfirmAndOpen(TournamentsManager.PageName, "Tournament");
            SaveManager.Save(HandKey, false);
        }
        else
        {
            FeatureLock.Explain(EventType.Tournament, "Tournament", "TournamentIsLocked");
        }

        handTutorialObject.SetActive(false);
    }

    protected override Node Build()
    {
        heartNotifObject = Kit.Icon("heart", 52).Holding(heartNotifText).Pin(Anchor.Right).Hidden().Named("TournamentHearts");
        tournamentButtonAnimator =
            new(new Clip("ShowHeartAnimation").Scale(heartNotifObject, (0, 1), (0.25f, 1.7f), (0.8f, 1, Ease.OutBack)));
        var lotteryBuildIcon = HasLotteries ? Kit.Icon("gift", 34).Pin(Anchor.BottomLeft, -10, 0) : null;
        icon.Holding(lotteryBuildIcon);
        return Medallion("TournamentButton", icon, Kit.Text(Caption("LobbyTournament"), 22), OnClick, disc)
            .Holding(heartNotifObject, padlock, badge.Pin(Anchor.TopLeft, 10, -8), handTutorialObject)
            .With(tournamentButtonAnimator);
    }

    protected override void OnCreated()
    {
        this.Listen(SocketIOController.Instance, socket => ref socket.GetAllTournamentsComplete, GetAllTournamentsComplete);
        this.Listen(TournamentsManager.SummaryChanged, () =>
        {
            if (Node.ActiveInTree)
                ShowLatest();
        });
        this.Listen("UnlockTournament", () =>
        {
            SaveManager.Save(HandKey, true);
            handTutorialObject.SetActive(true);
            SetTournamentButtonData();
        });
    }

    protected override void OnEnabled()
    {
        ShowLatest();
        Repeat(AskForSummary, firstDelay: 0, AskAgainSeconds);
    }

    protected override void OnDisabled() => CancelCall(AskForSummary);

    private static void AskForSummary()
    {
        if (Unlocked.Tournament)
            TournamentsManager.Existing?.GetTournamentsSummeryData();
    }

    private void ShowLatest()
    {
        if (Stores.SPlayerData.receiveData)
            SetTournamentButtonData();
    }

    private void ShowSummary()
    {
        if (!Unlocked.Tournament)
            return;

        var all = Summary.tournamentSummary;
        handTutorialObject.SetActive(SaveManager.Load<bool>(HandKey));
        disc.Fill = all.Exists(entry => entry.hasReward) ? Palette.Saffron.Face : new Gradient(Palette.Indigo, Palette.Dusk);
        ShowHearts(all.FindAll(entry => entry.joined));

        var offered = all.FindAll(entry => HasLotteries || !entry.hasLottery);
        var seen = SaveManager.Load<List<string>>(TournamentSlotController.SeenComing) ?? [];
        if (offered.Exists(entry => entry.isComingSoon && !seen.Contains(entry.tournamentId)))
            badge.ShowNew();
        else
            badge.ShowCount(offered.Count(entry => !entry.joined && !entry.isComingSoon));
    }

    private void ShowHearts(List<TournamentSummaryModel> joined)
    {
        const string key = "SavedTournamentSummaryModel";
        var before = SaveManager.Load<List<SavedTournamentSummaryModel>>(key) ?? [];
        var now = joined.ConvertAll(
            entry => new SavedTournamentSummaryModel { tournamentId = entry.tournamentId, attemp = entry.attempt });
        SaveManager.Save(key, now);

        var hearts = joined.Sum(entry => entry.attempt);
        heartNotifObject.SetActive(hearts > 0);
        heartNotifText.Text = $"{hearts}";
        var refilled = now.Where(entry => entry.attemp == TournamentRules.FullHearts).Select(entry => entry.tournamentId);
        if (before.Exists(entry => entry.attemp < TournamentRules.FullHearts && refilled.Contains(entry.tournamentId)))
            tournamentButtonAnimator.Play("ShowHeartAnimation");
    }
}
