using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Items;

/// <summary>A card that sells one reward of the catalogue. A click anywhere on it is a click on its price.</summary>
public abstract class SlotShopItem(Slot slot, BaseRewardModel reward) : BaseShopItem
{
    private Button myButton = null!;
    private Node footer = null!;
    private bool? shownAsClaimed;

    public Slot slot { get; } = slot;

    protected BaseRewardModel Reward { get; } = reward;

    public PurchasePrice price => slot.Price;

    /// <summary>Read from the store, whose catalogue may be newer than this card.</summary>
    protected bool IsClaimed => Data.Instance.SShop.Shop.FindDaily(slot.Category, slot.Id) is { Claimed: true };

    protected bool IsDaily => slot.Category == "DailyOfferPacks";

    /// <summary>The goods, which pale once they have been had.</summary>
    protected Node niche { get; set; } = null!;

    public abstract void Select();

    /// <summary>The shop waits for the answer, since a reload may replace this card meanwhile.</summary>
    public void Buy() =>
        BuyManager.Instance.Buy(slot, new Buyer(ShopManager.Existing!, Show, Report, Failed: IsDaily ? Reload : null));

    protected static void Reload() => ShopManager.Existing?.ReloadShop();

    /// <summary>Buys what is free at once, and asks about the rest if the player can pay it.</summary>
    protected void Offer()
    {
        if (price.IsFree)
            Buy();
        else if (Checkout.CanPay(price))
            Ask();
    }

    protected virtual void Ask() =>
        PurchasePopUp.Ask(Reward, price, Buy, IsDaily ? Data.Instance.SShop.Shop.DailyOfferPacks.ExpireTime : null);

    protected virtual void BuyComplete(ShopPurchase purchase) =>
        RewardManager.Instance.ShowReward(purchase.Rewards, new BaseClaimModel { placeType = Place.Shop });

    /// <summary>What follows a purchase whether or not the card is still there.</summary>
    protected abstract void Report(ShopPurchase purchase);

    /// <summary>What takes the price's place once the slot has been had.</summary>
    protected abstract Node ClaimedView();

    /// <summary>The place of the price, at the card's foot.</summary>
    protected Node Footer(float height) => footer = Group().Tall(height).FillWidth();

    protected override Node Build()
    {
        myButton = Kit.Pressable(base.Build(), Select);
        return myButton.Named(IsDaily ? $"Daily {slot.Id.Split('-')[^1]}" : $"Pack {slot.Id}");
    }

    protected override void OnEnabled() => Refresh();

    protected virtual void Refresh()
    {
        if (shownAsClaimed == IsClaimed)
            return;
        shownAsClaimed = IsClaimed;
        myButton.Interactable = !IsClaimed;
        (niche.Grey, niche.Alpha) = IsClaimed ? (0.7f, 0.6f) : (0, 1);
        footer.DestroyChildren();
        footer.Add(IsClaimed
            ? ClaimedView().Fill().With(Kit.Well()).Named("Claimed")
            : new ItemPriceLabel(footer.Height).FillWidth().Init(price, Select).Node);
    }

    private void Show(ShopPurchase purchase)
    {
        if (Exists)
            Refresh();
        BuyComplete(purchase);
    }
}
