namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public bool TakesPartyRequests { get; set; } = true;
}
