using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Roads;
using Roriv.Game.Shop.Offers;
using Roriv.Game.StartUp;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby;

/// <summary>
/// The lobby page. It owns no data: it asks for what the lobby shows, and tells its widgets when to refresh. The scene is
/// loaded anew after every battle, so each return is a new page.
/// </summary>
public sealed partial class UIManager : Page
{
    /// <summary>Team-up has just been unlocked, and no offer may come between that and its page.</summary>
    private bool teamUpForceState;

    private bool firstLoad = true;
    private bool menuHeroState = true;

    private static Data Stores => Data.Instance;

    private static SocketIOController Connection => SocketIOController.Instance;

    private static MenuCharacterController HeroStage => MenuCharacterController.Instance;

    /// <summary>Neither another page nor a pop-up nor the search for a match lies over it.</summary>
    public bool IsInFront => PageManager.Existing?.GetActivePage() == this && !IsIntroducingMode;

    public override bool MayBeInterrupted => !firstLoad && !IsIntroducingMode;

    public override void SetPageEvents()
    {
        ReloadManager.Instance.SetReloadState(true);
        this.Listen("CollectTrophyResetData", resetTrophyCollectRewardUI.CollectTrophyResetRewardData);
        this.Listen("UnLockTeamUp", OnTeamUpUnlocked);
        this.Listen("UnLockClan", () => Announce(clanButtonUI, swell: 1.3f, clanButtonUI.OnClanButtonClick));
        this.Listen("ChangeHero", OnHeroChangedElsewhere);
        this.Listen("UpdateUtilityNotifications", () =>
            utility.SetNotification(inboxButtonUI.inboxSystemNotificationCount + newsButtonUI.newsNotificationCount));
        ListenToAnswers();
        ListenForLessons();
        ListenToTeamUp();
    }

    public override void SetPageProperty()
    {
        profileButtonUI.SetPlayerName();
        RaiseCurtain().Forget();
        AskForData();
        chestControllerInMenu.Init();
        CurrenciesManager.Instance.UpdateCurrencyData();
        HeroStage.SetActive(menuHeroState);
        piggyBankButtonUI.Init();
        inboxButtonUI.Init(this);
        newsButtonUI.Init(this);
        OffersManager.Instance.GetBundleOfferState();
    }

    public override void ShowPage(object? data)
    {
        HeroStage.StandOn(null);
        HeroStage.SetActive(true);

        // A quest leads here from a hero's page, and so past the list of heroes, which would have put the chosen one back.
        if (!firstLoad && HeroStage.GetActiveHero() is null)
            HeroStage.LoadSelectedHero().Forget();
        LobbyThemeController.Instance.SetVisible(true);
        purpleBackGround.SetActive(false);
        CurrenciesManager.Instance.Show();

        RefreshTrophyRoad();
        RefreshBattlePass(quests: null);
        RefreshShop();
        inboxButtonUI.ReloadInboxNotifications(this);
        friendsButtonUI.SetAddFriendsNotification();
        profileButtonUI.SetPlayerName();
        RefreshFeatureButtons();
        heroPanel.Refresh();
        if (!firstLoad)
            RefreshStates();
    }

    public override void HidePage(object? data)
    {
        TutorialManager.Instance.SleepTutorial();
        HeroStage.SetActive(false);
        CurrenciesManager.Instance.Hide();
        LobbyThemeController.Instance.SetVisible(false);
    }

    public override void FocusOnPage(object? data)
    {
        if (missedAnAnswer)
        {
            missedAnAnswer = false;
            RefreshTrophyRoad();
            RefreshBattlePass(quests: null);
        }

        RefreshStates();
    }

    /// <summary>Puts the lobby under the page that is opened next, so that going back from there leads here.</summary>
    public void PushUIMangerInPageStack()
    {
        var stack = PageManager.Instance.pageStack;
        if (stack.Contains(this))
            return;

        stack.Push(this);
        SetPageActive(false);
    }

