using Roriv.Game.Lobby;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Shop.Offers;

// Which offer pops up. Each run shows one, and after that only those never shown before, one for each visit to the lobby.
public sealed partial class OffersManager
{
    private const int StarterHero = 1;

    private static readonly OfferType[] PopUpOrder =
    [
        OfferType.GetNewHero, OfferType.LoseByHero, OfferType.PlayByHero,
        OfferType.Resource, OfferType.Arena, OfferType.PlayCount,
    ];

    /// <summary>No offer has popped up in this run.</summary>
    public bool showOfferState = true;

    /// <summary>None has on this visit to the lobby.</summary>
    public bool showFirstTimeOfferState = true;

    private bool setFirstHeroNewState;

    /// <summary>True when an offer has popped up, or when nothing may pop up now.</summary>
    public bool CheckOffersState()
    {
        if (TutorialManager.Instance.IsNewcomer || PageManager.Existing?.GetActivePage() is not UIManager lobby)
            return true;

        if (!setFirstHeroNewState)
            SetOfferData(OfferType.GetNewHero, StarterHero);
        setFirstHeroNewState = true;

        var isShown = (showFirstTimeOfferState && PopUpOrder.Any(kind => ShowLatest(kind, onlyNeverShown: true)))
            || (showOfferState && PopUpOrder.Any(kind => ShowLatest(kind, onlyNeverShown: false)));

        // The check may have started an offer, or switched off the one on the button.
        lobby.shopButtonUI.SetNotificationState();
        return isShown;
    }

    /// <summary>False for a hero who is too near his top level to use the cards. None while that can't be told.</summary>
    private static bool? CanUseCards(int heroId, BundlePacks? bundle)
    {
        if (bundle is null || Player.heroes.Find(owned => owned.heroid == heroId) is not { } hero)
            return null;

        var level = OwnedHeroes.LevelsOf(Rarity.Common).Find(row => row.level == hero.level);
        var room = level.cardNeededToFull - level.cardUsed;
        int[] held = [hero.cards, CardsOf("MainWeapon"), CardsOf("UltimateWeapon")];
        return held.Zip(bundle.Rewards, (cards, reward) => room - cards >= reward.GetValue()).All(fits => fits);

        int CardsOf(string item) => hero.Items.GetValueOrDefault(item)?.Cards ?? 0;
    }

    /// <summary>An offer that can never be sold is switched off instead.</summary>
    private bool ShowLatest(OfferType kind, bool onlyNeverShown)
    {
        var book = OfferBook.Open(kind);
        var entry = book.Entries.LastOrDefault(entry =>
            book.IsRunning(entry) && !entry.viewPopUp && (entry.firstTimeViewState || !onlyNeverShown));
        if (entry is null)
            return false;

        var offer = book.OfferOf(entry);
        var canSell = offer switch
        {
            null => false,
            { IsPack: true } => offer.Lead is not null,
            { IsArena: true } => offer.Lead is null ? null : true,
            _ => CanUseCards(OfferBook.KeyOf(entry), offer.Lead),
        };
        if (canSell is not { } isShown)
            return false;

        if (isShown)
        {
            (entry.viewPopUp, entry.firstTimeViewState) = (true, false);
            showOfferState = showFirstTimeOfferState = false;
            offer!.ShowPopUp();
        }

        entry.state = isShown;
        book.Save();
        return isShown;
    }
}
