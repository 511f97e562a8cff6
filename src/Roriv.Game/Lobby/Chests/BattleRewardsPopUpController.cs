using Roriv.Game.Shop;
using Roriv.Game.Tutorials;
using static Roriv.Game.Lobby.Chests.ChestControllerInMenuUI;

namespace Roriv.Game.Lobby.Chests;

/// <summary>A chest from close up, with the one thing that can be done with it now. The slot sends the request.</summary>
public sealed partial class BattleRewardsPopUpController : PopUpPage
{
    public const string PageName = "BattleRewardsPopUp";

    private BattleRewardsModel chestPopUpData = new();

    private static TutorialManager Tutorials => TutorialManager.Instance;

    private static bool IsTeaching => Tutorials.GetCurrentTutorial()?.tutorialName == tutorial_BattleReward;

    private bool CostsGems => chestPopUpData.state is ChestState.Lock or ChestState.Opening or ChestState.IsInQueue;

    /// <summary>It is shown again without data when a question above it has closed.</summary>
    public override void ShowPage(object? data)
    {
        if (data is BattleRewardsModel model)
        {
            chestPopUpData = model;
            if (IsTeaching)
                Tutorials.SleepTutorial().Forget();
            else
                Tutorials.HideTutorial();
        }

        if (chestPopUpData.state == ChestState.NoChest)
        {
            Back();
            return;
        }

        Draw();
        if (chestPopUpData.state == ChestState.Avaialbe)
            Tutorials.ShowNextStep(tutorial_BattleReward);
    }

    public void Confirm()
    {
        if (IsTeaching)
            Tutorials.SleepTutorial().Forget();
        AudioManager.Sfx("SFX_Correct_Button");
        if (!CostsGems)
        {
            Choose(useGem: false);
            return;
        }

        Root.SetActive(false);
        var canPay = Utility.Instance.HasEnoughResource(CurrencyType.Gem, chestPopUpData.value);
        var question = new CallBacks
        {
            confirmCallback = canPay ? Pay : OpenGemShop,
            price = new(CurrencyType.Gem, $"{chestPopUpData.value}"),
        };
        PageManager.Instance.ShowPageByName(
            canPay ? nameof(SureToBuyPopUp) : nameof(RequireGemPopUp), saveLast: true, question, changeBeforePageState: false);
    }

    public override void Back()
    {
        BackWithSound();
        if (IsTeaching)
            Tutorials.ShowBackStep(tutorial_BattleReward);
        else
            Tutorials.ShowTutorial();
    }

    /// <summary>The price falls as the timer runs.</summary>
    protected override void OnFrame()
    {
        if (!isActivated || chestPopUpData.state != ChestState.Opening)
            return;
        var price = ChestInMenuUI.PriceOf(chestPopUpData.battleRewards);
        if (price == chestPopUpData.value)
            return;
        chestPopUpData.value = price;
        DrawPrice();
    }

    private static void OpenGemShop() =>
        PageManager.Instance.ShowPageByName(
            ShopManager.PageName, data: new OpenShopData { fixOnTargetState = true, fixOnTargetType = "Gem" });

    /// <summary>The closing of the question has shown this pop-up again, and it must not be seen going.</summary>
    private void Pay()
    {
        Root.SetActive(false);
        Choose(useGem: CostsGems);
    }

    private void Choose(bool useGem)
    {
        base.Back();
        chestPopUpData.callback?.Invoke(chestPopUpData.battleRewards.id, useGem, chestPopUpData.state);
    }

    private void OnFinishTimer()
    {
        chestPopUpData.state = ChestState.Finished;
        Draw();
    }
}
