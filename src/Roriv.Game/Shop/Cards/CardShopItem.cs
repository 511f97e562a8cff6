using Roriv.Game.Heroes.Detail;
using Roriv.Game.Rewards;
using Roriv.Game.Rewards.Choosing;

namespace Roriv.Game.Shop.Cards;

/// <summary>One pack of cards with its price. In the shop the player chooses who gets them before he pays.</summary>
/// <param name="wanted">The hero or item of the upgrade pop-up that it was opened from, if any.</param>
public sealed class CardShopItem(CardPack slot, BuyCardPopUpData? wanted) : Component
{
    private BaseRewardModel Cards => slot.Reward!;

    public void Select()
    {
        if (!Checkout.CanPay(slot.Price, beforeLeaving: wanted is null ? null : CloseOffer))
            return;
        if (wanted is not null)
            SendBuyRequest(wanted.heroId, wanted.itemKey);
        else
            ChoosableReward.Open(Cards, new ShopCardCalimModel { placeType = Place.Shop, callBack = SendBuyRequest });
    }

    protected override Node Build()
    {
        var row = Row(gap: 6,
            new Amount(Goods.CardOf(Cards), $"{RewardAmount.Of(Cards)}", height: 56),
            Spacer(),
            new ItemPriceLabel(height: 72).Wide(156).Init(slot.Price, Select));
        return Kit.Pressable(row.Padded(8, 0).Tall(92).FillWidth().With(Kit.Well()), Select).Named($"Pack {slot.Id}");
    }

    private static void CloseOffer()
    {
        if (PageManager.Instance.activePopUp is BuyCardOfferPopUpController)
            PageManager.Instance.BackToLastPage();
    }

    /// <summary>Another page waits for the answer: the choice covers the shop, and the offer may be closed early.</summary>
    private void SendBuyRequest(int heroId, string itemKey)
    {
        var bought = new BuyCardPopUpData { heroId = heroId, itemKey = itemKey };
        Page waiting = wanted is null ? RewardManager.Instance : CharacterDetailPageController.Instance;
        var buyer = new Buyer(waiting, purchase => ShowReward(purchase, bought), _ => Report(bought));
        Checkout.AskIfSure(slot.Price, () => BuyManager.Instance.Buy(slot, buyer, heroId, itemKey));
    }

    private void ShowReward(ShopPurchase purchase, BuyCardPopUpData bought)
    {
        if (wanted is null)
        {
            RewardManager.Instance.ShowReward(purchase.Rewards, new BaseClaimModel { placeType = Place.Shop });
            return;
        }

        CloseOffer();
        CharacterDetailPageController.Instance.OnBuyCardComplete(purchase.Rewards, bought);
    }

    private void Report(BuyCardPopUpData bought)
    {
        var isForHero = bought.itemKey == "";
        AnalyticsManager.Design(
            $"BuyChoosable{(isForHero ? "Hero" : "Item")}PowerPointPack",
            slot.Category, slot.Id, wanted is null ? "Shop" : "CharacterDetail");
        ShopAnalytics.Source(Cards, isForHero ? $"{bought.heroId}" : $"Hero{bought.heroId}Item{bought.itemKey}", "Purchase");
    }
}
