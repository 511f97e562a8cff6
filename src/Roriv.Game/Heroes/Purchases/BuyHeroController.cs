using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Purchases;

/// <summary>A hero's price as a button, and his purchase from the wallet.</summary>
/// <param name="comeFrom">The page that it stands on.</param>
/// <param name="onShown">Runs once the reward page has been opened over that page.</param>
public sealed class BuyHeroController(Hero hero, string comeFrom, float height, Action? onShown = null)
    : PackPriceButton($"Buy in {comeFrom}", height)
{
    protected override PurchasePrice PriceWithoutPack => hero.price;

    public override void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        BuyHero();
    }

    /// <summary>The request names no price, so one that changes under the wallet's question is asked about anew.</summary>
    public void BuyHero()
    {
        var price = purchasePrice;
        if (!Checkout.CanPay(price))
            return;
        Checkout.Pay(price, payment =>
        {
            if (price == purchasePrice)
                Buy(price, payment);
            else
                BuyHero();
        });
    }

    protected override bool IsGoods(BaseRewardModel reward) => reward is HeroRewardModel sold && sold.Value.HeroId == hero.id;

    /// <summary>The page asks, because it builds its buttons anew whenever it likes.</summary>
    private void Buy(PurchasePrice price, Payment payment)
    {
        var change = new AccountChange(PageManager.Instance.GetPageByName(comeFrom)!, "PurchaseHero",
            () => SocketIOController.Instance.PurchaseHero(hero.id, payment.Marketplace, payment.Token))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            Failed = Checkout.Refused,
        };
        change.On(socket => ref socket.PurchaseHeroComplete, (rewards, gem, gold, rewardToken, cash, paidPurchaseCount) =>
        {
            if (rewards is null)
                return;
            change.Take(
                store: () =>
                {
                    Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken, cash);
                    AnalyticsManager.Design("Bundle", $"buyHero-{hero.id}", comeFrom);
                    Checkout.Settle(price, paidPurchaseCount);
                    NewLook.Wear(this, new HeroRewardModel(RewardsType.Hero, new(hero.id)), hero.id, skinId: 0);
                    AnalyticsManager.Design("BuyHeroComplete", hero.id);
                },
                show: () =>
                {
                    NewLook.Show(rewards);
                    onShown?.Invoke();
                },
                unseen: () =>
                {
                    Checkout.ApplyUnseen(rewards);
                    if (PageManager.Existing?.activePage is List.CharacterSelectPageController)
                        EventManager.Instance.SendGlobalEvent("ResetCharacterSelectPage");
                });
        });
        Checkout.Start(change);
    }
}
