/*
 * Ties a card's button id to an item of the running event's shop, shows its price or prices, and
 * carries a purchase from tap to answer. UpdatePrices sets itemModel on creation and whenever the
 * event page raises OnCurrenciesUpdated. A tap stores priceID and, if the price is affordable,
 * asks for confirmation before TryBuy sends the request. The answer updates the balances and the
 * shared event record, then announces the change.
 */
using Roriv.Game.Rewards;
using Roriv.Game.Shop;
using static Roriv.Game.Events.Calendar.RunningEvent;

namespace Roriv.Game.Events.Calendar.Seasons;

/// <summary>Sells one item of the event's shop. It is attached to a card, which places its labels.</summary>
public class CalendarEventItem(string buttonId, float priceHeight) : Component
{
    public readonly ItemPriceLabel priceLabel = new(priceHeight);
    public readonly Node purchasedLabel = Festive.Ticked(Festive.EventText("Purchased"), priceHeight).Named("Purchased").Hidden();

    protected CalendarEventShopItemModel itemModel = new();
    protected string priceID = "";

    /// <summary>Of the purchase under way; empty when there is none.</summary>
    private string _idempotencyKey = "";

    public ItemPriceLabel? priceLabel2 { get; protected init; }

    /// <summary>Is given the reward's amount, on a card that shows it.</summary>
    public Action<int>? ShowValue { get; init; }

    protected PurchasePrice? TappedPrice => priceID switch
    {
        "Price1" => itemModel.price1,
        "Price2" => itemModel.price2,
        _ => null,
    };

    private static CalenderEventsManager? EventPage => CalenderEventsManager.Existing;

    public virtual void UpdatePrices()
    {
        // The lookup takes two steps: button "1/gold" gives item id "tulips-gold", which is then
        // sought among the event's items. If either step finds nothing, itemModel becomes an empty
        // record and both prices are hidden.
        var itemId = Data.Instance.CalendarEventShopData.PurchaseButtons.Find(row => row.ButtonId == buttonId)?.ItemId;
        var listed = Event.ShopItems.Find(item => item.uniqueId == itemId);
        itemModel = listed ?? new();
        purchasedLabel.SetActive(IsPurchased());
        Offer(priceLabel, listed?.price1, "Price1");
        Offer(priceLabel2, listed?.price2, "Price2");
        if (itemModel.reward is { } reward)
            ShowValue?.Invoke(reward.GetValue());
    }

    public virtual void OnClickBuyButton(string priceId)
    {
        priceID = priceId;
        if (HasEnoughCurrency())
        {
            Checkout.AskIfSure(TappedPrice, TryBuy, Event.EndDate);
            return;
        }

        WarnOfShortfall();
        EventPage?.PlayKeyFeedback();
    }

    public bool HasEnoughCurrency() => TappedPrice?.IsAffordable == true;

    /// <summary>
    /// An item that can be bought repeatedly never counts as purchased, even if its id is in the
    /// list.
    /// </summary>
    public bool IsPurchased() => itemModel.isSinglePurchase && Event.PurchasedItems.Contains(itemModel.uniqueId);

    public void TryBuy()
    {
        // The key doubles as a busy flag: further calls do nothing until an answer or a failure
        // empties it.
        if (_idempotencyKey != "" || EventPage is not { } page)
            return;

        // Local copies tie the request to this purchase, since UpdatePrices may replace itemModel
        // and another tap may change priceID before the answer comes. A repeated send carries the
        // same key.
        var (item, priceId, key) = (itemModel, priceID, _idempotencyKey = Guid.NewGuid().ToString());
        var change = new AccountChange(page, "PurchaseCalendarEventShopItem",
            () => SocketIOController.Instance.PurchaseCalendarEventShopItem(item.uniqueId, priceId, key))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            WhenBusy = WhenBusy.Queue,
            Failed = () =>
            {
                _idempotencyKey = "";
                Checkout.Refused();
            },
        };
        change.On(socket => ref socket.PurchaseCalendarEventShopItemComplete, (rewards, a, b, answeredKey, _, currencies) =>
        {
            // An answer with a different key belongs to another purchase, perhaps one made from
            // another card.
            if (answeredKey != key)
                return;

            change.Take(
                store: () => OnPurchaseComplete(item, a, b, currencies),
                show: () => RewardManager.Instance.ShowReward(rewards, Claim()),
                unseen: () => Checkout.ApplyUnseen(rewards));
        });
        Checkout.Start(change);
    }

    protected static void WarnOfShortfall() => Utility.Instance.SetWarningDescription("UI", "not enough resources to buy");

    protected override void OnCreated()
    {
        UpdatePrices();
        if (EventPage is not { } page)
            return;

        // The page's event would otherwise go on calling this item after its destruction.
        page.OnCurrenciesUpdated += UpdatePrices;
        WhenDestroyed(() => page.OnCurrenciesUpdated -= UpdatePrices);
    }

    /// <summary>
    /// Accepts a null label, because a card with a single price has no second one. Without a price
    /// the label is only hidden and keeps its earlier contents.
    /// </summary>
    private void Offer(ItemPriceLabel? label, PurchasePrice? price, string priceId)
    {
        label?.SetActive(price is not null && !IsPurchased());
        if (price is not null)
            label?.Init(price, () => OnClickBuyButton(priceId));
    }

    private void OnPurchaseComplete(CalendarEventShopItemModel item, int resourceA, int resourceB, PlayerCurrencyModel currencies)
    {
        _idempotencyKey = "";
        Checkout.Uncover();
        StoreBalances(currencies);
        if (item.isSinglePurchase && !Event.PurchasedItems.Contains(item.uniqueId))
            Event.PurchasedItems.Add(item.uniqueId);
        (Event.ResourceA, Event.ResourceB) = (resourceA, resourceB);
        // Comes last, so that listeners already find the new balances and the purchased item.
        AnnounceCurrencies();
    }
}
