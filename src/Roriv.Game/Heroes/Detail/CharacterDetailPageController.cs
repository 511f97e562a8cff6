using Roriv.Game.Heroes.List;
using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Rewards;
using Roriv.Game.StartUp;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.Detail;

/// <summary>The page "CharacterDetail": one hero in one skin, with his card, his items and what can be done with him.</summary>
public sealed partial class CharacterDetailPageController : Page
{
    public const string PageName = "CharacterDetail";

    /// <summary>Set by whoever opens the page: gets the hero and the skin that the player selects.</summary>
    public Action<int, int>? OnSelectCharacter;

    private readonly RepeatedRequest findTryMatch = new();
    private BuyCardPopUpData? buyCardData;
    private bool comeFromTryState;
    private bool comeFromProfile;
    private bool isReleaseSoon;
    private bool isOpen;

    public CharacterDetailPageController() => pageName = PageName;

    public static CharacterDetailPageController Instance =>
        (CharacterDetailPageController)PageManager.Instance.GetPageByName(PageName)!;

    /// <summary>-1 until the page has been opened.</summary>
    public int selectedHeroId { get; private set; } = -1;

    public int selectedSkinId { get; private set; }

    private static SocketIOController Socket => SocketIOController.Instance;

    private static MenuCharacterController HeroStage => MenuCharacterController.Instance;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    private Hero heroData => Data.Instance.SCaches.FindHero(selectedHeroId) ?? new();

    private bool isUnlocked => OwnedHeroes.Find(selectedHeroId) is not null && heroData.IsListed;

    private bool skinUnlocked => HeroFacts.OwnsSkin(selectedHeroId, selectedSkinId);

    public override void SetPageEvents()
    {
        this.Listen(Socket, socket => ref socket.FindTryMatchComplete, FindTryMatchComplete);
        this.Listen("HideUpgradeItemPopUp", showUpgradedHeroPower);
        this.Listen("UpgradeHeroItemFinished", ShowOwnedData);
        SetComeFromTry();
    }

    /// <summary>Without data it shows what it showed last, or else the player's hero.</summary>
    public override void ShowPage(object? data)
    {
        isOpen = true;
        if (data is CharacterDetailPageData chosen)
            (selectedHeroId, selectedSkinId, isReleaseSoon) = chosen;
        else if (selectedHeroId == -1 && OwnedHeroes.Find(Data.Instance.SPlayerProfile.player.selectedHero) is { } own)
            (selectedHeroId, selectedSkinId) = (own.heroid, own.selectedSkin);

        properties.SetActive(!comeFromProfile);
        itemsPanel.SetActive(!comeFromProfile);
        HeroStage.HideHeros();
        HeroStage.StandOn(heroStation.Top);
        HeroStage.SetActive(true);
        HeroFacts.TakeOverLobby();
        SetHeroSelect(selectedHeroId, selectedSkinId);
        ShowOwnedData();
        UpdateHeroPower();
        skinDetailController.Init();
        EventManager.Instance.SendGlobalEvent("CharacterSelectData", new CharacterSelectStateData
        {
            selectedHeroId = selectedHeroId,
            hasLevelUp = HasLevelUp(UiItemManager.HeroLevelKey),
            hasItemLevelUp = heroData.items.Keys.Any(HasLevelUp),
            comeFromTryState = comeFromTryState,
        });
        if (data is null && buyCardData is { } bought)
            ReopenUpgrade(bought);
    }

    public override void HidePage(object? data)
    {
        isOpen = false;
        HeroStage.ReleaseHeroes();
        HeroStage.SetActive(false);
        HeroStage.StandOn(null);
        CurrenciesManager.Instance.Hide();
        Tutorials.ShowBackStep(HeroFacts.tutorial_HeroLevelup, data: selectedHeroId);
        Tutorials.ShowBackStep(HeroFacts.tutorial_ChangeHero, data: selectedHeroId);
        if (findTryMatch.Stop())
            SplashScreen.Instance.Hide();
    }

    public override void Back() => BackWithSound();

    /// <summary>False leaves only the hero and his skins, for choosing the profile's favourite.</summary>
    public void ShowCharacterData(bool show) => comeFromProfile = !show;

    public void SetHeroSelect(int heroId, int skinId)
    {
        (selectedHeroId, selectedSkinId) = (heroId, skinId);
        heroStation.Set(heroId, skinId);
        PutOnStage(heroId, skinId).Forget();
        ShowButtons();
        properties.Init(heroData, skinId, isUnlocked, isReleaseSoon && heroData.IsComingSoon);
        ShowSkinRarity();
    }

    /// <summary>Chooses whom it shows when it is next reached without data.</summary>
    public void Prepare(int heroId) => (selectedHeroId, selectedSkinId, isReleaseSoon) = (heroId, 0, false);

