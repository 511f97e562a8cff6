/*
 * Requests the overall and the weekly leaderboard and builds their models from the answers. Rows
 * of the top players go through Readable, which leaves out the ones that fail, and share
 * ReadBoardRow; the weekly reader adds wins, losses and draws to its result. The player's own
 * place is read apart from the rows, from the top level of the answer.
 */
namespace Roriv.Game.Messages;

// The leaderboards of players. A broken row costs only itself.
public sealed partial class SocketIOController
{
    public Action<LeaderBoardDataModel>? GetLeaderBoardComplete;
    public Action<WeeklyLeaderBoardDataModel>? GetWeeklyLeaderBoardComplete;

    public bool GetLeaderBoard() => Send("GetLeaderBoard");

    public bool GetWeeklyLeaderBoard() => Send("GetWeeklyLeaderBoard");

    private void ListenToLeaderboards()
    {
        // The reward bands use Select and not Readable, so an exception in one band stops the
        // whole answer, unlike one in a row.
        On("GetLeaderBoardComplete", () => GetLeaderBoardComplete, (done, json) => done(new()
        {
            PlayerRank = json["PlayerRank"].Number,
            PlayerScore = json["Score"].Number,
            MyPlayerMetaData = json["MetaData"].GetPlayerMetaData(),
            TopNodes = [.. json.OptionalItems("TopNodes").Readable(ReadBoardRow<LeaderBoardItemModel>)],
            PrevTopPlayers = [.. json.OptionalItems("PrevTopPlayers").Readable(ReadBoardRow<LeaderBoardItemModel>)],
            LeaderBoardRewards = [.. json.OptionalItems("ResetRewards").Select(RewardFormats.Prizes<LeaderBoardRewards>)],
        }));
        On("GetWeeklyLeaderBoardComplete", () => GetWeeklyLeaderBoardComplete, (done, json) => done(new()
        {
            MyPlayer = ReadOwnWeeklyRow(json),
            EndDate = json["ExpireTime"].SecondsFromNow(),
            TopNodes = [.. json.OptionalItems("TopNodes").Readable(ReadWeeklyRow)],
            PrevTopPlayers = [.. json.OptionalItems("PrevTopPlayers").Readable(ReadBoardRow<LeaderBoardItemModel>)],
            ResetWeeklyLeaderBoardRewards =
                [.. json.OptionalItems("ResetRewards").Select(RewardFormats.Prizes<ResetWeeklyLeaderBoardRewards>)],
        }));
    }

    /// <summary>
    /// The new() constraint lets one reader fill both row types, and ReadWeeklyRow can go on
    /// filling the object it gets back.
    /// </summary>
    private static T ReadBoardRow<T>(Json json)
        where T : LeaderBoardNodeData, new() =>
        new() { PlayerMetaData = json["MetaData"].GetPlayerMetaData(), PlayerId = json["Id"].Text, Score = json["Score"].Int };

    private static WeeklyLeaderBoardItemModel ReadWeeklyRow(Json json)
    {
        var row = ReadBoardRow<WeeklyLeaderBoardItemModel>(json);
        row.Win = json["Win"].Int;
        row.Lose = json["Lose"].Int;
        row.Draw = json["Draw"].Int;
        return row;
    }

    /// <summary>
    /// The id comes from Me and not from the answer. The fields taken from the answer have
    /// fallbacks, so a player without a place gets a row of zeros with empty metadata instead of an
    /// exception.
    /// </summary>
    private static WeeklyLeaderBoardItemModel ReadOwnWeeklyRow(Json json) => new()
    {
        PlayerId = Me.id,
        isMe = true,
        PlayerMetaData = json.Find("MetaData")?.GetPlayerMetaData() ?? new(),
        Score = json.Find("Score")?.Int ?? 0,
        Win = json.Find("Win")?.Int ?? 0,
        Lose = json.Find("Lose")?.Int ?? 0,
        Draw = json.Find("Draw")?.Int ?? 0,
        rank = json.Find("PlayerRank")?.Int ?? 0,
    };
}
