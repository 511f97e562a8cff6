using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Storage;

namespace Roriv.Server.Wiring;

/// <summary>What the features are built on, and what outlasts a restart.</summary>
internal sealed record Ground(
    ServerOptions Options,
    TimeProvider Time,
    Random Random,
    Content Content,
    Database Database,
    ServerSettings Settings,
    Outbox Outbox)
{
    public Addresses Addresses { get; } = new();
}
