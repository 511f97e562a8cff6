namespace Roriv.Game.Battle.Ui;

// Not built yet: watching the pings of the live transport, and the indicator itself.
/// <summary>Shows that the connection is bad.</summary>
public sealed class Disconnect : MonoSingleton<Disconnect>
{
    public void SetSocketType(SocketTypes socketType) { }
}
