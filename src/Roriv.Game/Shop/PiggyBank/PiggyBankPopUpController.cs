using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.PiggyBank;

/// <summary>The piggy bank: how full it is, and buying its gems for credits once there are enough.</summary>
public sealed partial class PiggyBankPopUpController : PopUpPage
{
    public const string PageName = "PiggyBankPopUp";

    private float nextOink;

    private static PiggyBankDataModel Bank => Data.Instance.SPiggyBank.piggyBankData;

    private static bool canBuy => Bank.currentValue >= Bank.min;

    public override void ShowPage(object? data)
    {
        if (!Data.Instance.SPiggyBank.receiveData)
        {
            Back();
            return;
        }

        Fill();
        piggySkeleton.DefaultMix = 0.2f;
        piggySkeleton.Play(canBuy ? "jump" : "idle", loop: true);
    }

    public override void Back() => BackWithSound();

    public void OnBuyButtonClick()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var (price, gems) = (Bank.price, Bank.currentValue);
        if (canBuy)
            Checkout.Pay(price, payment => Purchase(price, gems, payment));
        else
            Utility.Instance.SetWarningDescription("PiggyBank", "YouCanNotBuy");
    }

    private static void Store(PiggyBankDataModel emptied, int gems)
    {
        Data.Instance.SPiggyBank.piggyBankData = emptied;
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        EventManager.Instance.SendGlobalEvent("RefreshPiggyBankData");
        AnalyticsManager.Design("PiggyBank", gems);
        AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Source, "Gem", gems, "PiggyBank", "Purchase");
    }

    private void Purchase(PurchasePrice price, int gems, Payment payment)
    {
        var change = new AccountChange(this, "PurchasePiggyBankReward",
            () => SocketIOController.Instance.PurchasePiggyBankReward(payment.Marketplace, payment.Token))
        {
            Failed = Checkout.Refused,
        };
        change.On(socket => ref socket.PurchasePiggyBankFailed, Fail);
        change.On(socket => ref socket.PurchasePiggyBankRewardComplete, (bank, gem, gold, rewardToken, cash, paidPurchaseCount) =>
        {
            if (bank is not { state: true, reward: { } reward })
            {
                Fail("invalid");
                return;
            }

            change.Take(
                store: () =>
                {
                    Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken, cash);
                    Checkout.Settle(price, paidPurchaseCount);
                    Store(bank, gems);
                },
                show: () => RewardManager.Instance.ShowReward(reward, new BaseClaimModel { placeType = Place.PiggyBank }));
        });
        Checkout.Start(change);

        void Fail(string status) => change.Take(
            store: () =>
            {
                if (status == "invalidtoken")
                    MarketplaceManager.ConsumeFromWallet(price.Value);
                Checkout.Uncover();
                Utility.Instance.SetWarningDescription("PiggyBank", "FailedToBuy");
            },
            show: Back);
    }

    private void OnPiggyClick()
    {
        if (canBuy || Clock.Time < nextOink)
            return;
        AudioManager.Sfx("SFX_PiggyBank");
        piggySkeleton.PunchScale(0.08f, 0.3f);
        nextOink = Clock.Time + (AudioManager.Instance.GetAudioClip("SFX_PiggyBank")?.audioClip?.Length ?? 0);
    }

    /// <summary>Under the wallet's question it stays: going back would close the question in its place.</summary>
    private void OnExpired()
    {
        EventManager.Instance.SendGlobalEvent("RefreshPiggyBankData");
        if (isActivated)
            Back();
    }
}
