using Roriv.Game.Shop.Offers;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Shows one running offer beside the shop's button. Each new lobby moves on to one that it hasn't shown yet.</summary>
public sealed class ShopOfferButtonUI : LobbyButton
{
    private const string VisitedKey = "VisitedOffersBadge";

    private RunningOffer? currentOffer;

    /// <summary>Keeps the offer that it has for as long as that can be bought.</summary>
    public void GetShopComplete()
    {
        if (!TutorialManager.Instance.IsNewcomer && Stores.SShop.receiveData)
            CallLater(CheckOfferState, 0.1f);
    }

    public void Select()
    {
        if (!MayOpen())
            return;
        if (currentOffer?.Lead is null)
            Init();
        else
            currentOffer.ShowPopUp();
    }

    protected override Node Build() => Row(gap: 0).Hidden();

    private static RunningOffer? PickUnseen(List<RunningOffer> offers)
    {
        var visitedOffers = SaveManager.Load<List<OfferBundleLocalData>>(VisitedKey) ?? [];
        var unseen = offers.FindAll(offer => !visitedOffers.Exists(seen => seen.bundleId == offer.Slots[0].bundleId));
        if (unseen.Count == 0 && visitedOffers.Count == 0)
            return null;
        if (unseen.Count == 0)
            (visitedOffers, unseen) = ([], offers);

        // A pack has a chance for each of its bundles.
        var lots = unseen.SelectMany(offer => offer.Slots, (offer, _) => offer).ToList();
        var picked = lots.Count == 0 ? null : lots[Chance.Range(0, lots.Count)];
        visitedOffers.AddRange(picked?.Slots ?? []);
        SaveManager.Save(VisitedKey, visitedOffers);
        return picked;
    }

    private void CheckOfferState()
    {
        var shownId = currentOffer?.Slots[0].bundleId;
        if (RunningOffer.All().Any(offer => offer.Slots[0].bundleId == shownId))
            Show(currentOffer);
        else
            Init();
    }

    private void Init() => Show(PickUnseen([.. RunningOffer.All()]));

    private void Show(RunningOffer? offer)
    {
        currentOffer = offer;
        Node.SetActive(offer is not null);
        if (Node.GetInChildren<OfferButtonView>(includeInactive: true) is { } view && view.Shows(offer))
            return;

        Node.DestroyChildren();
        if (offer is not null)
            Node.Add(new OfferButtonView(offer, Select, finish: Init));
    }
}
