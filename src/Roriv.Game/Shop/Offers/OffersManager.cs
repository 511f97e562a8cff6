namespace Roriv.Game.Shop.Offers;

// Not built yet: the offers, their triggers and their pop-ups.
/// <summary>Decides when an offer pops up.</summary>
public sealed class OffersManager : Singleton<OffersManager>
{
    public bool showFirstTimeOfferState;

    public void SetOfferData(OfferType type, object? data) { }

    public void ReSetOffersState(bool state) { }

    /// <summary>True while an offer, or anything else that must not be disturbed, is pending.</summary>
    public bool CheckOffersState() => false;
}
