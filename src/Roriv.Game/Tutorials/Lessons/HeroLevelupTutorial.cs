/*
 * Teaches two upgrades in a row, the hero's and then one of his items', across pages and pop-ups
 * that the player may open in any order. Page events arrive through the handlers set up in
 * BuildSteps; they ask the manager to step forward, step back, sleep or wake. ShowStep then
 * compares the current step with the state of the hero and his items, and shows it, jumps
 * elsewhere or leaves the screen clear. Done succeeds when both upgrades have been made.
 */
using Roriv.Game.Heroes;
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Heroes.List;
using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>The first upgrade of the first hero, and then of one of his items.</summary>
public sealed class HeroLevelupTutorial() : HeroPagesTutorial(HeroFacts.tutorial_HeroLevelup)
{
    /// <summary>
    /// Indexes into the list made by BuildSteps, where the way to the hero has to take up 0 and 1.
    /// The order there and these numbers must change together.
    /// </summary>
    private const int HeroStep = 2, HeroPopUpStep = 3, ItemStep = 4, ItemPopUpStep = 5;

    private TutorialDialogue dialogueStepFour = null!;
    private TutorialDialogue dialogueStepFive = null!;

    /// <summary>The item in the open pop-up can be upgraded.</summary>
    private bool itemUpgradeState;

    /// <summary>
    /// Heroes and items start at level 1 for this test, so level 2 on any of them counts.
    /// </summary>
    private static bool IsHeroUpgraded => Heroes.Exists(hero => hero.level > 1);
    private static bool IsItemUpgraded => Heroes.Exists(hero => hero.Items.Values.Any(item => item.Level > 1));

    /// <summary>The index of the step that the manager counts, which the pages' calls may have led away from ours.</summary>
    private static int ManagersStep => Manager.GetTutorialStep() - 1;

    public override async Task ShowTutorial(object? data)
    {
        await WaitFor(() => Stores.STrophyRoad);
        // The number of cards a common hero needs for level 2. The row has to exist in the table.
        var needed = Stores.SCaches.heroLevelups[Rarity.Common].Find(row => row.level == 2)!.cardRequired;
        // Both upgrades made means the lesson is over. Too few cards matter while the hero's
        // upgrade is still to come; once he has it, the lesson begins for the item alone.
        if (IsHeroUpgraded && IsItemUpgraded)
            SkipAhead();
        else if (!IsHeroUpgraded && Heroes[0].cards < needed)
            Manager.HideTutorial();
        else
            await Begin();
    }

    public override Task NextStep(object? data)
    {
        if (data is CharacterSelectBaseController card)
            TakeCard(card, hero => hero == FirstHero);
        // Advances for any data, a card included; ShowStep then decides whether the new step can
        // be shown.
        currentStep++;
        return ShowStep();
    }

    public override Task<bool> Done(object? data)
    {
        // Refuses to finish after just one of the two upgrades, so the tutorial stays current.
        if (!IsHeroUpgraded || !IsItemUpgraded)
            return Task.FromResult(false);
        TaskReport.Send(this, Name);
        return base.Done(data);
    }

    protected override async Task ShowStep()
    {
        // Clears the screen first, because several of the checks below leave without showing
        // anything.
        await ResetSteps(fast: true);
        // From the hero's page on, the hints are meant for the first hero. With no page data yet,
        // this does not hold the step back.
        var isOtherHero = currentStep >= HeroStep && characterSelectStateData is { selectedHeroId: not FirstHero };
        if (isOtherHero || (currentStep == ItemPopUpStep && !itemUpgradeState))
            return;
        // The hero's part is over once he is upgraded: step 2 leads on to the item at step 4, and
        // the pop-up step 3 leads back to the card.
        if (currentStep is HeroStep or HeroPopUpStep && IsHeroUpgraded)
            JumpTo(currentStep == HeroStep ? ItemStep : CardStep);
        // Hides the hint when the page says that no hero upgrade is possible. Missing page data
        // lets the step through.
        if (currentStep is HeroStep or HeroPopUpStep && characterSelectStateData is { hasLevelUp: false })
            return;
        if (currentStep is ItemStep or ItemPopUpStep && characterSelectStateData is { hasItemLevelUp: false })
            return;
        // The item's part is done already. With the hero done too, the lesson is skipped;
        // otherwise it sleeps, since his upgrade is still open.
        if (currentStep == ItemStep && IsItemUpgraded)
        {
            if (IsHeroUpgraded)
                SkipAhead();
            else
                await Manager.SleepTutorial();
            return;
        }

        await ShowStep(currentStep, reportsLast: true);
        if (currentStep == HeroStep)
            await Say("Black&White_UpgradeHero", dialogueStepFour);
        else if (currentStep == ItemStep)
            await Say("Black&White_UpgradeItem", dialogueStepFive);
    }

