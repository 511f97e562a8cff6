using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>Another person on the same server. His connection isn't one of the <see cref="Wires"/>, and never lags.</summary>
    public TestClient AddOtherPlayer(string name = "Sara", Action<Player>? arrange = null)
    {
        Hall.Others.Add(new TestClient(Server, Server.AddPlayer(name, arrange)));
        return Hall.Others[^1];
    }
}
