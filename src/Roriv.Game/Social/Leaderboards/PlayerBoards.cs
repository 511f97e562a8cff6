using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Social.Leaderboards;

/// <summary>The players by their trophies, for one season of the trophy road.</summary>
public sealed class TrophyLeaderBoardManager : Board
{
    protected override DateTime EndDate => Road.CurrentSeasonEndDate;

    protected override Phrase WinnersTitle => Strings.Entry("LeaderBoard", "LastSeason");

    protected override Phrase Description =>
        VisualDataMenu.Instance.TrophyRoadData.WithCap(Strings.Entry("TrophyRoad", "TrophyRoadInfoBoxMessage"));

    private static TrophyRoadDataModel Road => Data.Instance.STrophyRoad.TrophyRoadData;

    private static LeaderBoardItemModel Own =>
        new() { PlayerId = Me.id, rank = Store.LeaderBoard.PlayerRank, Score = Road.Trophy, isMe = true };

    protected override void OnCreated() => this.Listen(Socket, socket => ref socket.GetLeaderBoardComplete,
        (LeaderBoardDataModel board) => TakeAnswer(() => Store.LeaderBoard = board));

    protected override void Ask() => Socket.GetLeaderBoard();

    protected override IEnumerable<BoardRow> Rows() => Store.LeaderBoard.TopNodes.Select((entry, i) => RowOf(new()
    {
        PlayerId = entry.PlayerId,
        PlayerMetaData = entry.PlayerMetaData,
        Score = entry.Score,
        rank = i + 1,
        isMe = i + 1 == Store.LeaderBoard.PlayerRank,
    }));

    protected override BoardRow? FixedRow() => Own.rank > leaderboardItemCount ? RowOf(Own) : null;

    protected override IEnumerable<Winner> Winners() => Store.LeaderBoard.PrevTopPlayers.Select(Winner.Of);

    protected override void RefreshListedOwnRow() => (ListedOwnRow as LeaderBoardItem)?.Init(Own);

    private static LeaderBoardItem RowOf(LeaderBoardItemModel model) => new LeaderBoardItem().Set(row => row.Init(model));
}

/// <summary>The players by the points of this week's battles.</summary>
public sealed class WeeklyLeaderBoardManager : Board
{
    protected override DateTime EndDate => Store.WeeklyLeaderBoard.EndDate;

    protected override bool IsSeasonal => false;

    protected override Phrase WinnersTitle => Strings.Entry("LeaderBoard", "LastWeek");

    protected override Phrase Description => Strings.Entry("LeaderBoard", "WeeklyInfo");

    private static WeeklyLeaderBoardItemModel Own => Store.WeeklyLeaderBoard.MyPlayer;

    /// <summary>The model of the stored board's entry at an index.</summary>
    public static WeeklyLeaderBoardItemModel ModelAt(int index)
    {
        var entry = Store.WeeklyLeaderBoard.TopNodes[index];
        return new()
        {
            PlayerId = entry.PlayerId,
            PlayerMetaData = entry.PlayerMetaData,
            Score = entry.Score,
            Win = entry.Win,
            Lose = entry.Lose,
            Draw = entry.Draw,
            rank = index + 1,
            isMe = index + 1 == Own.rank,
        };
    }

    protected override void OnCreated() => this.Listen(Socket, socket => ref socket.GetWeeklyLeaderBoardComplete,
        (WeeklyLeaderBoardDataModel board) => TakeAnswer(() => Store.WeeklyLeaderBoard = board));

    protected override void Ask() => Socket.GetWeeklyLeaderBoard();

    protected override IEnumerable<BoardRow> Rows() => Store.WeeklyLeaderBoard.TopNodes.Select((_, i) => RowOf(ModelAt(i)));

    protected override BoardRow? FixedRow() => Own.rank > leaderboardItemCount ? RowOf(Own) : null;

    protected override IEnumerable<Winner> Winners() => Store.WeeklyLeaderBoard.PrevTopPlayers.Select(Winner.Of);

    private static WeeklyLeaderBoardItem RowOf(WeeklyLeaderBoardItemModel model) =>
        new WeeklyLeaderBoardItem().Set(row => row.Init(model));
}
