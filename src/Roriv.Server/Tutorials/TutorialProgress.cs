namespace Roriv.Server.Tutorials;

/// <summary>What a player has still to be taught. Only a newcomer's sign-up gives him anything.</summary>
public sealed class TutorialProgress
{
    /// <summary>The orders of the tasks outside the chain: offered by the client itself, or shown only by name.</summary>
    private const int Aside = -1, ByName = -2;

    public HashSet<TutorialTask> Pending { get; init; } = [];

    /// <summary>The closing gift's bundle in his inbox, once it has been posted.</summary>
    public string? GiftId { get; set; }

    public bool WasPaidForFollowing { get; set; }

    public void Begin() => Pending.UnionWith(Enum.GetValues<TutorialTask>());

    public bool IsPending(TutorialTask task) => Pending.Contains(task);

    /// <returns>False when it was not pending.</returns>
    public bool Finish(TutorialTask task) => Pending.Remove(task);

    public void FinishAllBefore(TutorialTask task) => Pending.RemoveWhere(other => other < task);

    internal void FinishIntroductionOf(GameMode mode) => Pending.RemoveWhere(task => $"{task}" == $"Mode_{(int)mode}");

    /// <summary>The client walks the keys in their order, and counts an empty list as all done.</summary>
    internal object ToWire() => Enum.GetValues<TutorialTask>().Where(_ => Pending.Count > 0)
        .ToDictionary(task => $"{task}", task => new { Done = !IsPending(task), Order = OrderOf(task) });

    private static int OrderOf(TutorialTask task) =>
        task <= TutorialTask.InviteFriend ? (int)task : task <= TutorialTask.Instagram ? Aside : ByName;
}
