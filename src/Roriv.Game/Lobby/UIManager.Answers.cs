namespace Roriv.Game.Lobby;

// What the lobby asks the server for, and what each answer refreshes.
public sealed partial class UIManager
{
    private const float SignalPeriod = 5;

    /// <summary>The page that asked for an answer stores it; this is its time to do so.</summary>
    private const float StoringDelay = 0.05f;

    private readonly RepeatedRequest playerDataRequest = new();
    private readonly RepeatedRequest wheelRequest = new();

    /// <summary>Progress is replayed only in the player's sight, so what came meanwhile is made up for later.</summary>
    private bool missedAnAnswer;

    /// <summary>False while the lobby's own request for the player data is unanswered.</summary>
    public bool receivePlayerData => !playerDataRequest.IsPending;

    private void ListenToAnswers()
    {
        this.Listen(Connection, socket => ref socket.GetTrophyRoadComplete, (TrophyRoadAnswer)((_, _, _) => RefreshTrophyRoad()));
        this.Listen(Connection, socket => ref socket.GetBattlePassComplete, OnBattlePass);
        this.Listen(Connection, socket => ref socket.ChangeHeroComplete, (HeroChoiceAnswer)ChangeHeroComplete);
        this.Listen(Connection, socket => ref socket.GetPlayerDataComplete, OnPlayerData);
        this.Listen(Connection, socket => ref socket.GetShopComplete, (Models.Shop _) => After(StoringDelay, RefreshShop));
        this.Listen(Connection, socket => ref socket.GetPiggyBankComplete, OnPiggyBank);
        this.Listen(Connection, socket => ref socket.GetFortuneWheelComplete, OnFortuneWheel);
    }

    private void AskForData()
    {
        playerDataRequest.Start(this, () => Connection.GetPlayerData());
        wheelRequest.Start(this, () => Connection.GetFortuneWheel());
        AskForFriends();
        Repeat(() => Connection.CheckSignal(), firstDelay: 0, SignalPeriod);
    }

    private void RefreshTrophyRoad() => WhenStored(Stores.STrophyRoad, () =>
    {
        heroPanel.Refresh();
        After(0.1f, trophyButtonUI.SetTrophyButtonData);
    });

    private void RefreshBattlePass(QuestModel? quests)
    {
        questButtonUI.CheckQuestButtonAnimator(quests);
        WhenStored(Stores.SBattlePass, () =>
        {
            heroPanel.SetHeroQuest();
            battleButtonUI.SetBattleButtonData();
            questButtonUI.SetNotification();
            battlePassButtonUI.SetBattlePassButtonData();
            CheckTeamUpState();
        });
    }

    private void WhenStored(AnswerStore store, Action refresh)
    {
        if (!IsInFront)
        {
            missedAnAnswer = true;
            return;
        }

        After(StoringDelay, () =>
        {
            if (store.receiveData)
                refresh();
        });
    }

    private void RefreshShop()
    {
        if (!Stores.SShop.receiveData)
            return;

        shopButtonUI.SetNotificationState();
        CheckOffers();
    }

    private void OnBattlePass(BattlePass pass, QuestModel quests) => RefreshBattlePass(quests);

    private void OnPlayerData(PlayerDataModel model)
    {
        playerDataRequest.Stop();
        (Stores.SPlayerData.PlayerData, Stores.SPlayerData.receiveData) = (model, true);
        modeButtonUI.SetModeButtonData();
        inboxButtonUI.ReloadInboxNotifications(this);
        RefreshFeatureButtons();
        tournamentButtonUI.SetTournamentButtonData();
        TeamUpUIMenu.SetTeamUpUI(Stores.SFriends.FriendsList.Friends, changeOnline: true);
        EventManager.Instance.SendGlobalEvent("ModeTimerFinished");
    }

    private void OnFortuneWheel(FortuneWheelDataType wheel)
    {
        wheelRequest.Stop();
        (Stores.SFortuneWheel.fortuneWheelDataType, Stores.SFortuneWheel.receiveData) = (wheel, true);
        EventManager.Instance.SendGlobalEvent("ResetTabsNotification");
    }

    private void OnPiggyBank(PiggyBankDataModel bank)
    {
        piggyBankButtonUI.GetPiggyBankComplete(bank);
        After(0.1f, piggyBankButtonUI.CollectPiggyReward);
    }

    private void ChangeHeroComplete(int heroId, int skinId)
    {
        heroPanel.Refresh();
        if (Party.Exists && Party.Me is { } me && OwnedHeroes.Find(heroId) is { } hero)
            (me.HeroId, me.SkinId, me.HeroLevel) = (heroId, skinId, hero.level);
    }
}
