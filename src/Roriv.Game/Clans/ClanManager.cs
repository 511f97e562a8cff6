namespace Roriv.Game.Clans;

// Not built yet: the clan service, its requests and its place in the lobby's scene.
/// <summary>The front of everything about the player's clan.</summary>
public sealed class ClanManager : Component
{
    public static ClanManager Instance => Runtime.Local<ClanManager>();

    public void AcceptJoinRequest(string playerId) { }

    public void RejectJoinRequest(string playerId) { }
}
