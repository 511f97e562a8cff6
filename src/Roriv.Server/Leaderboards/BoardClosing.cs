using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Leaderboards;

/// <summary>Closes each period of each board once: keeps its result, and posts its prizes.</summary>
internal sealed class BoardClosing(Boards boards, Content content)
{
    private DateTimeOffset nextAt = DateTimeOffset.MinValue;

    /// <summary>It must come before any player is loaded, which at a season's end takes trophies from him.</summary>
    public void CloseEnded(Func<Store> begin, DateTimeOffset now)
    {
        if (now < nextAt)
            return;

        using var store = begin();
        foreach (var board in Enum.GetValues<Board>())
        {
            if (EndOfOpenPeriod(store, board) is { } end && end <= now)
                Close(store, board, end - TimeSpan.FromTicks(1), now);

            // A clock that has gone back must not open a closed period again.
            store.Database.Execute(
                "INSERT INTO board_periods VALUES ($1, $2) ON CONFLICT DO UPDATE SET ends_at = max(ends_at, $2)",
                $"{board}", Boards.PeriodOf(board, now).EndsAt.ToUnixTimeSeconds());
        }

        store.Commit();
        nextAt = Enum.GetValues<Board>().Min(board => Boards.PeriodOf(board, now).EndsAt);
    }

    private static DateTimeOffset? EndOfOpenPeriod(Store store, Board board) =>
        store.Database.Query<long>("SELECT ends_at FROM board_periods WHERE board = $1", $"{board}") is [var seconds]
            ? DateTimeOffset.FromUnixTimeSeconds(seconds)
            : null;

    private static void Keep(Store store, Board board, List<Standing> result)
    {
        store.Database.Execute("DELETE FROM board_results WHERE board = $1", $"{board}");
        foreach (var entry in result)
        {
            store.Database.Execute(
                "INSERT INTO board_results VALUES ($1, $2, $3, $4, $5)",
                $"{board}", entry.Id, entry.Rank, entry.Score, entry.Name);
        }
    }

    private static void Post(Store store, string id, Letter letter, int place, int gems, DateTimeOffset now)
    {
        if (gems > 0 && !Resident.IsId(id))
            store.Find(id)?.Inbox.PostGift(letter.Title, letter.TextFor(place), now, Reward.Gems(gems));
    }

    private void Close(Store store, Board board, DateTimeOffset lastMoment, DateTimeOffset now)
    {
        var result = boards.Current(store, board, lastMoment);
        Keep(store, board, result);
        var winners = result.FindAll(entry => entry.Score > 0);
        if (board == Board.Clan)
        {
            PayClans(store, winners, now);
            return;
        }

        var prizes = board == Board.Weekly ? content.Boards.Weekly : content.Boards.Trophy;
        winners.ForEach(entry => Post(store, entry.Id, prizes.Letter, entry.Rank, prizes.GemsFor(entry.Rank), now));
        if (board == Board.Weekly)
            store.Database.Execute("DELETE FROM weekly_scores");
        else // Loading a player resets his trophies; else the absent would lead the new season with the old one's.
            store.PlayerIds.ForEach(id => store.Get(id));
    }

    private void PayClans(Store store, List<Standing> winners, DateTimeOffset now)
    {
        var (clans, players) = (boards.Clans(store).ToDictionary(clan => clan.Id), boards.Current(store, Board.Trophy, now));
        foreach (var winner in winners)
        {
            foreach (var (i, member) in players.Where(entry => clans[winner.Id].MemberIds.Contains(entry.Id)).Index())
            {
                int gems = content.ClanPrizes.Select(prize => prize.GemsFor(winner.Rank, i + 1)).FirstOrDefault(gems => gems > 0);
                Post(store, member.Id, content.Boards.Clan, winner.Rank, gems, now);
            }
        }
    }
}
