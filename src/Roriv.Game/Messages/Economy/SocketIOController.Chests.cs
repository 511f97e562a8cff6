/*
 * Lists the chests won in battle and starts, queues and claims them, each by its id. The request
 * methods send, and ListenToChests turns the answers into calls on the callback fields. Opening
 * and queueing pass on successes alone, whereas a claim also reports refusals and unreadable
 * answers through its usual callback.
 */
namespace Roriv.Game.Messages;

public delegate void ChestOpeningAnswer(string chestId, int seconds);

/// <summary>A claimed chest. A failure has no rewards and no totals, and its reason stands in place of the id.</summary>
public delegate void ChestClaimAnswer(List<BaseRewardModel>? rewards, int? gold, int? gem, string chestId);

// The chests that are won in battles and open after a wait.
public sealed partial class SocketIOController
{
    public Action<List<TimeBasedChestInMenu>>? GetBattleRewardsComplete;
    public ChestOpeningAnswer? OpenBattleRewardsChestComplete;
    public Action<string>? PutInQueueBattleRewardChestComplete;
    public ChestClaimAnswer? ClaimBattleRewardsChestComplete;

    public bool GetBattleRewards() => Send("GetBattleRewards");

    public bool OpenBattleRewardsChest(string chestId) => Send("OpenBattleRewardsChest", new() { ["ChestId"] = chestId });

    public bool PutInQueueBattleRewardChest(string chestId) =>
        Send("PutInQueueBattleRewardChest", new() { ["ChestId"] = chestId });

    public bool ClaimBattleRewardsChest(string chestId, bool useGem) =>
        Send("ClaimBattleRewardsChest", new() { ["ChestId"] = chestId, ["UseGem"] = useGem });

    /// <summary>
    /// A server value of 60 seconds reaches the listener as 61. ReadChest adds no such second, so a
    /// listed chest and a just opened one differ by one.
    /// </summary>
    private void ListenToChests()
    {
        On("GetBattleRewardsComplete", () => GetBattleRewardsComplete,
            (done, json) => done([.. json["ChestSlots"].Items.Select(ReadChest)]));

        // The extra second keeps our countdown from ending before the server's.
        OnSuccess("OpenBattleRewardsChestComplete", () => OpenBattleRewardsChestComplete,
            (done, json) => done(json["ChestId"].Text, json["Remaining"].IntOrText + 1));
        OnSuccess("PutInQueueBattleRewardChestComplete", () => PutInQueueBattleRewardChestComplete,
            (done, json) => done(json["ChestId"].Text));
        OnSuccess("ClaimBattleRewardsChestComplete", () => ClaimBattleRewardsChestComplete,
            (done, json) => done(json["Items"].Items.Rewards(), json["Gold"].Number, json["Gem"].Number, json["ChestId"].Text),
            refused: ReportFailedClaim,
            failed: failure => ReportFailedClaim(failure.Message));

        // Both failure paths end here, with null rewards as the mark of failure. Listeners must
        // test for that before they treat the last argument as a chest id. The field is read at
        // the time of the call and may have no listeners.
        void ReportFailedClaim(string reason) => ClaimBattleRewardsChestComplete?.Invoke(null, null, null, reason);
    }

    /// <summary>
    /// The end time counts from when the answer was received, not from when it is read: 90 seconds
    /// received at 12:00:00 give 12:01:30. A chest without IsInQueue counts as not queued.
    /// </summary>
    private static TimeBasedChestInMenu ReadChest(Json json) => new()
    {
        remaningSeconds = json["Remaining"].IntOrText,
        remaining = json.ReceivedAt.AddSeconds(json["Remaining"].IntOrText),
        isInQueue = json.Find("IsInQueue")?.IsTrue ?? false,
        id = json["Id"].Text,
        chestType = (ChestType)json["ChestType"].IntOrText,
        opening = json["Opening"].IsTrue,
    };
}
