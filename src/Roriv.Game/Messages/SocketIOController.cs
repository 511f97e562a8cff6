namespace Roriv.Game.Messages;

/// <summary>The connection to the game server.</summary>
public sealed partial class SocketIOController : MonoSingleton<SocketIOController>
{
    public bool socketIOFullEnable;
}
