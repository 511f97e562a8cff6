using Roriv.Game.Heroes.List;
using Roriv.Game.Lobby;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>A lesson that leads over a card of the hero list to that hero's page, and follows the pages' events.</summary>
public abstract class HeroPagesTutorial(string name) : GuidedTutorial(name)
{
    protected const int FirstHero = 1, CardStep = 1;

    private const float AfterReturnDelay = 0.2f;

    protected CharacterSelectBaseController? characterItem;
    protected CharacterSelectStateData? characterSelectStateData;

    private bool isListening;

    protected static List<PlayerHero> Heroes => Stores.SPlayerProfile.player.heroes;

    public override Task HideTutorial()
    {
        (characterItem, characterSelectStateData, isListening) = (null, null, false);
        CancelCall(ResumeOnHeroPage);
        return base.HideTutorial();
    }

    public override Task WakeUp(object? data) => ShowStep();

    /// <param name="data">The id of the hero whose page was left, or nothing for a plain step back.</param>
    public override Task BackStep(object? data)
    {
        if (data is int)
        {
            // Whoever's page it was, and however far he got on it, the card is the way on.
            characterSelectStateData = null;
            JumpTo(characterItem is null ? 0 : CardStep);
        }
        else
        {
            currentStep = Math.Max(0, currentStep - 1);
        }

        return ShowStep();
    }

    /// <summary>Shows the current step, if the pages are in a state for it.</summary>
    protected abstract Task ShowStep();

    protected Task Begin()
    {
        isListening = true;
        return ShowStep(0);
    }

    protected void JumpTo(int step)
    {
        currentStep = step;
        Manager.SetTutorialStep(step + 1);
    }

    /// <summary>The first two steps, which lead to the hero's page.</summary>
    protected void AddWayToHero(string buttonHint, string cardHint)
    {
        AddStep("Heroes", Hint.At(buttonHint, () => Hint.Top<UIManager>()?.fighterButtonUI));
        AddStep("Card", Hint.At(cardHint, () => CardOf(hero => hero == characterItem?.heroData.id)));
        On("CharacterSelectData", SetTutorialInCharacterSelect);
    }

    /// <summary>The list hands over a card by its place, where a player who went his own way may have another hero.</summary>
    protected void TakeCard(CharacterSelectBaseController card, Func<int, bool> isWanted) =>
        characterItem = isWanted(card.heroData.id) ? card : CardOf(isWanted) ?? card;

    /// <summary>Listens to an event of the pages while the lesson runs.</summary>
    protected void On(string eventName, Action<object?> listener) => this.Listen(eventName, data =>
    {
        if (isListening)
            listener(data);
    });

    private static CharacterSelectBaseController? CardOf(Func<int, bool> isWanted) =>
        Hint.Top<CharacterSelectPageController>()?.Root.GetAllInChildren<CharacterSelectUnlockedCharacterController>()
            .FirstOrDefault(card => isWanted(card.heroData.id));

    private void SetTutorialInCharacterSelect(object? data)
    {
        characterSelectStateData = data as CharacterSelectStateData;
        CallLater(ResumeOnHeroPage, AfterReturnDelay);
    }

    /// <summary>The page also opens without a click on its card: back from the shop, or from trying the hero.</summary>
    private void ResumeOnHeroPage()
    {
        if (characterSelectStateData is not { } page)
            return;
        if (currentStep == CardStep && page.selectedHeroId == characterItem?.heroData.id)
            Manager.ShowNextStep(Name);
        else if (page.comeFromTryState)
            ShowStep().Forget();
    }
}
