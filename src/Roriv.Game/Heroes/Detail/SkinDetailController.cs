using Roriv.Game.Lobby.Stand;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.Detail;

/// <summary>The arrows beside the hero that step through his looks, and a dot for each look.</summary>
public sealed class SkinDetailController(CharacterDetailPageController page) : Component
{
    private readonly Node skinCounterLayout = Row(gap: 12).Unmirrored();
    private List<int> looks = [];
    private int currentIndex;
    private bool inAnimationState;

    public void Init()
    {
        looks = [.. OwnedHeroes.ShowableSkins(page.selectedHeroId).Prepend(0).Distinct()];
        currentIndex = looks.IndexOf(page.selectedSkinId);
        Node.SetActive(looks.Count > 1);
        ShowDots();
    }

    protected override Node Build() => Group(
        Arrow(-1).Named("BeforeSkin"),
        Arrow(+1).Named("NextSkin"),
        skinCounterLayout.At(0, -336));

    private KitButton Arrow(int direction) =>
        new KitButton(Palette.Iris, () => Step(direction).Forget(), Kit.Image(Shapes.Chevron, 52).Turned(90 * direction))
            .Sized(76, 96).At(330 * direction, 0);

    private void ShowDots() => skinCounterLayout.Refill(looks.Index(), look => Dot(isLit: look.Index == currentIndex));

    private static Image Dot(bool isLit) =>
        Kit.Image(Shapes.StarPlate(isLit ? Palette.Saffron : Palette.Violet), isLit ? 36 : 28);

    private async Task Step(int direction)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var tutorials = TutorialManager.Instance;
        if (!tutorials.IsTutorialDone(HeroFacts.tutorial_HeroLevelup) || !tutorials.IsTutorialDone(HeroFacts.tutorial_ChangeHero))
        {
            Utility.Instance.SetWarningDescription("UI", "FinishTutorialToSeeSkins");
            return;
        }

        if (inAnimationState)
            return;
        inAnimationState = true;
        currentIndex = currentIndex + direction < 0 ? looks.Count - 1 : (currentIndex + direction) % looks.Count;
        var (heroId, skinId) = (page.selectedHeroId, looks[currentIndex]);
        ShowDots();
        page.ResetButtons(0.3f);
        await MenuCharacterController.Instance.InvisibleActiveHero(0.2f);
        inAnimationState = false;
        if (Node.ActiveInTree && page.selectedHeroId == heroId)
            page.SetHeroSelect(heroId, skinId);
    }
}
