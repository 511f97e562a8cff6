using Roriv.Server.Payments;
using Roriv.Server.Shop;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public Wallet Wallet { get; init; } = new();
    public ShopRecord Shop { get; init; } = new();
}
