using Roriv.Game.Progression.Quests;

namespace Roriv.Game.Progression.Pass;

// Not built yet: the page with its two panels, claims, purchases and tier skips.
/// <summary>The page "BattlePass", which keeps the pass and the quests.</summary>
public sealed class BattlePassManager : UnbuiltPage
{
    public readonly CurrentBattlePassManager currentBattlePassManager = new();
    public readonly QuestManager questManager = new();
    private readonly RepeatedRequest passRequest = new();
    private readonly RepeatedRequest pastPassesRequest = new();

    /// <summary>None outside the lobby.</summary>
    public static BattlePassManager? Existing => PageManager.Existing?.GetPageByName("BattlePass") as BattlePassManager;

    private static SBattlePass Store => Data.Instance.SBattlePass;

    public override void SetPageEvents()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetBattlePassComplete, GetBattlePassComplete);
        this.Listen(connection, socket => ref socket.GetPastBattlePassesComplete, OnGetPastBattlePassesComplete);
    }

    public override void SetPageProperty()
    {
        GetBattlePassData();
        Store.IsPastBattlePassRecieved = false;
        pastPassesRequest.Start(this, () => SocketIOController.Instance.GetPastBattlePasses());
    }

    /// <summary>The long road of tiers is asked for only when there is none, or its season is over.</summary>
    public void GetBattlePassData() => passRequest.Start(this, () =>
        SocketIOController.Instance.GetBattlePass(!Store.receiveData || Store.BattlePass.EndTime <= Clock.Now));

    public void ReloadBattlePass()
    {
        Store.receiveData = false;
        GetBattlePassData();
    }

    public void ShowQuestPanelByTarget(string name, QuestPanelTarget target, bool saveLast) =>
        PageManager.Instance.ShowPageByName(pageName, saveLast, "Quest");

    private void GetBattlePassComplete(BattlePass answer, QuestModel quests)
    {
        passRequest.Stop();
        var pass = Store.BattlePass;
        (pass.Current, pass.Previous, pass.HasProgress) = (answer.Current, answer.Previous, answer.HasProgress);
        (pass.EndTime, pass.DeluxeToken, pass.DailyQuests) = (answer.EndTime, answer.DeluxeToken, answer.DailyQuests);
        (pass.PassTokenFiller, pass.TotalPassTokenDoubler) = (answer.PassTokenFiller, answer.TotalPassTokenDoubler);
        if (answer.HasRoad)
            (pass.CurrentBattlePass, pass.PreviousBattlePass, pass.HasRoad) =
                (answer.CurrentBattlePass, answer.PreviousBattlePass, true);

        Data.Instance.SQuest.Quest = quests;
        Store.receiveData = true;
    }

    private void OnGetPastBattlePassesComplete(List<BattlePassDisplayInfo> seasons)
    {
        pastPassesRequest.Stop();
        (Store.PastBattlePasses, Store.IsPastBattlePassRecieved) = (seasons, true);
    }
}
