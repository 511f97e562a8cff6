using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Inbox;
using Roriv.Game.Shop;
using static Roriv.Game.Shop.ItemPriceLabel;

namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>One theme of a chooser: selected, to be selected, or locked behind a price, the pass or the calendar event.</summary>
public sealed partial class ThemePopupItem(LobbyThemeModel themeModel, Action<int> onSelect, Action<int> onBuyComplete)
    : Component
{
    private const float RepeatSeconds = 0.5f;

    private PurchasePrice purchasePrice = new();

    public int Id => themeModel.Id;

    public bool IsSeletced { get; private set; }

    /// <summary>Shows it as the stores have it now.</summary>
    public void Refresh(bool selected)
    {
        var isLock = !OwnedThemes.Has(Id);
        IsSeletced = selected && !isLock;
        icon.Node.Grey = isLock ? 0.8f : 0;
        lockObject.SetActive(isLock);
        priceLabel.SetActive(isLock);
        selectedObject.SetActive(IsSeletced);
        selectButton.SetActive(!isLock && !IsSeletced);
        if (isLock && ThemeOffers.WaitsInInbox(Id))
            priceLabel.Init(purchasePrice, null, InboxWatch.OpenInbox, PriceLabelMode.Inbox);
        else if (isLock)
            SetPriceData();
    }

    public void OnClickSelectButton()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        onSelect(Id);
    }

    public void OnClickBuyButton()
    {
        var price = purchasePrice;
        if (!price.IsInCredits && !price.IsAffordable)
        {
            AudioManager.Sfx("SFX_Error_Button");
            return;
        }

        AudioManager.Sfx("SFX_Correct_Button");
        Checkout.Pay(price, payment => Buy(price, payment));
    }

    private void SetPriceData()
    {
        var bundle = ThemeOffers.BundleOf(Id);
        purchasePrice = bundle?.Price ?? themeModel.Price;
        if (ThemeOffers.IsBattlePassReward(Id))
            priceLabel.Init(purchasePrice, null, ThemeOffers.SourcesOf(Id).OpenBattlePass, PriceLabelMode.BattlePass);
        else if (ThemeOffers.IsCalendarEventReward(Id))
            priceLabel.Init(purchasePrice, null, ThemeOffers.SourcesOf(Id).OpenCalendarEventPage, PriceLabelMode.CalendarEvent);
        else
            priceLabel.Init(purchasePrice, bundle?.Worthiness, OnClickBuyButton);
    }

    private void Buy(PurchasePrice price, Payment payment)
    {
        var change = new AccountChange(this, "PurchaseLobbyTheme",
            () => SocketIOController.Instance.PurchaseLobbyTheme(Id, Party.Exists, payment.Marketplace, payment.Token))
        {
            RepeatEvery = RepeatSeconds,
            Failed = Checkout.Refused,
        };
        change.On(socket => ref socket.PurchaseLobbyThemeComplete, (themeId, gold, gem, rewardToken, cash, status) =>
        {
            if (themeId != Id)
                return;

            var isBought = status is "ok" or "already";
            change.Take(
                store: () =>
                {
                    Checkout.Uncover();
                    Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken, cash);
                    if (isBought)
                        Own(price);
                    EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
                },
                show: isBought ? () => onBuyComplete(Id) : Checkout.Refused);
        });
        Checkout.Start(change);
    }

    /// <summary>The shop is not fetched again, and must not go on offering what he has.</summary>
    private void Own(PurchasePrice paid)
    {
        OwnedThemes.Add(Id);
        MarketplaceManager.ConsumeFromWallet(paid.Value);
        if (ThemeOffers.BundleOf(Id) is { } bundle)
            Data.Instance.SShop.Shop.BundlePacks.Remove(bundle);
    }
}
