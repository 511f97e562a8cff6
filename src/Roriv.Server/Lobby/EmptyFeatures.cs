using Roriv.Server.Requests;

namespace Roriv.Server.Lobby;

// Not built yet: each feature below. Its line goes when it gets a folder of its own.

/// <summary>The smallest valid answers to the reads that the client repeats until it is answered.</summary>
internal static class EmptyFeatures
{
    public static void Register(Router router)
    {
        router.ForPlayer("GetCalendarEvent", _ => new { Status = Answer.Ok, SeasonId = -1 });
    }

}
