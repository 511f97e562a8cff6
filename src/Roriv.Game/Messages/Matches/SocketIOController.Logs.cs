/*
 * Asks for the histories of battles and rewards and turns the answers into models. ListenToLogs
 * ties each answer to its callback field, and the readers below build the entries. Each list is
 * built in full before its callback runs, so one malformed entry keeps the whole list from it.
 */
namespace Roriv.Game.Messages;

// The history of battles and of rewards.
public sealed partial class SocketIOController
{
    public Action<List<BattleLogModel>>? GetBattleLogsComplete;
    public Action<List<RewardsLogModel>>? GetRewardLogsComplete;

    public bool GetBattleLogs() => Send("GetBattleLogs");

    public bool GetRewardLogs() => Send("GetRewardLogs");

    private void ListenToLogs()
    {
        // An absent or null "Battles" gives an empty list.
        On("GetBattleLogsComplete", () => GetBattleLogsComplete,
            (done, json) => done([.. json.OptionalItems("Battles").Select(ReadBattleLog)]));
        On("GetRewardLogsComplete", () => GetRewardLogsComplete,
            (done, json) => done([.. json.OptionalItems("Result").Select(ReadRewardLog).OfType<RewardsLogModel>()]));
    }

    /// <summary>
    /// Both dates are sent as seconds before the answer arrived: 90 means a minute and a half
    /// before ReceivedAt.
    /// </summary>
    private static BattleLogModel ReadBattleLog(Json json) => new()
    {
        StartDate = json["StartDate"].SecondsAgo(),
        EndDate = json["EndDate"].SecondsAgo(),
        Mode = (GameMode)json["Mode"].Int,
        Teams =
        [
            .. json["Teams"].Members.Select(team =>
                new TeamModel { teamId = team.IntKey, players = [.. team.Items.Select(ReadFighter)] }),
        ],
    };

    /// <summary>
    /// "MVP" must be a literal true or false, while "Disconnected" may also be null, which counts
    /// as false; leaving out either key fails.
    /// </summary>
    private static PlayerInBattleModel ReadFighter(Json json) => new()
    {
        PlayerMetaData = json["MetaData"].GetPlayerMetaData(),
        PlayerId = json["PlayerId"].Text,
        Place = json["Place"].Int,
        Trophy = json["Trophy"].Number,
        HeroId = json["HeroId"].Int,
        MVP = json["MVP"].Bool,
        GamePoint = json["GamePoint"].Int,
        Disconnected = json["Disconnected"].IsTrue,
        TournamentId = json.Find("TournamentId")?.Text ?? "",
    };

    /// <summary>
    /// Null for a reward of unknown kind, which the caller's OfType then drops.
    /// </summary>
    private static RewardsLogModel? ReadRewardLog(Json json)
    {
        // These are read before the reward is looked at, so a malformed place, time or price fails
        // even for an entry that would be dropped. "1-02:00:00" is 26 hours ago.
        var entry = new RewardsLogModel
        {
            Place = (Place)json["Place"].Int,
            Time = json["Time"].Ago(),
            Price = json["Price"].GetDynamicPrice(),
        };
        if (json["Reward"].GetRewardModel() is not { } reward)
            return null;

        entry.Reward = reward;
        return entry;
    }
}
