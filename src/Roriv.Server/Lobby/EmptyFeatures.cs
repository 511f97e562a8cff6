using Roriv.Server.Catalogues;
using Roriv.Server.Requests;

namespace Roriv.Server.Lobby;

// Not built yet: each feature below. Its line goes when it gets a folder of its own.

/// <summary>The smallest valid answers to the reads that the client repeats until it is answered.</summary>
internal static class EmptyFeatures
{
    public static void Register(Router router)
    {
        router.ForPlayer("GetCalendarEvent", _ => new { Status = Answer.Ok, SeasonId = -1 });
        router.ForPlayer("GetAllTournamentsSummary", _ => Answer.Empty);
        router.ForPlayer("GetClan", _ => new { Status = "clan not found" });
        router.ForPlayer("GetFriendsList", _ => FriendsList());
        router.ForPlayer("GetFriendsOnlineStatus", _ => Answer.Empty);
        router.ForPlayer("GetGameResultMessages", _ => new { LastMessageId = 0, Messages = Answer.Empty });
        router.ForPlayer("EndTeamupMatch", _ => Answer.Empty);
        router.ForPlayer("GetShop", Shop);
        router.ForPlayer("GetFortuneWheel", Wheel);
        router.ForPlayer("GetWeeklyLeaderBoard", WeeklyBoard);
        router.ForPlayer("GetPastBattlePasses", _ => Answer.Empty);
    }

    private static object FriendsList() => new
    {
        ActiveReceiveRequest = true,
        AllowReceiveTeamupRequest = true,
        MAX_FRIENDS = 100,
        MAX_REQUESTS = 30,
        MAX_INVITES = 30,
        Friends = Answer.None,
        Requests = Answer.None,
        Invites = Answer.None,
    };

    private static object Shop(Request request)
    {
        var noPacks = new { Slots = Answer.Empty };
        return new
        {
            DailyOfferPacks = new { ExpireTime = UntilTomorrow(request), Slots = Answer.Empty },
            GemPacks = noPacks,
            CoinPacks = noPacks,
            BoxPacks = noPacks,
            MysteryBoxPacks = noPacks,
            PassTokenDoublerPacks = noPacks,
        };
    }

    /// <summary>A price of 0 would make the lobby announce a free spin.</summary>
    private static object Wheel(Request request) =>
        new { UnlockFreeSpinTime = UntilTomorrow(request), RewardList = Answer.None, Price = Price.InGems(10), SpinId = 1 };

    private static object WeeklyBoard(Request request) =>
        new { ExpireTime = Answer.Seconds(Cycle.At(request.Now, TimeSpan.FromDays(7)).EndsAt - request.Now) };

    private static string UntilTomorrow(Request request) => Answer.Duration(Cycle.Day(request.Now).EndsAt - request.Now);
}