    /// <summary>For the shop's card offers: shows what was bought, and afterwards the upgrade that it was bought for.</summary>
    public void OnBuyCardComplete(List<BaseRewardModel>? rewards, BuyCardPopUpData purchase)
    {
        buyCardData = purchase;
        RewardManager.Instance.ShowReward(rewards, new BaseClaimModel { placeType = Place.CharacterSelect });
    }

    private bool HasLevelUp(string key) => UiItemManager.HasLevelUp(selectedHeroId, key);

    private void ReopenUpgrade(BuyCardPopUpData bought)
    {
        buyCardData = null;

        // An upgrade pop-up that is still on the back stack comes back by itself, in this same step.
        After(Wait.NextFrame, () =>
        {
            if (bought.heroId != selectedHeroId || PageManager.Instance.activePopUp is not null)
                return;
            if (bought.itemKey == "")
                PageManager.Instance.ShowPageByName(UpgradeManager.PageName, data: new CallBacks { value = bought.heroId });
            else
                PageManager.Instance.ShowPageByName(
                    UpgradeItemManager.PageName, saveLast: true, new UpgradeItemData(bought.heroId, bought.itemKey));
        });
    }

    private async Task PutOnStage(int heroId, int skinId)
    {
        await HeroStage.LoadHeroById(heroId, skinId);
        if (!Exists || !isOpen || (heroId, skinId) != (selectedHeroId, selectedSkinId))
            return;
        HeroStage.ShowHeroByID(heroId, skinId, activeShadow: true);
        if (HeroStage.GetActiveHero() is not { } hero)
            return;
        hero.lockAnimation = skinId == 0 ? !isUnlocked : !skinUnlocked;
        hero.LoopAnimate();
    }

    private void SelectButton()
    {
        OnSelectCharacter?.Invoke(selectedHeroId, selectedSkinId);
        AudioManager.Sfx("SFX_Select_Hero");
    }

    private void Upgrade()
    {
        Tutorials.SleepTutorial().Forget();
        if (!heroData.comingSoon || isUnlocked)
            PageManager.Instance.ShowPageByName(UpgradeManager.PageName, data: new CallBacks { value = selectedHeroId });
        else
            Utility.Instance.SetWarningDescription("ErrorTable", "This hero is unavailable for now");
        AudioManager.Sfx("SFX_Correct_Button");
    }

    private void Try()
    {
        Tutorials.SleepTutorial().Forget();
        AudioManager.Sfx("SFX_Correct_Button");
        FindTryMatch(firstDelay: 0);
        AnalyticsManager.Design("Fighters", "Try", $"Hero{selectedHeroId}");
        SaveManager.Save("CallTryFrom", GoInTryFromData.FromCharacterSelect);
        SplashScreen.Instance.Show();
    }

    private void FindTryMatch(float firstDelay) =>
        findTryMatch.Start(this, () => Socket.FindTryMatch(selectedHeroId, selectedSkinId), firstDelay: firstDelay);

    private void FindTryMatchComplete(Models.MatchMake matchMake, string error)
    {
        if (!findTryMatch.Stop())
            return;
        if (error == "" && matchMake.status == "finding")
            FindTryMatch(firstDelay: Data.Instance.socketRequestInterval);
        else if (error == "" && matchMake.IsFound)
            TryBattle.Enter(matchMake, selectedHeroId, selectedSkinId, PreviousSceneState.Menu);
        else
            SplashScreen.Instance.Hide();
    }

    /// <summary>After a try battle begun here, this page is shown again, with the list and the lobby behind it.</summary>
    private void SetComeFromTry()
    {
        if (!SaveManager.Load<bool>("ComeFromTry"))
            return;

        // The lobby reads the mark too, while it sets itself up.
        After(0.1f, () => SaveManager.Save("ComeFromTry", false));
        var pages = PageManager.Instance;
        var list = (CharacterSelectPageController)pages.GetPageByName(CharacterSelectPageController.PageName)!;
        OnSelectCharacter = list.SelectMenuHero;
        comeFromTryState = Data.Instance.STrophyRoad.HasData
            && SaveManager.Load<GoInTryFromData>("CallTryFrom") == GoInTryFromData.FromCharacterSelect;
        if (!comeFromTryState)
            return;

        var (heroId, skinId) = (SaveManager.Load<int>("ComeFromTryHeroId"), SaveManager.Load<int>("ComeFromTrySkinId"));
        ((UIManager)pages.GetPageByName(nameof(UIManager))!).PushUIMangerInPageStack();
        pages.pageStack.Push(list);
        pages.ShowPageByName(pageName, data: new CharacterDetailPageData(heroId, skinId, false));
    }
}
