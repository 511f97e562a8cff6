namespace Roriv.Game.Lobby;

// Not built yet: reading and following app links.
public sealed class DeepLinkManager : MonoSingleton<DeepLinkManager>
{
    public void Init() { }
}
