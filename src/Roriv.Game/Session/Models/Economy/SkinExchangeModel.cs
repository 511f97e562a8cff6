namespace Roriv.Game.Session.Models;

/// <summary>The exchange rate for the skins of one rarity.</summary>
public sealed class SkinExchangeModel : ExChangeModel
{
    public Rarity rarity;
}
