namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    /// <summary>All the credits that he has paid with. His inviter earns a share of them.</summary>
    public int CreditsSpent { get; set; }
}
