namespace Roriv.Game.Session.Models;

/// <summary>A price. The amount is a text, as the server sends it.</summary>
public sealed record PurchasePrice(CurrencyType Currency, string Value)
{
    public PurchasePrice() : this(CurrencyType.Gold, "0") { }
}

/// <summary>The store that a build is made for, or the way a purchase is paid.</summary>
public enum MarketplaceType
{
    Tester = -1,
    InGame,
    CafeBazaar,
    MyKet,
    GooglePlay,
    AppStore,
    AbrStudio,
    ZarinPal,
    Wallet = 100,
}
