/*
 * Decides how an upgrade is paid and draws the foot of the hero and item pop-ups. The subclass
 * supplies the hero, the key and the kind, from which State is read afresh at each use. Upgrade
 * packs the price into an Order and passes it to the subclass's Send, at once for gold or after a
 * confirmation for gems. When the answer is in, the subclass calls Store and ReportUpgrade, the
 * latter with that same Order.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Rewards;
using Roriv.Game.Shop.Cards;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>What the pop-ups for a hero's and for an item's next level share: the price, and the ways of paying it.</summary>
public abstract class UpgradePopUp : PopUpPage
{
    /// <summary>
    /// Stays -1, which stands for no choice yet, until ShowPage sets it.
    /// </summary>
    protected int heroId { get; set; } = -1;

    protected abstract string itemKey { get; }

    /// <summary>"Hero" or "Item", as it stands in the keys of texts and analytics.</summary>
    protected abstract string Kind { get; }

    /// <summary>
    /// CheckItemState gives null for a hero or item outside the catalogue, so this may be used only
    /// once ShowPage has found both there.
    /// </summary>
    protected UiItemManagerModel State => UiItemManager.Instance.CheckItemState(heroId, itemKey)!;

    protected static SocketIOController Socket => SocketIOController.Instance;

    /// <summary>
    /// An item's card icon goes by its rarity; a key that finds no item, such as the one for the
    /// hero's own level, gets the hero's icon.
    /// </summary>
    private Picture CardIcon => (Data.Instance.SCaches.FindHero(heroId)?.items.GetValueOrDefault(itemKey) is { } item
        ? VisualDataMenu.Instance.ShopData.shopCardTabData.GetItemPowerPointIcon(item.Rarity)
        : VisualDataMenu.Instance.ShopData.shopCardTabData.heroPowerPointIcon).itemIcon;

    public override void HidePage(object? data) => EventManager.Instance.SendGlobalEvent("UpgradePopUpState", false);

    protected abstract void Send(Order order);

    /// <summary>Pays with gold, offers gems for what is missing, or else the shop.</summary>
    protected virtual void Upgrade()
    {
        var state = State;
        // Too few cards, a lock or the top level: the click then leads to buying cards, or to a
        // warning why that cannot be done.
        if (state.state != ItemState.LevelUp)
        {
            OnBuyHeroCardBtnClick();
            return;
        }

        var gold = state.itemLevelUpData.goldRequired;
        var hasGold = Utility.Instance.HasEnoughResource(CurrencyType.Gold, gold);
        // Zero marks a payment in gold, and ReportUpgrade tells the two ways apart by it.
        var gems = hasGold ? 0 : Utility.Instance.GetExChangeGemValue(ExchangeType.Gold, gold);
        // Built before any question is asked, so that a late confirmation still pays for this
        // hero, item and price. The level is the wanted one, and the answers are checked against
        // it.
        var order = new Order(heroId, itemKey, state.level + 1, state.itemLevelUpData, UseGem: !hasGold, gems);
        if (hasGold)
        {
            Send(order);
        }
        else if (Utility.Instance.HasEnoughResource(CurrencyType.Gem, order.Gems))
        {
            var pay = new CallBacks { confirmCallback = () => Send(order) };
            PageManager.Instance.ShowPageByName(
                nameof(UseGemPopUp), saveLast: true, new UseGemModel { gemValue = order.Gems, callback = pay });
        }
        else
        {
            // The callback given here runs first and goes back a page; OpenShopPopUp appends its
            // own step, which opens the shop at the gold tab.
            var leave = new CallBacks
            {
                confirmCallback = () => PageManager.Instance.BackToLastPage(),
                value = (int)CurrencyType.Gold,
            };
            PageManager.Instance.ShowPageByName(nameof(OpenShopPopUp), saveLast: true, leave);
        }
    }

    /// <summary>Stores what both kinds of answer hold.</summary>
    protected static void Store(UpgradeAnswer answer)
    {
        // Pending rewards go in first, so that the items and balances of the answer have the last
        // word.
        RewardManager.Existing?.ApplyPending();
        OwnedHeroes.Find(answer.HeroId)?.Items = answer.Items;
        Data.Instance.SPlayerProfile.player.SetBalances(answer.Gold, answer.Gem, cash: answer.Cash);
        CurrenciesManager.Existing?.SetIncreaseCurrencies();
    }

    protected void ReportUpgrade(Order order, string part, int power)
    {
        // Either gems or gold are reported, and the cards in both cases. An item upgrade for 20
        // gems and 10 cards sends Gem 20 as CoinForUpgradeItem and ItemCard 10 as UpgradeItem.
        if (order.Gems > 0)
            Sink("Gem", order.Gems, $"CoinForUpgrade{Kind}", "Exchange");
        else
            Sink("Coin", order.Price.goldRequired, $"Upgrade{Kind}", "Upgrade");
        Sink($"{Kind}Card", order.Price.cardRequired, $"Upgrade{Kind}", "Upgrade");
        AnalyticsManager.Design("Heroes", order.HeroId, part, power);

        static void Sink(string currency, int amount, string itemId, string itemType) =>
            AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Sink, currency, amount, itemId, itemType);
    }

    /// <summary>The buttons at the foot, or why there are none.</summary>
    protected IElement Footer(UiItemManagerModel state, Phrase lockReason)
    {
        if (!state.IsUnlocked)
            return Row(gap: 14, Kit.Icon("lock", 60), Kit.Title(lockReason, 34).Named("LockReason")).Tall(96);
        // Has to return before the price is read: at the top level itemLevelUpData is the table's
        // second row and not a next level.
        if (state.state == ItemState.MaxLevel)
            return Kit.Title(Strings.Entry("Upgrade", "MaxLevel"), 44).Tinted(Palette.Saffron.Light).Tall(96);

        var gold = state.itemLevelUpData.goldRequired;
        var price = Amount.Price(CurrencyType.Gold, gold);
        // Both buttons take clicks in every state that gets here. The one for cards merely looks
        // locked, and its handler then explains why; the other turns green only when there are
        // cards enough.
        return Row(gap: 24,
            Kit.Button(Palette.Turquoise, OnBuyHeroCardBtnClick, height: 96,
                    Kit.Image(CardIcon, 56), Kit.Title(Strings.Entry("Upgrade", "BuyCards"), 32))
                .Set(button => button.LooksLocked = BuyCardState(state) != BuyCardButtonState.OK).Named("BuyCards"),
            Kit.Button(state.state == ItemState.LevelUp ? Palette.Pistachio : Palette.Iris, Upgrade, height: 96,
                Kit.Title(Strings.Entry("Upgrade", "Upgrade"), 38), price).Named("Confirm"));
    }

    /// <summary>
    /// A tutorial that is due outranks the rest. Otherwise the cards used so far and those held are
    /// set against the full need of 50, say: 30 and 15 give OK, 35 and 15 give Lock.
    /// </summary>
    private static BuyCardButtonState BuyCardState(UiItemManagerModel state) =>
        TutorialManager.Instance.IsDue(HeroFacts.tutorial_HeroLevelup) ? BuyCardButtonState.Tutorial
        : state.CanTakeMoreCards ? BuyCardButtonState.OK
        : BuyCardButtonState.Lock;

    private void OnBuyHeroCardBtnClick()
    {
        // Judged anew at the click, since cards or the tutorial may have changed after the footer
        // was drawn.
        switch (BuyCardState(State))
        {
            case BuyCardButtonState.Tutorial:
                Utility.Instance.SetWarningDescription("Shop", "FinishTutorialToBuyCard");
                break;
            case BuyCardButtonState.Lock:
                Utility.Instance.SetWarningDescription("Shop", $"YouCanNotBuy{Kind}Card");
                break;
            default:
                var wanted = new BuyCardPopUpData
                {
                    heroId = heroId,
                    itemKey = itemKey == UiItemManager.HeroLevelKey ? "" : itemKey,
                };
                PageManager.Instance.ShowPageByName(BuyCardOfferPopUpController.PageName, saveLast: true, wanted);
                break;
        }
    }

    /// <summary>What is asked for, kept apart from the pop-up, which may show something else by the answer.</summary>
    protected sealed record Order(int HeroId, string ItemKey, int Level, HeroLevel Price, bool UseGem, int Gems);
}
