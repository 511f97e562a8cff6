/*
 * Holds the fixed rules of the personal offers and a flat index over them. The nested
 * offersTypeValue says what triggers each kind, how long it runs and which bundle ids it sells;
 * the constructor turns it into Offers, one entry per hero, currency, battle count or arena.
 * OffersManager reads the rules to start and end offers, then goes through Selling to get from a
 * bought bundle back to its offer. The index is built once, so a rule changed afterwards would not
 * reach it.
 */
namespace Roriv.Game.Shop.Offers;

/// <summary>The bundles that one offer sells. Its key is its hero, currency, battle count or arena.</summary>
public sealed record OfferBundles(OfferType Type, int Key, List<string> BundleIds);

/// <summary>The picture that the lobby's button shows for a bundle.</summary>
public sealed record OfferBannerData(string Id, Picture? bannerSprite = null);

/// <summary>The personal offers: what starts them, how long they run and what they sell. The server lists the same ids.</summary>
public sealed class OffersData
{
    /// <summary>
    /// Pack numbers its ids from 1 to this count, and OffersManager treats a pack as sold out after
    /// as many purchases, so both follow a change here.
    /// </summary>
    public const int packItemCount = 3;

    /// <summary>
    /// Field initializers run before the constructor body, which relies on these lists being
    /// filled. The battle counts must stay in ascending order, because OffersManager takes the last
    /// one reached: at 60 battles both 15 and 60 match, and 60 has to win. Arenas start at index 1,
    /// so arena 0 has no bundle.
    /// </summary>
    public readonly OffersTypeValue offersTypeValue = new()
    {
        getNewHeroOfferValue = new()
        {
            expireTimeHour = 24, heroes = [.. Cast.Playable.Select(hero => new NewHeroOffer(hero.Id, $"newHero_{hero.Id}"))],
        },
        loseByHeroOfferValue = new()
        {
            expireTimeHour = 24, loseCount = 3, cycleTimeDay = 7,
            heroes = [.. Cast.Playable.Select(hero => new LoseHeroOffer(hero.Id, $"loseHero_{hero.Id}"))],
        },
        playByHeroOfferValue = new()
        {
            expireTimeHour = 24, playCount = 10,
            heroes = [.. Cast.Playable.Select(hero => new PlayHeroOffer(hero.Id, $"playHero_{hero.Id}"))],
        },
        resourceOfferValue = new()
        {
            expireTimeHour = 24, cycleTimeDay = 7,
            currency = [Low(CurrencyType.Gem, below: 10), Low(CurrencyType.Gold, below: 50)],
        },
        playCountOfferValue = new() { expireTimeHour = 48, playCountOffer = [After(battles: 15), After(battles: 60)] },
        arenaBundleValue = new()
        {
            expireTimeHour = 24,
            arenaOffers = [.. Enumerable.Range(1, Art.Arenas - 1).Select(i => new ArenaBundle(i, $"arenaBundle_{i}"))],
        },
    };

    /// <summary>
    /// Each kind keeps its key under a different name (hero id, currency, count, arena index), and
    /// here they all become one integer Key. Hero and arena offers get a list of one id, packs a
    /// list of packItemCount ids.
    /// </summary>
    public OffersData()
    {
        var rules = offersTypeValue;
        Offers =
        [
            .. rules.getNewHeroOfferValue.heroes.Select(offer => Single(OfferType.GetNewHero, offer.heroId, offer.bundleId)),
            .. rules.loseByHeroOfferValue.heroes.Select(offer => Single(OfferType.LoseByHero, offer.heroId, offer.bundleId)),
            .. rules.playByHeroOfferValue.heroes.Select(offer => Single(OfferType.PlayByHero, offer.heroId, offer.bundleId)),
            .. rules.resourceOfferValue.currency.Select(offer =>
                new OfferBundles(OfferType.Resource, (int)offer.type, offer.bundles.ConvertAll(size => size.bundleId))),
            .. rules.arenaBundleValue.arenaOffers.Select(offer => Single(OfferType.Arena, offer.arenaIndex, offer.bundleId)),
            .. rules.playCountOfferValue.playCountOffer.Select(offer =>
                new OfferBundles(OfferType.PlayCount, offer.count, offer.bundles.ConvertAll(size => size.bundleId))),
        ];
        // The shop's tab leaves these ids out of its general bundles, so a personal offer can't be
        // bought before it has started.
        offerId = [.. Offers.SelectMany(offer => offer.BundleIds)];

        static OfferBundles Single(OfferType type, int key, string bundleId) => new(type, key, [bundleId]);
    }

