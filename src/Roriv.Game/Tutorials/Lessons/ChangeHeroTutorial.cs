/*
 * Leads the player to a hero other than the first and to the select button on his page. The way to
 * the page comes from the base class, and NextStep moves along it as cards are offered or clicked.
 * Done accepts the lesson when another hero's id comes in, and the upgrade pop-ups put the
 * tutorial to sleep while they are open.
 */
using Roriv.Game.Heroes;
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Heroes.List;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>Choosing another hero than the first.</summary>
public sealed class ChangeHeroTutorial() : HeroPagesTutorial(HeroFacts.tutorial_ChangeHero)
{
    private const int SelectStep = 2;

    public override async Task ShowTutorial(object? data)
    {
        await WaitFor(() => Stores.STrophyRoad);
        // With a single hero there is no one to change to, so the lesson stays open for later.
        if (Heroes.Count < 2)
            Manager.HideTutorial();
        else
            await Begin();
    }

    /// <param name="data">The card to point at, or the hero whose card was clicked.</param>
    public override Task NextStep(object? data)
    {
        if (data is CharacterSelectBaseController card)
            TakeCard(card, hero => hero != FirstHero);
        // A click on the card pointed at moves on, as does data that is not a hero. A click on
        // some other hero shows the present step again.
        if (data is not Hero hero || hero.id == characterItem?.heroData.id)
            currentStep++;
        return ShowStep();
    }

    /// <param name="data">The id of the hero who was chosen.</param>
    public override Task<bool> Done(object? data) => data is null or FirstHero ? Task.FromResult(false) : base.Done(data);

    /// <summary>
    /// On the first hero's own page the select hint is cleared, as choosing him would not complete
    /// the lesson.
    /// </summary>
    protected override Task ShowStep() => currentStep == SelectStep && characterSelectStateData is { selectedHeroId: FirstHero }
        ? ResetSteps(fast: true)
        : ShowStep(currentStep, reportsLast: true);

    protected override void BuildSteps()
    {
        AddWayToHero("NewHeroHint", "NewHeroCardHint");
        AddStep("Select", Hint.On<CharacterDetailPageController>("SelectHint", "Select"));
        foreach (var popUp in (string[])["UpgradeHeroPopUp", "UpgradeItemPopUp"])
        {
            On($"Show{popUp}", _ => Manager.SleepTutorial().Forget());
            On($"Hide{popUp}", _ => Manager.WakeUpTutorial().Forget());
        }
    }
}
