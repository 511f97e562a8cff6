namespace Roriv.Game.Session.Models;

/// <summary>What can trigger a personal offer.</summary>
public enum OfferType
{
    GetNewHero,
    LoseByHero,
    PlayByHero,
    PlayCount,
    Resource,
    Arena,
}

/// <summary>The rules of all personal offers.</summary>
public sealed class OffersTypeValue
{
    public GetNewHeroOfferValue getNewHeroOfferValue = new();
    public LoseByHeroOfferValue loseByHeroOfferValue = new();
    public PlayByHeroOfferValue playByHeroOfferValue = new();
    public ResourceOfferValue resourceOfferValue = new();
    public PlayCountOfferValue playCountOfferValue = new();
    public ArenaOfferValue arenaBundleValue = new();
}

/// <summary>The rule of one kind of offer, and how long such an offer stays.</summary>
public abstract class BaseOfferTypeValue(OfferType type)
{
    public readonly OfferType type = type;
    public int expireTimeHour;
}

/// <summary>Offers that follow a new hero.</summary>
public sealed class GetNewHeroOfferValue() : BaseOfferTypeValue(OfferType.GetNewHero)
{
    public List<NewHeroOffer> heroes = [];
}

public sealed record NewHeroOffer(int heroId, string bundleId);

/// <summary>Offers that follow some losses with a hero.</summary>
public sealed class LoseByHeroOfferValue() : BaseOfferTypeValue(OfferType.LoseByHero)
{
    public int loseCount;
    public int cycleTimeDay;
    public List<LoseHeroOffer> heroes = [];
}

public sealed record LoseHeroOffer(int heroId, string bundleId);

/// <summary>Offers that follow some matches with a hero.</summary>
public sealed class PlayByHeroOfferValue() : BaseOfferTypeValue(OfferType.PlayByHero)
{
    public int playCount;
    public List<PlayHeroOffer> heroes = [];
}

public sealed record PlayHeroOffer(int heroId, string bundleId);

/// <summary>Offers that follow a balance falling below a threshold that it had been above.</summary>
public sealed class ResourceOfferValue() : BaseOfferTypeValue(OfferType.Resource)
{
    public int cycleTimeDay;
    public List<ResourceOffer> currency = [];
}

public sealed record ResourceOffer(CurrencyType type, int resourceCount, List<ResourceBundles> bundles);

public sealed record ResourceBundles(string bundleId);

/// <summary>Offers that follow a number of matches.</summary>
public sealed class PlayCountOfferValue() : BaseOfferTypeValue(OfferType.PlayCount)
{
    public List<PlayCountOffer> playCountOffer = [];
}

public sealed record PlayCountOffer(int count, List<PlayCountBundles> bundles);

public sealed record PlayCountBundles(string bundleId);

/// <summary>Offers that follow reaching an arena.</summary>
public sealed class ArenaOfferValue() : BaseOfferTypeValue(OfferType.Arena)
{
    public List<ArenaBundle> arenaOffers = [];
}

public sealed record ArenaBundle(int arenaIndex, string bundleId);
