using Roriv.Game.Heroes;
using Roriv.Game.Lobby;
using Roriv.Game.Rewards;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Progression.Trophies;

/// <summary>
/// The page "TrophyRoad". It keeps the road and the player's place on it from the lobby's start, and builds its view when it
/// is first opened.
/// </summary>
public sealed partial class TrophyRoadManager : Page
{
    public const string PageName = "TrophyRoad";
    public const string tutorial_TrophyRoadReward = "TrophyRoadReward";

    private readonly RepeatedRequest roadRequest = new();
    private readonly PacedCall reloadAtSeasonEnd = new(() => Existing?.ReloadTrophyRoad());

    /// <summary>False while a claimed reward is shown, after which the road goes on from where it stood.</summary>
    private bool showOpenTrophyRoadPageAnimation = true;

    /// <summary>The road has been asked for and has not come.</summary>
    private bool awaitsRoad;

    public TrophyRoadManager() => pageName = PageName;

    /// <summary>None outside the lobby.</summary>
    public static TrophyRoadManager? Existing => PageManager.Existing?.GetPageByName(PageName) as TrophyRoadManager;

    public override bool MayBeInterrupted => !IsRoadShown || !openNewArenaAnimationImage.Node.ActiveSelf;

    private static STrophyRoad Store => Data.Instance.STrophyRoad;
    private static TrophyRoadDataModel Standing => Store.TrophyRoadData;
    private static List<ArenaTrophyData> Arenas => Data.Instance.SCaches.ArenaData;
    private static TrophyRoadData Settings => TrophyRoadData.Settings;
    private static bool IsUpToDate => Store.receiveData && Standing.CurrentSeasonEndDate > Clock.Now;

    private bool IsRoadShown => trophyRoad is { ActiveInTree: true };

    public override void SetPageEvents()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetTrophyRoadComplete, (TrophyRoadAnswer)GetTrophyRoadComplete);

        // A battle that the player has left costs trophies when it ends, and the news of that can be missed.
        this.Listen(connection, socket => ref socket.BattleSettled, GetTrophyRoadData);
        this.Listen(connection, socket => ref socket.Reconnected, GetTrophyRoadData);
        this.Listen("SetSequentWarningDescription", WarnOfOrder);
        this.Listen("ChangeHeroArenaState", ShowHeroesRow);
        this.Listen("OpenNewArena", () => openNewArenaState = Store.receiveData);
        this.Listen("EndOfOpenNewArenaAnimationEvent", () => trophyRoadAnimator.Play("ChangeArenaAnimation"));
    }

    public override void SetPageProperty() => GetTrophyRoadData();

    public override void ShowPage(object? data)
    {
        if (data is ResetData)
        {
            ShowResetPanel();
            return;
        }

        (trophyRoad ??= Root.Add(BuildRoadView())).SetActive(true);
        avatar.Picture = Art.Avatar(Data.Instance.SPlayerProfile.player.Card.GetAvatarId());
        ShowCelebrationCover();
        StartCountdown();
        SetTrophyRoad();
        if (!IsUpToDate)
            ReloadTrophyRoad();
        if (showOpenTrophyRoadPageAnimation)
            PlayOpening();
        showOpenTrophyRoadPageAnimation = true;
        if (trophyRoadItems is [var first, ..])
            After(0.05f, () => TutorialManager.Instance.ShowNextStep(tutorial_TrophyRoadReward, null, first.Node));
    }

    public override void HidePage(object? data)
    {
        CloseResetPanel();
        HideRoad();
    }

    public override void Back()
    {
        TutorialManager.Instance.SleepTutorial().Forget();
        BackWithSound();
    }

    /// <summary>Asks for the whole road again, as when its season is over.</summary>
    public void ReloadTrophyRoad()
    {
        Store.receiveData = false;
        GetTrophyRoadData();
    }

    internal void ShowClaimed(int milestone, List<BaseRewardModel> rewards)
    {
        showOpenTrophyRoadPageAnimation = rewards.Count == 0;
        RewardManager.Instance.ShowReward(
            rewards, new TrophyRoadClaimModel { placeType = Place.TrophyRoad, trophyMilestone = milestone });
        if (IsRoadShown)
            MoveToClaimable();
    }

    protected override Node BuildView() => Group();

    private static void ListHeroesOfArenas()
    {
        var inChests = Data.Instance.SCaches.herodata
            .FindAll(hero => hero is { isHidden: false, IsAnnounced: false, chestConfig.isAvailable: true });
        foreach (var arena in Arenas)
        {
            arena.heroesInArena =
                [.. inChests.Where(hero => hero.chestConfig.minimumRequiredArena == arena.arenaIndex).Select(hero => hero.id)];
        }
    }

    private static void TriggerArenaOffer(int arena)
    {
        if (SaveManager.Load<List<int>>("LastPlayerArenaList") is not [var last] || last != arena)
            OffersManager.Instance.SetOfferData(OfferType.Arena, arena);

        SaveManager.Save("LastPlayerArenaList", new List<int> { arena });
    }

    /// <summary>The milestones are asked for only when there are none, or their season is over.</summary>
    private void GetTrophyRoadData()
    {
        awaitsRoad = !IsUpToDate;
        roadRequest.Start(this, () => SocketIOController.Instance.GetTrophyRoad(sendTrophyRoad: awaitsRoad));
    }

    private void GetTrophyRoadComplete(TrophyRoadDataModel standing, List<BaseTrophyModel> road, bool isReset)
    {
        roadRequest.Stop();
        (Store.TrophyRoadData, Store.receiveData) = (standing, true);
        var arena = Arenas.Find(entry => entry.startArenaTrophy <= standing.Trophy && standing.Trophy <= entry.endArenaTrophy);
        standing.Arena = arena?.arenaIndex ?? standing.Arena;

        // A slow server sends the road with every repetition, and each copy would have the items made anew.
        if (road.Count > 0 && awaitsRoad)
            (Store.Road, awaitsRoad) = (road, false);

        if (isReset)
            ClaimReset();

        ListHeroesOfArenas();
        TriggerArenaOffer(standing.Arena);
        if (IsRoadShown)
            FollowAnswer();
    }

    /// <summary>An answer without news leaves the header alone, where heroes may be unlocking.</summary>
    private void FollowAnswer()
    {
        StartCountdown();
        if ((builtFor?.Road, builtFor?.Trophy, builtFor?.Highest) == (Store.Road, Standing.Trophy, Standing.HighestTrophy))
            UpdateClaimState();
        else
            SetTrophyRoad();
        OnScroll();
    }

    private void StartCountdown() =>
        timer.Show(Standing.CurrentSeasonEndDate.AddSeconds(2), TimerType.Auto, () => reloadAtSeasonEnd.Request(this));

    /// <summary>A celebration that is left halfway is over, and the views that waited for it are made anew.</summary>
    private void HideRoad()
    {
        if (trophyRoad is not { ActiveSelf: true })
            return;
        if (openNewArenaAnimationImage.Node.ActiveSelf)
            (builtFor, openNewArenaState) = (null, false);
        moveToTargetTween?.Kill();
        trophyRoad.SetActive(false);
    }
}
