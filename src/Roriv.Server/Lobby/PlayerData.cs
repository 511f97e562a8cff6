using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Trophies;

namespace Roriv.Server.Lobby;

/// <summary>Tells the lobby which modes are on offer and which of its features are unlocked.</summary>
internal sealed class PlayerData(ModeRotation rotation)
{
    public void Register(Router router) => router.ForPlayer("GetPlayerData", request => new
    {
        Modes = rotation.Describe(request.Now),
        UnlockedEvents = Enum.GetValues<Feature>().ToDictionary(KeyOf, request.Player.Unlocked.Contains),
        ServerDate = request.Now.UtcTicks,
    });

    private static string KeyOf(Feature feature) => feature switch
    {
        Feature.TeamUp => "Teamup",
        Feature.EmojiSpray => "EmojiAndSpray",
        _ => feature.ToString(),
    };
}
