using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Social.Leaderboards;

/// <summary>The clans by their members' trophies. The player's clan stays in sight until the list has reached it.</summary>
public sealed class ClanLeaderBoardManager : Board
{
    protected override DateTime EndDate => Store.ClanLeaderBoard.EndDate;

    protected override Phrase WinnersTitle => Strings.Entry("LeaderBoard", "LastSeason");

    protected override Phrase Description => Strings.Entry("Clan", "ClanLeaderboardInfoBoxMessage");

    private static int OwnRank => Store.ClanLeaderBoard.PlayerClanRank;

    /// <summary>From the clan's record; none without one, or while the clan is unplaced.</summary>
    private static ClanLeaderBoardItemModel? Own => Data.Instance.SClan.clan is { } clan && OwnRank > 0
        ? new() { ClanId = clan.ID, Score = clan.ClanTotalScore, Info = clan.Info, rank = OwnRank, isMe = true }
        : null;

    protected override void OnCreated() => this.Listen(Socket, socket => ref socket.GetClansLeaderboardComplete,
        (ClanLeaderBoardDataModel board, string _) => TakeAnswer(() => Store.ClanLeaderBoard = board));

    protected override void OnLateFrame()
    {
        if (ListedOwnRow is { } listed)
            myLeaderBoardItem.SetActive(listed.Node.WorldRect.Center.Y <= myLeaderBoardItem.WorldRect.Center.Y);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Exists)
            ScrollToTop();
    }

    protected override void Ask() => Socket.GetClanLeaderBoard();

    protected override Node EmptyNote() => Kit.EmptyNote("clan", "NoClanRanking");

    protected override IEnumerable<BoardRow> Rows() => Store.ClanLeaderBoard.TopNodes.Select(ModelOf).Select(RowOf);

    protected override BoardRow? FixedRow() =>
        ((ListedOwnRow as ClanLeaderBoardItem)?.leaderBoardItemModel ?? Own) is { } own ? RowOf(own) : null;

    protected override IEnumerable<Winner> Winners() =>
        Store.ClanLeaderBoard.PrevTopClans.Select(clan => new Winner(clan.Info.Name, clan.Score));

    protected override void RefreshListedOwnRow()
    {
        if (Own is { } own)
            (ListedOwnRow as ClanLeaderBoardItem)?.Init(own);
    }

    private static ClanLeaderBoardItemModel ModelOf(ClanOveralDataModel clan, int index) =>
        new() { ClanId = clan.Id, Score = clan.Score, Info = clan.Info, rank = index + 1, isMe = index + 1 == OwnRank };

    private static ClanLeaderBoardItem RowOf(ClanLeaderBoardItemModel model) =>
        new ClanLeaderBoardItem().Set(row => row.Init(model));
}
