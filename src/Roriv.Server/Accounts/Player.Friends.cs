namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public bool TakesFriendRequests { get; set; } = true;
}
