namespace Roriv.Game.Cosmetics.Preview;

/// <summary>The button that plays one animation.</summary>
public sealed class HeroSceneAnimationItemController(string animationName, Action<string> show) : Component
{
    protected override Node Build() =>
        Kit.PlainButton(animationName, () => show(animationName), height: 64).Wide(350).Named(animationName)
            .Set(button => button.Label.KeepsLatinDigits = true);
}

/// <summary>The tab of the menu's figure, or of the battle's.</summary>
public sealed class HeroSceneAnimationTabController(string tabName, Action<string> change) : Component
{
    private KitTab tab = null!;

    public string TabName => tabName;

    public void SetColor(bool active) => tab.IsSelected = active;

    protected override Node Build() =>
        tab = new KitTab(Strings.Entry("HeroPreview", tabName), () => change(tabName)).Named($"Tab {tabName}");
}

/// <summary>A hero's picture and name.</summary>
public sealed class HeroSceneHeroItemCotroller : Component
{
    private readonly Image heroImage = Kit.Image(null, 72);
    private readonly Label heroNameText = Kit.Title("", 44);

    public void Show(Figures.Visuals.Heroes hero) => (heroImage.Picture, heroNameText.Text) = (hero.icon, hero.hero);

    protected override Node Build() => Kit.Pill(92, heroImage, heroNameText);
}