    public static OffersData Settings => VisualDataMenu.Instance.OffersData;

    public List<OfferBundles> Offers { get; }

    /// <summary>The bundles that are sold only as personal offers.</summary>
    public List<string> offerId { get; }

    /// <summary>A bundle without a picture gets the button's plain view.</summary>
    public List<OfferBannerData> OfferBannerDatas => field ??=
        [.. Offers.SelectMany(offer => offer.BundleIds, (offer, id) => new OfferBannerData(id, BannerOf(offer)))];

    /// <summary>
    /// Both parts are needed, since keys repeat between kinds: 1 can be a hero as well as an arena.
    /// Null if no rule has that key.
    /// </summary>
    public OfferBundles? Find(OfferType type, int key) => Offers.Find(offer => offer.Type == type && offer.Key == key);

    /// <summary>
    /// Returns the first offer that lists the id, so an id must not be used by two offers. Null for
    /// a general bundle.
    /// </summary>
    public OfferBundles? Selling(string bundleId) => Offers.Find(offer => offer.BundleIds.Contains(bundleId));

    /// <summary>
    /// The cast gives the switch its common base type. OffersManager divides the result by 24 in
    /// whole numbers to get days, so 48 hours count as 2 days, and anything under 24 would count as
    /// none.
    /// </summary>
    public int ExpireHoursOf(OfferType type) => (type switch
    {
        OfferType.GetNewHero => (BaseOfferTypeValue)offersTypeValue.getNewHeroOfferValue,
        OfferType.LoseByHero => offersTypeValue.loseByHeroOfferValue,
        OfferType.PlayByHero => offersTypeValue.playByHeroOfferValue,
        OfferType.PlayCount => offersTypeValue.playCountOfferValue,
        OfferType.Resource => offersTypeValue.resourceOfferValue,
        _ => offersTypeValue.arenaBundleValue,
    }).expireTimeHour;

    /// <summary>
    /// Pack("play15") gives play15_1, play15_2 and play15_3. RunningOffer lets the last one still
    /// in the catalogue stand for the pack.
    /// </summary>
    private static IEnumerable<string> Pack(string name) => Enumerable.Range(1, packItemCount).Select(size => $"{name}_{size}");

    /// <summary>
    /// The currency's enum name becomes part of the id, as in lowGem_1, so renaming the member
    /// would change the ids. OffersManager compares strictly: with a limit of 10, a balance of 11
    /// arms the offer, 9 then starts it, and 10 does neither.
    /// </summary>
    private static ResourceOffer Low(CurrencyType currency, int below) =>
        new(currency, below, [.. Pack($"low{currency}").Select(id => new ResourceBundles(id))]);

    private static PlayCountOffer After(int battles) =>
        new(battles, [.. Pack($"play{battles}").Select(id => new PlayCountBundles(id))]);

    /// <summary>The offer that follows defeats keeps a low voice.</summary>
    private static Picture? BannerOf(OfferBundles offer) => offer.Type switch
    {
        OfferType.LoseByHero => null,
        OfferType.Arena => Picture.Load("menu/offers/banner-arena"),
        OfferType.PlayCount => Picture.Load("menu/offers/banner-battles"),
        OfferType.Resource when offer.Key == (int)CurrencyType.Gem => Picture.Load("menu/offers/banner-gems"),
        OfferType.Resource => Picture.Load("menu/offers/banner-gold"),
        _ => Picture.Load("menu/offers/banner-hero"),
    };
}
