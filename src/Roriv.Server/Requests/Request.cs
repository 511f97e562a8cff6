using Roriv.Server.Accounts;
using Roriv.Server.Hosting;
using Roriv.Server.Storage;

namespace Roriv.Server.Requests;

/// <summary>One request with all that its handler may use. Time stands still while it is handled.</summary>
internal sealed record Request(Connection Connection, Payload Payload, Store Store, DateTimeOffset Now)
{
    /// <summary>The player that the connection proved to be. No payload can name another.</summary>
    public string PlayerId => Connection.PlayerId!;

    /// <summary>The same player, loaded so that he can be changed. That takes a while, so a mere list asks for his id.</summary>
    public Player Player => Store.Get(PlayerId);
}

/// <summary>Gives the answer's body, a <see cref="Refusal"/>, a <see cref="Push"/>, or null to stay silent.</summary>
internal delegate object? Handler(Request request);

/// <summary>An answer under another name than its request's.</summary>
internal sealed record Push(string Name, object Body);
