using Roriv.Game.Shop.Offers.PopUps;

namespace Roriv.Game.Shop.Offers;

/// <summary>A personal offer that has started: one slot, or one for each bundle of a pack, sold or not.</summary>
public sealed record RunningOffer(List<OfferBundleLocalData> Slots)
{
    public bool IsPack => Slots[0].isPackOffer;

    public bool IsArena => Slots[0].isArenaOffer;

    public DateTime EndTime => Slots[0].EndTime;

    /// <summary>Those that the catalogue still has.</summary>
    public IEnumerable<BundlePacks> Bundles => Slots.Select(slot => BundleSale.Find(slot.bundleId)).OfType<BundlePacks>();

    /// <summary>The bundle that stands for it: of a pack, the largest that is left. None once all are sold.</summary>
    public BundlePacks? Lead => Bundles.LastOrDefault();

    /// <summary>The offers that can be bought now, kind after kind, the newest of each first.</summary>
    public static IEnumerable<RunningOffer> Of(params OfferType[] kinds) =>
        kinds.Select(OfferBook.Open)
            .SelectMany(book =>
                book.Entries.Where(book.IsRunning).OrderByDescending(entry => entry.offerTime).Select(book.OfferOf))
            .OfType<RunningOffer>()
            .Where(offer => offer.Lead is not null);

    public static IEnumerable<RunningOffer> All() => Of(Enum.GetValues<OfferType>());

    /// <summary>Its lead must be in the catalogue.</summary>
    public void ShowPopUp()
    {
        var shown = Slots.ConvertAll(slot =>
            BundleSale.Find(slot.bundleId) is { } bundle ? new OfferPopUpData { bundlePack = bundle, offerData = slot } : null);
        if (IsPack)
            PageManager.Instance.ShowPageByName(nameof(ResourceOfferPopUpController), data: shown);
        else if (IsArena)
            PageManager.Instance.ShowPageByName(XpOfferPopUpController.PageName, data: Dated());
        else
            PageManager.Instance.ShowPageByName(nameof(HeroCardOfferPopUpController), data: shown[0]);
    }

    /// <summary>Its lead, made to end with the offer: an arena's card and pop-up count down to their bundle's date.</summary>
    public BundlePacks Dated()
    {
        var bundle = Lead!;
        bundle.ExpireDate = EndTime;
        return bundle;
    }
}
