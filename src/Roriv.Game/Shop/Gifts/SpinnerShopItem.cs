using Roriv.Game.Rewards;
using Roriv.Game.Shop.Items;

namespace Roriv.Game.Shop.Gifts;

/// <summary>The prize wheel's card: asks the server for a spin, plays it, and hands the prize to the reward page.</summary>
public sealed partial class SpinnerShopItem : BaseShopItem
{
    private const string Request = "PurchaseFortuneWheel";
    private const float CollectSeconds = 1.35f;

    private readonly RepeatedRequest refresh = new();

    /// <summary>From the request until the prize is shown.</summary>
    private bool spinning;

    /// <summary>Paid for, and not yet handed to the reward page.</summary>
    private List<BaseRewardModel>? prize;

    private static FortuneWheelDataType Wheel => Data.Instance.SFortuneWheel.fortuneWheelDataType;

    private static bool HasWheel => Data.Instance.SFortuneWheel.receiveData;

    /// <summary>The request outlasts the card's showing: a player who comes back may still have to wait for his spin.</summary>
    private bool IsBusy => spinning || AccountChange.IsUnderWay(Request);

    public static bool IsFortuneWheelFree() => HasWheel && Wheel.price.IsFree;

    /// <summary>For the badges' sake: the card's own countdown runs only while it is seen.</summary>
    public static void AskIfFreeSpinIsDue()
    {
        if (HasWheel && !Wheel.price.IsFree && Clock.Now >= Wheel.unlockFreeSpinTime)
            SocketIOController.Instance.GetFortuneWheel();
    }

    public void Init()
    {
        if (!HasWheel || spinning)
            return;
        if (pickerWheel.PieceCount == 0)
            pickerWheel.Init(Wheel.rewards);
        pickerWheel.SetToDefault();
        ShowButtons();
    }

    public void Spin()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (HasWheel && !IsBusy && Checkout.CanPay(Wheel.price))
            Buy(IsFortuneWheelFree(), Wheel.spinId);
    }

    protected override void OnCreated()
    {
        this.Listen("SwitchPage", () => spinnerDialogBox.Reset());
        this.Listen(SocketIOController.Instance, socket => ref socket.GetFortuneWheelComplete, _ =>
        {
            refresh.Stop();
            Init();
        });
    }

    /// <summary>Something has taken the screen in mid-spin: the prize is the player's all the same.</summary>
    protected override void OnDisabled()
    {
        if (!spinning)
            return;
        pickerWheel.SetToDefault();
        if (EndSpin() is { } won)
            Checkout.ApplyUnseen(won);
    }

    private static void Store(FortuneWheelPurchaseData spin, bool wasFree)
    {
        (Wheel.price, Wheel.spinId, Wheel.unlockFreeSpinTime) = (spin.price, spin.spinId, spin.unlockFreeSpinTime);
        Data.Instance.SPlayerProfile.player.SetBalances(spin.gold, spin.gem, spin.rewardToken, spin.cash);
        EventManager.Instance.SendGlobalEvent("ResetTabsNotification");

        var name = wasFree ? "FreeShopFortuneWheel" : "SpinShopFortuneWheel";
        if (!wasFree)
        {
            ShopAnalytics.Count(name);
            ShopAnalytics.Sink(GAResourceEventCurrencyType.Gem, spin.price.Cost, name);
        }

        ShopAnalytics.Count("ShopFortuneWheel", $"Slot{spin.order + 1}");
        foreach (var reward in spin.rewards)
        {
            ShopAnalytics.Source(reward, name, "Reward");
            ShopAnalytics.Contents(reward, $"{name}Chest", "Reward");
        }
    }

    private void Buy(bool isFree, int spinId)
    {
        var change = new AccountChange(
            this, Request, () => SocketIOController.Instance.PurchaseFortuneWheel(isFree, spinId))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            Failed = () =>
            {
                Wheel.spinId++;
                Recover();
            },
        };
        change.On(socket => ref socket.PurchaseFortuneWheelComplete, spin =>
        {
            if (spin.status)
                change.Take(() => Store(spin, isFree), () => StartSpin(spin), () => Checkout.ApplyUnseen(spin.rewards));
        });
        if (change.Start())
            BeginSpin();
    }

    private void BeginSpin()
    {
        spinning = true;
        LoaderManager.Instance.Show(showImage: false);
    }

    private void StartSpin(FortuneWheelPurchaseData spin)
    {
        if (spin.order < 0 || spin.order >= pickerWheel.PieceCount || spin.rewards.Count == 0)
        {
            Checkout.ApplyUnseen(spin.rewards);
            Recover();
            return;
        }

        BeginSpin();
        prize = spin.rewards;
        PhysicalBack.Hold(this);
        ShowButtons();
        pickerWheel.Spin(spin.order, () =>
        {
            pickerWheel.SetToCollect(spin.order);
            EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
            After(CollectSeconds, ShowReward);
        });
    }

    private void ShowReward()
    {
        var won = EndSpin();
        ShowButtons();
        RewardManager.Instance.ShowReward(won, new BaseClaimModel { placeType = Place.FortuneWheel });
    }

    private void Recover()
    {
        EndSpin();
        ShowButtons();
        Utility.Instance.SetWarningDescription("Shop", "SpinFortuneWheelGetError");
    }

    /// <summary>Gives the mouse and the back key back, and yields the prize that is still owed.</summary>
    private List<BaseRewardModel>? EndSpin()
    {
        var won = prize;
        (spinning, prize) = (false, null);
        PhysicalBack.Release(this);
        Checkout.Uncover();
        return won;
    }

    private void SetFinishTimer() => refresh.Start(this, () => SocketIOController.Instance.GetFortuneWheel());
}
