using Roriv.Server.Community;
using Roriv.Server.Requests;

namespace Roriv.Server.Leaderboards;

/// <summary>The three leaderboards on the wire.</summary>
internal sealed class BoardRequests(Boards boards, BoardRules rules, People people)
{
    public void Register(Router router)
    {
        router.ForPlayer("GetLeaderBoard", request => OfPlayers(request, Board.Trophy, rules.Trophy));
        router.ForPlayer("GetWeeklyLeaderBoard", request => OfPlayers(request, Board.Weekly, rules.Weekly));
        router.ForPlayer("GetClanLeaderboard", OfClans);
    }

    private static int SecondsLeft(Request request, Board board) =>
        Answer.Seconds(Boards.PeriodOf(board, request.Now).EndsAt - request.Now);

    /// <summary>The asker's own entry lies at the top level.</summary>
    private object OfPlayers(Request request, Board board, Prizes prizes)
    {
        var standings = boards.Current(request.Store, board, request.Now);
        var own = Standing.Of(request.PlayerId, standings);
        return new
        {
            PlayerRank = own.Rank,
            own.Score,
            MetaData = people.Get(request.Store, own.Id).Card,
            Win = own.Week.Wins,
            Lose = own.Week.Losses,
            Draw = own.Week.Draws,
            ExpireTime = SecondsLeft(request, board),
            TopNodes = standings.Take(rules.Listed).Select(Row),
            PrevTopPlayers = boards.Last(request.Store, board, request.Now).Take(rules.Winners).Select(Row),
            ResetRewards = prizes.ToWire(),
        };

        object Row(Standing entry) => new
        {
            entry.Id,
            entry.Score,
            MetaData = people.Get(request.Store, entry.Id).Card,
            Win = entry.Week.Wins,
            Lose = entry.Week.Losses,
            Draw = entry.Week.Draws,
        };
    }

    private object OfClans(Request request)
    {
        var all = boards.Clans(request.Store);
        var clans = all.ToDictionary(clan => clan.Id);
        var standings = boards.Current(request.Store, Board.Clan, request.Now, all);
        return new
        {
            Status = Answer.Ok,
            Leaderboard = standings.Take(rules.Listed).Select(entry => new { entry.Id, entry.Score, clans[entry.Id].Info }),
            ClanRank = standings.Find(entry => clans[entry.Id].MemberIds.Contains(request.PlayerId))?.Rank ?? 0,
            RemainingTime = SecondsLeft(request, Board.Clan),
            PrevWinners = boards.Last(request.Store, Board.Clan, request.Now, all).Take(rules.Winners)
                .Select(entry => new { entry.Id, entry.Score, entry.Name }),
        };
    }
}