    /// <summary>A claim can be answered after the player has come back here, and then no showing takes the lock away.</summary>
    public void ShowUnlockedFeatures()
    {
        if (!isActivated)
            return;

        RefreshFeatureButtons();
        RefreshTrophyRoad();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen("DeepLinkActivated", () => SetComeFromDeepLink(setTryAfter: false).Forget());
    }

    protected override void OnFirstFrame()
    {
        DeepLinkManager.Instance.Init();
        Stores.SetSocketState(SocketTypes.WebSocket, socketIOFullEnable: true);
        SetComeFromDeepLink(setTryAfter: true).Forget();
    }

    /// <summary>The hero and the theme come first, so that the cover lifts from a finished picture.</summary>
    private async Task RaiseCurtain()
    {
        var hasHero = await HeroStage.Initial();
        if (!Exists)
            return;

        await LobbyThemeController.Instance.SetInitialLobbyTheme();

        // A page that is restored after a battle opens itself a moment later, and the empty theme must not show before it.
        var latest = Clock.Time + 1;
        await Clock.Until(() => !Exists || PageManager.Instance.GetActivePage() is not null || Clock.Time > latest);
        if (!Exists)
            return;

        SplashScreen.Existing?.Hide();
        SlideIn();
        After(0.05f, () =>
        {
            firstLoad = false;

            // That page may have covered his stage, and he must not greet from nowhere.
            if (hasHero && HeroStage.IsOnScreen())
                HeroStage.PlayHeroSelectAnimation();
            EventManager.Instance.SendGlobalEvent("ShowMenuButtons");
            EventManager.Instance.SendGlobalEvent("ShowMenuButtonsByAnimation");
            RefreshStates();
        });
    }

    /// <summary>What may interrupt the player, the most pressing first: a tutorial, news, an offer, a new tournament.</summary>
    private void RefreshStates() => After(0.1f, () =>
    {
        // Asked from under another page, the manager would wipe the hints of the lesson that is under way there.
        if (IsInFront)
            TutorialManager.Instance.ShowTutorial();
        if (IsInFront && !newsButtonUI.SetVersionState())
            CheckOffers();
    });

    private void CheckOffers()
    {
        if (!Stores.SShop.receiveData || teamUpForceState)
            return;

        After(0.3f, () =>
        {
            if (IsInFront && !OffersManager.Instance.CheckOffersState() && !IsInTeamUp())
                tournamentButtonUI.CheckNewStartedTournamentState(null);
        });
    }

    private void RefreshFeatureButtons()
    {
        fighterButtonUI.CheckFighterButtonAnimator();
        questButtonUI.CheckQuestButtonAnimator(null);
        piggyBankButtonUI.RefreshData();
        teamUpButtonUI.Init();
        clanButtonUI.Init();
        emojiSprayButtonUI.Init();
    }

    private void OnTeamUpUnlocked()
    {
        teamUpForceState = true;
        Announce(teamUpButtonUI, swell: 1.6f, teamUpButtonUI.TeamUp);
    }

    /// <summary>Comes to the front, makes the button of a new feature throb twice, and then presses it.</summary>
    private void Announce(Node button, float swell, Action press)
    {
        After(1.1f, () =>
        {
            teamUpForceState = false;
            if (IsInFront)
                press();
        });
        if (!RoadParts.MayInterrupt)
            return;

        PageManager.Instance.ShowPageByName(pageName);
        Tween.Sequence().Wait(0.1f)
            .Append(button.ScaleTo(swell, 0.1f)).Append(button.ScaleTo(1, 0.15f))
            .Append(button.ScaleTo(swell, 0.1f)).Append(button.ScaleTo(1, 0.15f))
            .For(this);
    }

    private void OnHeroChangedElsewhere(object? data)
    {
        HeroStage.SetActive(true);
        if (data is not ChangeHeroModel choice)
            return;

        After(0.05f, () =>
        {
            HeroStage.ChangeHero(choice.heroId, choice.skinId);
            HeroStage.ReleaseHeroes();
        });
    }
}
