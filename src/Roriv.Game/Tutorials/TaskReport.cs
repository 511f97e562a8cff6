namespace Roriv.Game.Tutorials;

/// <summary>The player's totals after a tutorial was reported, and what it paid.</summary>
public sealed record TaskAnswer(int Gold, int Gem, List<BaseRewardModel> Rewards, BundleInboxModel Bundle);

/// <summary>Tells the server that a tutorial is done, until it answers.</summary>
public static class TaskReport
{
    /// <param name="answered">Runs once, also when the asker is gone by then.</param>
    public static void Send(Component asker, string name, Action<TaskAnswer>? answered = null) =>
        Send(asker, name, answered, holdBack: 0);

    private static void Send(Component asker, string name, Action<TaskAnswer>? answered, float holdBack)
    {
        var change = new AccountChange(asker, "DoneTutorialTask", () => SocketIOController.Instance.DoneTutorialTask(name))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            HoldBack = holdBack,
            WhenBusy = WhenBusy.Queue,

            // The gift and the second battle have no way on but the answer, so one that can't be read is asked for again.
            Failed = () => Send(asker, name, answered, Data.Instance.socketRequestInterval),
        };
        change.On(socket => ref socket.DoneTutorialTaskComplete, (gold, gem, rewards, bundle, taskName) =>
        {
            // An answer that names no task could be anybody's.
            if ((taskName ?? name) == name)
                change.Take(() => answered?.Invoke(new(gold, gem, rewards, bundle)));
        }).Start();
    }
}
