using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Trophies;

namespace Roriv.Game.Progression.Pass;

// Keeps the pass, the quests and the past seasons' stories up to date.
public sealed partial class BattlePassManager
{
    private readonly RepeatedRequest passRequest = new();
    private readonly RepeatedRequest pastPassesRequest = new();

    /// <summary>The quests were just unlocked, and are shown as soon as they have come.</summary>
    private bool unLockQuestState;

    public override void SetPageEvents()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetBattlePassComplete, GetBattlePassComplete);
        this.Listen(connection, socket => ref socket.GetPastBattlePassesComplete, OnGetPastBattlePassesComplete);
        this.Listen(connection, socket => ref socket.PurchaseBattlePassComplete, (PassPurchaseAnswer)PurchaseBattlePassComplete);
        this.Listen(connection, socket => ref socket.UpgradeBattlePassComplete, (PassPurchaseAnswer)PurchaseBattlePassComplete);

        // An answer that was read only after a sleep counts its times from then, and would hide that the season is over.
        this.Listen(connection, socket => ref socket.Reconnected, GetBattlePassData);

        // The lobby stores this answer, and may hear it second.
        this.Listen(connection, socket => ref socket.GetPlayerDataComplete, (PlayerDataModel _) => CallLater(InitQuestsData, 0));
        this.Listen("UnLockQuest", UnlockQuest);
        this.ListenToTabs(SetPageState);
        this.Listen("OpenNewHero", InitQuestsData);
        this.Listen("OpenNewMode", InitQuestsData);
    }

    public override void SetPageProperty()
    {
        GetBattlePassData();
        GetPastBattlePassesData();
        Repeat(WatchForNewDay, firstDelay: 1, period: 1);
    }

    /// <summary>The long road of tiers is asked for only when there is none, or its season is over.</summary>
    public void GetBattlePassData() => passRequest.Start(this, () =>
        SocketIOController.Instance.GetBattlePass(!Store.receiveData || Store.BattlePass.EndTime <= Clock.Now));

    public void ReloadBattlePass()
    {
        Store.receiveData = false;
        GetBattlePassData();
    }

    private void GetPastBattlePassesData() =>
        pastPassesRequest.Start(this, () => SocketIOController.Instance.GetPastBattlePasses());

    /// <summary>Quests and seasons change with the day, and the panel's countdowns run only while it is open.</summary>
    private void WatchForNewDay()
    {
        var endOfDay = Store.BattlePass.DailyQuests.TimeSpan;
        if (!passRequest.IsPending && endOfDay != default && endOfDay < Clock.Now)
            questManager.SetFinishTimer();
    }

    private void InitQuestsData()
    {
        questManager.Init();
        SetTabState();
    }

    private void UnlockQuest()
    {
        unLockQuestState = true;
        ReloadBattlePass();
    }

    private void GetBattlePassComplete(BattlePass answer, QuestModel quests)
    {
        var wasAsked = passRequest.Stop();
        var pass = Store.BattlePass;

        // The stored progress can't tell: a purchase or a skip may have brought the new season's already.
        var isNewSeason = pass.HasRoad && answer.HasProgress && answer.Current.Id != pass.CurrentBattlePass.Id;
        (pass.Current, pass.Previous, pass.HasProgress) = (answer.Current, answer.Previous, answer.HasProgress);
        (pass.EndTime, pass.DeluxeToken, pass.DailyQuests) = (answer.EndTime, answer.DeluxeToken, answer.DailyQuests);
        (pass.PassTokenFiller, pass.TotalPassTokenDoubler) = (answer.PassTokenFiller, answer.TotalPassTokenDoubler);

        // A slow server sends the road with every repetition, and each copy would have the items made anew.
        if (answer.HasRoad && (wasAsked || isNewSeason || !pass.HasRoad))
            (pass.CurrentBattlePass, pass.PreviousBattlePass, pass.HasRoad) =
                (answer.CurrentBattlePass, answer.PreviousBattlePass, true);
        Data.Instance.SQuest.Quest = quests;

        // The server's season can end before this client expects it to, and then the road hasn't been asked for.
        var lacksRoad = isNewSeason && !answer.HasRoad && Store.receiveData;
        Store.receiveData = true;
        if (lacksRoad)
            ReloadBattlePass();
        else if (isNewSeason)
            GetPastBattlePassesData();
        currentBattlePassManager.SetBattlePass();
        InitQuestsData();
        EventManager.Instance.SendGlobalEvent(RewardSources.Changed);
        if (unLockQuestState && PageManager.Instance.GetActivePage() is (TrophyRoadManager or UIManager))
            ComeToFront(QuestPanel);
        unLockQuestState = false;
    }

    private void OnGetPastBattlePassesComplete(List<BattlePassDisplayInfo> seasons)
    {
        if (!pastPassesRequest.Stop())
            return;
        (Store.PastBattlePasses, Store.IsPastBattlePassRecieved) = (seasons, true);
        currentBattlePassManager.SetBattlePass();
        stroyArchivePage?.Refresh();
    }
}
