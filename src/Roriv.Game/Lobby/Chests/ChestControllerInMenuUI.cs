using Roriv.Game.Rewards;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.Chests;

/// <summary>The lobby's row of chests won in battle. Each chest keeps its slot between visits.</summary>
public sealed class ChestControllerInMenuUI : Component
{
    public const string tutorial_BattleReward = "BattleReward";
    private const int Slots = 4;

    public readonly List<ChestInMenuUI> chests = [];

    private readonly RepeatedRequest fetch = new();

    public ChestControllerInMenuUI() => chests.AddRange(Enumerable.Range(0, Slots).Select(i => new ChestInMenuUI(this, i)));

    internal static List<TimeBasedChestInMenu> Store => Data.Instance.SBattleRewards.battleRewards;

    internal static bool IsAnyChestOpening => Store.Exists(chest => chest.opening && chest.remaining > Clock.Now);

    private static SocketIOController Socket => SocketIOController.Instance;

    public void Init()
    {
        this.Listen(Socket, socket => ref socket.GetBattleRewardsComplete, GetBattleRewardsComplete);
        this.Listen(Socket, socket => ref socket.OpenBattleRewardsChestComplete, OnOpenBattleRewardsComplete);
        this.Listen(Socket, socket => ref socket.PutInQueueBattleRewardChestComplete, OnPutInQueueBattleRewardChestComplete);
        GetBattleRewardsData();
    }

    public void GetBattleRewardsData() => fetch.Start(this, () => Socket.GetBattleRewards());

    /// <summary>The claim of a chest, not yet started. Its contents count even if a battle has begun by then.</summary>
    internal AccountChange ClaimOf(string id, bool useGem)
    {
        var change = new AccountChange(this, "ClaimBattleRewardsChest", () => Socket.ClaimBattleRewardsChest(id, useGem));
        return change.On(socket => ref socket.ClaimBattleRewardsChestComplete, (rewards, gold, gem, chestId) =>
        {
            if (rewards is not null && chestId == id)
                change.Take(() => ClaimBattleRewardChest(rewards, gold, gem, id));
        });
    }

    protected override Node Build() => Row(gap: 18, chests).Unmirrored();

    private static TimeBasedChestInMenu? Stored(string id) => Store.Find(chest => chest.id == id);

    private void GetBattleRewardsComplete(List<TimeBasedChestInMenu> answer)
    {
        fetch.Stop();
        (Data.Instance.SBattleRewards.battleRewards, Data.Instance.SBattleRewards.receiveData) = (answer, true);
        SetBattleChestData();
    }

    private void SetBattleChestData()
    {
        var placed = new TimeBasedChestInMenu?[Slots];
        foreach (var saved in SavedChests.Load().Where(saved => saved.index is >= 0 and < Slots))
            placed[saved.index] = Stored(saved.chestId) ?? placed[saved.index];
        for (var i = 0; i < Slots; i++)
            placed[i] ??= Store.Find(chest => !placed.Contains(chest));

        for (var i = 0; i < Slots; i++)
        {
            if (placed[i] is { } chest)
                chests[i].Init(chest, OnFinishTimerCallBack);
        }

        SavedChests.KeepOnly(Store);
    }

    private void OnFinishTimerCallBack()
    {
        GetBattleRewardsData();
        TutorialManager.Instance.ShowTutorial();
    }

    private void OnOpenBattleRewardsComplete(string id, int seconds)
    {
        if (Stored(id) is { } chest)
            (chest.opening, chest.remaining, chest.remaningSeconds) = (true, Clock.Now.AddSeconds(seconds), seconds);
        GetBattleRewardsData();
    }

    private void OnPutInQueueBattleRewardChestComplete(string id)
    {
        Stored(id)?.isInQueue = true;
        GetBattleRewardsData();
    }

    /// <summary>The contents are shown over any page of the lobby.</summary>
    private void ClaimBattleRewardChest(List<BaseRewardModel> rewards, int? gold, int? gem, string id)
    {
        Store.RemoveAll(chest => chest.id == id);
        Data.Instance.SPlayerProfile.player.SetBalances(gold, gem);
        EventManager.Instance.SendGlobalEvent("RemoveBattleRewardsChest", id);
        if (!Exists)
        {
            RewardManager.ApplyUnseen(rewards);
            return;
        }

        RewardManager.Instance.ShowReward(rewards, new BaseClaimModel { placeType = Place.BattleReward });
        TutorialManager.Instance.Achieve(tutorial_BattleReward);
        GetBattleRewardsData();
    }
}