    protected override void BuildSteps()
    {
        AddWayToHero("HeroesHint", "HeroCardHint");
        AddStep("Hero", Hint.On<CharacterDetailPageController>("UpgradeHint", "Upgrade"));
        AddStep("UpgradeHero", Hint.On<UpgradeManager>("ConfirmHint", "Confirm"));
        // Looked up when needed, because which item can be upgraded changes with the player's
        // cards and coins.
        AddStep("Item", Hint.At("ItemHint", ItemToUpgrade));
        AddStep("UpgradeItem", Hint.On<UpgradeItemManager>("ConfirmHint", "Confirm"));
        root.Holding(
            dialogueStepFour = Bubbles.Aside("UpgradeHero", Anchor.Top, margin: 20),
            dialogueStepFive = Bubbles.Aside("UpgradeItem", Anchor.Bottom));

        On("UpgradeItemHasLevelUp", ItemHasLevelUp);
        On("UpgradeHero", _ => Manager.SleepTutorial().Forget());
        // The hero's pop-up is due at step 2 exactly, the item's from step 3 on. Opened at another
        // time, a pop-up puts the tutorial to sleep.
        On("ShowUpgradeHeroPopUp", _ => StepInto(HeroPopUpStep, ManagersStep == HeroStep, data: null));
        On("ShowUpgradeItemPopUp", popUp => StepInto(ItemPopUpStep, ManagersStep >= HeroPopUpStep, popUp));
        On("HideUpgradeHeroPopUp", _ => StepOutOf(HeroPopUpStep));
        On("HideUpgradeItemPopUp", _ => StepOutOf(ItemPopUpStep));
    }

    /// <summary>
    /// Picks the first item card on the open page whose state allows an upgrade, or null if the
    /// page is not on top or no item qualifies.
    /// </summary>
    private static CharacterDetailItemController? ItemToUpgrade() =>
        Hint.Top<CharacterDetailPageController>()?.Root.GetAllInChildren<CharacterDetailItemController>()
            .FirstOrDefault(card => UiItemManager.Instance.CheckItemState(FirstHero, card.itemKey)?.state == ItemState.LevelUp);

    /// <summary>
    /// Anything but a true value counts as not upgradable. The screen is refreshed at steps 4 and 5
    /// alone, where the flag or the item matters.
    /// </summary>
    private void ItemHasLevelUp(object? data)
    {
        itemUpgradeState = data is true;
        if (currentStep is ItemStep or ItemPopUpStep)
            ShowStep().Forget();
    }

    /// <summary>A pop-up that has only been covered by a question, as about its price, is at its step already.</summary>
    private void StepInto(int popUpStep, bool isDue, object? data)
    {
        // Three outcomes: already at the pop-up's step, wake up; due, move on with the data;
        // otherwise sleep. If the manager counts 4, ManagersStep is 3, so the hero's pop-up
        // opening again just wakes the tutorial.
        if (ManagersStep == popUpStep)
            Manager.WakeUpTutorial().Forget();
        else if (isDue)
            Manager.ShowNextStep(Name, data: data);
        else
            Manager.SleepTutorial().Forget();
    }

    private void StepOutOf(int popUpStep)
    {
        // Closing the pop-up at its own step means that the upgrade was not carried through, so
        // the hint before it returns. At other steps this undoes the sleep from StepInto.
        if (ManagersStep == popUpStep)
            Manager.ShowBackStep(Name);
        else
            Manager.WakeUpTutorial().Forget();
    }
}
