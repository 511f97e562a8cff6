namespace Roriv.Game.Logs;

/// <summary>A tab of the log, which asks for its list behind the busy overlay until it has it.</summary>
public abstract class LogPanel<TEntry>(string emptyIcon, string emptyKey) : EntryList(emptyIcon, emptyKey)
{
    private readonly RepeatedRequest request = new();
    private bool isReceived;

    protected static SocketIOController Socket => SocketIOController.Instance;

    public void ShowPage()
    {
        Node.SetActive(true);
        if (isReceived)
            return;
        LoaderManager.Instance.Show(Node);
        request.Start(this, Ask);
    }

    /// <summary>The next showing fetches the list again.</summary>
    public void Forget() => isReceived = false;

    protected abstract void Ask();

    /// <summary>From the top down.</summary>
    protected abstract IEnumerable<IElement> FramesOf(List<TEntry> entries);

    protected void OnAnswer(List<TEntry> entries)
    {
        if (!request.Stop())
            return;
        isReceived = true;
        LoaderManager.Instance.Hide();
        Show(FramesOf(entries));
    }

    /// <summary>The overlay is one for both tabs, so a late answer must not take it from the other.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        request.Stop();
    }
}

/// <summary>The battles, newest first.</summary>
public sealed class BattleLogManager() : LogPanel<BattleLogModel>("log", "NoBattles")
{
    protected override void OnCreated() => this.Listen(Socket, socket => ref socket.GetBattleLogsComplete, OnAnswer);

    protected override void Ask() => Socket.GetBattleLogs();

    protected override IEnumerable<IElement> FramesOf(List<BattleLogModel> entries) =>
        entries.OrderByDescending(battle => battle.StartDate).Select(BaseBattleLogFrame.Of).OfType<IElement>();
}

/// <summary>The rewards, newest first.</summary>
public sealed class RewardsLogManager() : LogPanel<RewardsLogModel>("chest-big", "NoRewards")
{
    protected override void OnCreated() => this.Listen(Socket, socket => ref socket.GetRewardLogsComplete, OnAnswer);

    protected override void Ask() => Socket.GetRewardLogs();

    protected override IEnumerable<IElement> FramesOf(List<RewardsLogModel> entries) =>
        entries.AsEnumerable().Reverse().Select(FrameRewardLog.Of).OfType<IElement>();
}
