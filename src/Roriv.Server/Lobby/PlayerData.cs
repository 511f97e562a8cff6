using Roriv.Server.Matches;
using Roriv.Server.Requests;

namespace Roriv.Server.Lobby;

/// <summary>Tells the lobby which modes are on offer and which of its features are unlocked.</summary>
internal sealed class PlayerData(ModeRotation rotation)
{
    public void Register(Router router) => router.ForPlayer("GetPlayerData", request => new
    {
        Modes = rotation.Describe(request.Now),
        UnlockedEvents = Enum.GetValues<EventType>().ToDictionary(KeyOf, request.Player.Unlocked.Contains),
        ServerDate = request.Now.UtcTicks,
    });

    private static string KeyOf(EventType feature) => feature switch
    {
        EventType.TeamUp => "Teamup",
        EventType.EmojiSpray => "EmojiAndSpray",
        _ => feature.ToString(),
    };
}
