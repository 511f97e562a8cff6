using System.Collections;

namespace Roriv.Game.Shop.Offers;

/// <summary>The saved record of one kind of offer, loaded, with its entries alike whatever the kind.</summary>
internal sealed class OfferBook(OfferType type, BaseOfferTypeData record, IList entries, Action save)
{
    public OfferType Type => type;

    public BaseOfferTypeData Record => record;

    /// <summary>The oldest first.</summary>
    public IEnumerable<OfferState> Entries => entries.Cast<OfferState>();

    public bool IsPack => type is OfferType.Resource or OfferType.PlayCount;

    public static OfferBook Open(OfferType type) => type switch
    {
        OfferType.GetNewHero => Open(type, (GetNewHeroOfferData saved) => saved.newHeroData),
        OfferType.LoseByHero => Open(type, (LoseByHeroOfferData saved) => saved.loseHeroData),
        OfferType.PlayByHero => Open(type, (PlayByHeroOfferData saved) => saved.playHeroData),
        OfferType.PlayCount => Open(type, (PlayCountOfferData saved) => saved.playCountData),
        OfferType.Resource => Open(type, (ResourceOfferData saved) => saved.resourceData),
        OfferType.Arena => Open(type, (ArenaOfferData saved) => saved.arenaBundleDatas),
        _ => new(type, new BaseOfferTypeData(), new List<OfferState>(), save: () => { }),
    };

    public static int KeyOf(OfferState entry) => entry switch
    {
        NewHeroData hero => hero.heroId,
        LoseHeroData hero => hero.heroId,
        PlayHeroData hero => hero.heroId,
        PlayCountData tier => tier.playCount,
        ResourceData resource => (int)resource.type,
        _ => ((ArenaBundleData)entry).arenaIndex,
    };

    public OfferState? Find(int key) => Entries.FirstOrDefault(entry => KeyOf(entry) == key);

    /// <summary>The entry with the same key as this new one, which is appended if there is none.</summary>
    public T Ensure<T>(T fresh) where T : OfferState
    {
        if (Find(KeyOf(fresh)) is T known)
            return known;
        entries.Add(fresh);
        return fresh;
    }

    public void Replace(OfferState old, OfferState fresh) => entries[entries.IndexOf(old)] = fresh;

    public void Remove(OfferState entry) => entries.Remove(entry);

    public void Save() => save();

    public DateTime EndOf(OfferState entry) => entry.offerTime.AddHours(OffersData.Settings.ExpireHoursOf(type));

    /// <summary>It has started, and is neither switched off nor past its end.</summary>
    public bool IsRunning(OfferState entry) => entry is { state: true, viewInShop: true } && Clock.Now < EndOf(entry);

    /// <summary>None for an entry that no rule names.</summary>
    public RunningOffer? OfferOf(OfferState entry) => OffersData.Settings.Find(type, KeyOf(entry)) is not { } sold ? null :
        new RunningOffer(sold.BundleIds.ConvertAll(id => new OfferBundleLocalData
        {
            bundleId = id,
            offerTime = entry.offerTime,
            expireHourTime = OffersData.Settings.ExpireHoursOf(type),
            isPackOffer = IsPack,
            isArenaOffer = type == OfferType.Arena,
        }));

    private static OfferBook Open<T>(OfferType type, Func<T, IList> entries) where T : BaseOfferTypeData, new()
    {
        var record = SaveManager.Load<T>($"{type}") ?? new();
        return new(type, record, entries(record), () => SaveManager.Save($"{type}", record));
    }
}
