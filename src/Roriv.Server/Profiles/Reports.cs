using Roriv.Server.Community;
using Roriv.Server.Requests;

namespace Roriv.Server.Profiles;

/// <summary>Writes who reports whom, and why, to the log. Nothing that a player typed goes with it.</summary>
internal sealed class Reports(People people, Action<string> log)
{
    private static readonly string[] Reasons = ["InvalidName", "InvalidChat", "InvalidVoice", "Cheat", "InvalidClanName"];

    public void Register(Router router) => router.ForPlayer("ReportPlayer", Report);

    private object Report(Request request)
    {
        string reason = request.Payload.Text("Violation");
        if (Reasons.Contains(reason) && people.Find(request.Store, request.Payload.Text("PlayerId")) is { } reported)
            log($"Report by {request.Player.PublicId} of {reported.Account.PublicId}: {reason}");
        return Answer.Empty;
    }
}
