namespace Roriv.Game.Shop.Offers;

/// <summary>Turns a player's own play into offers that run out. What it knows of them is saved on the device.</summary>
public sealed partial class OffersManager : Singleton<OffersManager>
{
    /// <summary>His offer after defeats is made once and never again.</summary>
    private const int HeroWithoutCycle = 3;

    private static OffersTypeValue Rules => OffersData.Settings.offersTypeValue;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>A new, empty record if none is saved.</summary>
    public BaseOfferTypeData GetOfferData(OfferType type) => OfferBook.Open(type).Record;

    /// <summary>Records one trigger. The data is the hero's id, the currency or the arena's index.</summary>
    public void SetOfferData(OfferType type, object? data)
    {
        var book = OfferBook.Open(type);
        switch (type, data)
        {
            case (OfferType.GetNewHero, int heroId):
                StartIf(book.Ensure(new NewHeroData { heroId = heroId }), isDue: true);
                break;
            case (OfferType.LoseByHero, int id) when book.Ensure(new LoseHeroData { heroId = id }) is { state: true } lost:
                StartIf(lost, ++lost.loseCount >= Rules.loseByHeroOfferValue.loseCount);
                break;
            case (OfferType.PlayByHero, int id) when book.Ensure(new PlayHeroData { heroId = id }) is { state: true } used:
                StartIf(used, ++used.playCount >= Rules.playByHeroOfferValue.playCount);
                break;
            case (OfferType.PlayCount, _):
                CountBattle(book);
                break;
            case (OfferType.Arena, int arena):
                ReachArena(book, arena);
                break;
            case (OfferType.Resource, CurrencyType currency):
                WatchBalance(book, currency);
                return;
        }

        book.Save();
    }

    /// <summary>Switches off what has run out or been bought, and forgets the offers that may now come again.</summary>
    /// <param name="fromDestroy">A new run of the game, in which each offer may pop up once more.</param>
    public void ReSetOffersState(bool fromDestroy)
    {
        foreach (var book in Enum.GetValues<OfferType>().Select(OfferBook.Open))
        {
            var hasChanged = false;
            foreach (var entry in book.Entries.Where(entry => entry.viewInShop).ToList())
            {
                var before = (entry.state, entry.viewPopUp);
                entry.viewPopUp &= !fromDestroy;
                entry.state = book.IsRunning(entry) && entry.buyCount < (book.IsPack ? OffersData.packItemCount : 1);
                var isForgotten = MayComeAgain(book, entry);
                if (isForgotten)
                    book.Remove(entry);
                hasChanged |= isForgotten || before != (entry.state, entry.viewPopUp);
            }

            if (hasChanged)
                book.Save();
        }
    }

    /// <summary>Records a purchase. A bundle of no personal offer changes nothing.</summary>
    public void SetOfferState(string? bundleId)
    {
        if (OffersData.Settings.Selling(bundleId ?? "") is not { } offer)
            return;
        var book = OfferBook.Open(offer.Type);
        if (book.Find(offer.Key) is not { } entry)
            return;

        entry.state &= ++entry.buyCount < offer.BundleIds.Count;
        book.Save();
        EventManager.Instance.SendGlobalEvent("UnLockOfferBundle");
    }

    /// <summary>A new visit to the lobby, on which one offer that was never shown may pop up.</summary>
    public void GetBundleOfferState()
    {
        showFirstTimeOfferState = true;
        ReSetOffersState(false);
    }

    protected override void OnCreateSingleton() => ReSetOffersState(true);

    private static bool StartIf(OfferState entry, bool isDue)
    {
        if (entry.viewInShop || !isDue)
            return false;
        (entry.viewInShop, entry.viewPopUp, entry.offerTime) = (true, false, Clock.Now);
        return true;
    }

    private static void CountBattle(OfferBook book)
    {
        var battles = ++((PlayCountOfferData)book.Record).playCount;
        if (Rules.playCountOfferValue.playCountOffer.FindLast(tier => tier.count <= battles) is { } reached)
            StartIf(book.Ensure(new PlayCountData { playCount = reached.count }), isDue: true);
    }

    private static void ReachArena(OfferBook book, int arena)
    {
        var fresh = new ArenaBundleData { arenaIndex = arena };
        if (book.Find(arena) is { } old && book.EndOf(old) < Clock.Now)
            book.Replace(old, fresh);
        StartIf(book.Ensure(fresh), isDue: true);
    }

    /// <summary>Every change of a counter comes here, so it saves only news.</summary>
    private static void WatchBalance(OfferBook book, CurrencyType currency)
    {
        var entry = book.Ensure(new ResourceData { type = currency });
        if (!entry.state || Rules.resourceOfferValue.currency.Find(rule => rule.type == currency) is not { } rule)
            return;

        var balance = currency == CurrencyType.Gold ? Player.gold : Player.gem;
        if (!entry.available && balance > rule.resourceCount)
        {
            entry.available = true;
            book.Save();
        }
        else if (StartIf(entry, entry.available && balance < rule.resourceCount))
        {
            book.Save();
            EventManager.Instance.SendGlobalEvent("UnLockOfferBundle");
        }
    }

    /// <summary>An offer after defeats or for a low balance that was never bought starts counting anew after its cycle.</summary>
    private static bool MayComeAgain(OfferBook book, OfferState started)
    {
        int? cycleDays = started switch
        {
            LoseHeroData { heroId: not HeroWithoutCycle } => Rules.loseByHeroOfferValue.cycleTimeDay,
            ResourceData => Rules.resourceOfferValue.cycleTimeDay,
            _ => null,
        };
        return started.buyCount == 0 && Clock.Now >= book.EndOf(started)
            && (Clock.Now - started.offerTime).Days >= cycleDays + OffersData.Settings.ExpireHoursOf(book.Type) / 24;
    }
}
