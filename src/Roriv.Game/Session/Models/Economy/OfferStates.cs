namespace Roriv.Game.Session.Models;

/// <summary>The saved state of one kind of personal offer, kept under the name of its <see cref="OfferType"/>.</summary>
public class BaseOfferTypeData;

/// <summary>What is remembered of one triggered offer.</summary>
public abstract class OfferState
{
    public DateTime offerTime;
    public bool viewPopUp;
    public bool viewInShop;
    public bool firstTimeViewState = true;
    public int buyCount;

    /// <summary>Whether the offer may still be shown.</summary>
    public bool state = true;
}

public sealed class GetNewHeroOfferData : BaseOfferTypeData
{
    public List<NewHeroData> newHeroData = [];
}

public sealed class NewHeroData : OfferState
{
    public int heroId;
}

public sealed class LoseByHeroOfferData : BaseOfferTypeData
{
    public List<LoseHeroData> loseHeroData = [];
}

public sealed class LoseHeroData : OfferState
{
    public int heroId;
    public int loseCount;
}

public sealed class PlayByHeroOfferData : BaseOfferTypeData
{
    public List<PlayHeroData> playHeroData = [];
}

public sealed class PlayHeroData : OfferState
{
    public int heroId;
    public int playCount;
}

public sealed class ResourceOfferData : BaseOfferTypeData
{
    public List<ResourceData> resourceData = [];
}

public sealed class ResourceData : OfferState
{
    public CurrencyType type;

    /// <summary>The balance has been above the threshold.</summary>
    public bool available;
}

public sealed class PlayCountOfferData : BaseOfferTypeData
{
    public int playCount;
    public List<PlayCountData> playCountData = [];
}

public sealed class PlayCountData : OfferState
{
    public int playCount;
}

public sealed class ArenaOfferData : BaseOfferTypeData
{
    public List<ArenaBundleData> arenaBundleDatas = [];
}

public sealed class ArenaBundleData : OfferState
{
    public int arenaIndex;
}
