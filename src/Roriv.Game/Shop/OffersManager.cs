namespace Roriv.Game.Shop;

// Not built yet: the offers and what triggers them.
public sealed class OffersManager : Singleton<OffersManager>
{
    public void SetOfferData(OfferType type, object? value = null) { }
}
