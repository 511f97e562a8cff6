namespace Roriv.Game.Shop;

// Not built yet: purchases.
public sealed class BuyManager : Singleton<BuyManager>;
