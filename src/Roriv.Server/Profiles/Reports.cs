using Roriv.Server.Clans;
using Roriv.Server.Community;
using Roriv.Server.Requests;

namespace Roriv.Server.Profiles;

/// <summary>Writes who reports which player or clan, and why, to the log. Nothing that a player typed goes with it.</summary>
internal sealed class Reports(People people, Action<string> log)
{
    private static readonly string[] Reasons = ["InvalidName", "InvalidChat", "InvalidVoice", "Cheat", "InvalidClanName"];

    public void Register(Router router) => router.ForPlayer("ReportPlayer", Report);

    private object Report(Request request)
    {
        var (reason, id) = (request.Payload.Text("Violation"), request.Payload.Text("PlayerId"));
        string? reported = people.Find(request.Store, id)?.Account.PublicId
            ?? (request.Store.FindClan(id) is { } clan ? $"clan {clan.Id}" : null);
        if (Reasons.Contains(reason) && reported != null)
            log($"Report by {request.Player.PublicId} of {reported}: {reason}");
        return Answer.Empty;
    }
}
