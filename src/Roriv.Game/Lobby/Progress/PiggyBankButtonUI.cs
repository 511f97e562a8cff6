using Roriv.Game.Shop.PiggyBank;

namespace Roriv.Game.Lobby.Progress;

/// <summary>
/// The piggy bank: locked by trophies, locked for a while, or filling. It shows a saved value and counts up to the real one.
/// </summary>
public sealed partial class PiggyBankButtonUI : ProgressWidget
{
    private const string SavedKey = "PiggyBankData";
    private const string HandKey = "OpenPiggyBankTutorialShow";

    private readonly RepeatedRequest request = new();
    private readonly PacedCall askAgain;
    private bool refreshState;

    public PiggyBankButtonUI() => askAgain = new(GetPiggyData);

    private static PiggyBankDataModel Bank => Stores.SPiggyBank.piggyBankData;

    private static PiggyBankState State =>
        !Bank.state ? PiggyBankState.LockedInTrophy : Bank.locked ? PiggyBankState.LockedByTimer : PiggyBankState.Unlocked;

    private static int? SavedValue =>
        SaveManager.Load<PiggyBankSavedData>(SavedKey) is { } saved && saved.publicId == OwnId ? saved.lastPiggyReward : null;

    public void Init()
    {
        this.Listen("RefreshPiggyBankData", GetPiggyData);
        this.Listen("UnlockPiggyBank", () =>
        {
            GetPiggyData();
            ShowHand(true);
        });
        GetPiggyData();
    }

    public void GetPiggyBankComplete(PiggyBankDataModel? bank)
    {
        request.Stop();
        if (bank is null)
            return;

        (Stores.SPiggyBank.piggyBankData, Stores.SPiggyBank.receiveData) = (bank, true);
        RefreshData();
    }

    public void RefreshData()
    {
        // Without the answer the bank would pass for locked, and the saved value would be lost.
        if (!Stores.SPiggyBank.receiveData)
            return;

        Unlocked.PiggyBank |= Bank.state;
        ShowLook(State, isFull: false);
        if (State != PiggyBankState.Unlocked)
        {
            SaveManager.DeleteKey(SavedKey);
            piggyAnimator.Play("UIIdle");
            if (State == PiggyBankState.LockedByTimer)
                timer.Show(Bank.unlockedTime, TimerType.Auto, OnFinishPiggyExpireTime);
        }
        else if (refreshState)
        {
            piggyAnimator.Play("RefreshData");
        }
        else
        {
            UpdateUnlockedState();
        }
    }

    /// <summary>
    /// Flies in what the bank has gained since it was last shown. The first time there is nothing to compare with.
    /// </summary>
    public void CollectPiggyReward()
    {
        if (State != PiggyBankState.Unlocked)
            return;

        if (IsWithheld || SavedValue is not { } before)
            SaveValue();
        else if (Bank.currentValue > before)
            Refill(before).Forget();
    }

    public void Select()
    {
        if (!Has(Stores.SPlayerData.receiveData))
            return;

        if (LobbyPage.IsTeamUpReady())
        {
            Utility.Instance.SetWarningDescription("PiggyBank", "LockPiggyBankInTeamUpState");
        }
        else if (State == PiggyBankState.Unlocked)
        {
            Confirm();
            Open(PiggyBankPopUpController.PageName, saveLast: false);
            ShowHand(false);
        }
        else if (State == PiggyBankState.LockedByTimer)
        {
            var text = Strings.Get("PiggyBank", "PiggyBankIsLockedByTimer").Replace("{time}", timer.timer.Text.Trim());
            Utility.Instance.SetWarningDescription(text, TextType.Warning);
        }
        else
        {
            FeatureLock.Explain(EventType.PiggyBank, "PiggyBank", "PiggyBankIsLocked");
        }
    }

    protected override void OnEnabled()
    {
        RefreshData();
        handTutorialObject.SetActive(SaveManager.Load<bool>(HandKey));
    }

    private static void SaveValue() =>
        SaveManager.Save(SavedKey, new PiggyBankSavedData { lastPiggyReward = Bank.currentValue, publicId = OwnId });

    private void GetPiggyData() => request.Start(this, () => SocketIOController.Instance.GetPiggyBank());

    private void UpdateUnlockedState()
    {
        refreshState = false;
        var value = Math.Min(SavedValue ?? int.MaxValue, Bank.currentValue);
        var isFull = value >= Bank.min;
        ShowValue(value);
        ShowLook(PiggyBankState.Unlocked, isFull);
        piggyAnimator.Play(isFull ? "PiggyBankCanState" : "PiggyBankIdleState");
        if (isFull)
            timer.Show(Bank.expireTime, TimerType.Auto, OnFinishPiggyExpireTime);
    }

    private async Task Refill(int before)
    {
        if (!await Receive("PiggyReward", Bank.currentValue - before))
            return;

        await Tween.Count(before, Bank.currentValue, 0.4f, ShowValue).For(this);
        SaveValue();
        RefreshData();
    }

    private void OnFinishPiggyExpireTime()
    {
        SaveManager.DeleteKey(SavedKey);
        refreshState = true;
        askAgain.Request(this);
    }

    private void ShowValue(int value) => piggyBankSlider.Show(value, Bank.min);

    private void ShowHand(bool isShown)
    {
        SaveManager.Save(HandKey, isShown);
        handTutorialObject.SetActive(isShown);
    }
}
