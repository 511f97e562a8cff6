namespace Roriv.Game.Progression.Trophies.Arenas;

/// <summary>The heroes that an arena puts into chests. The header has two such panels, which take turns.</summary>
public sealed class ArenaHeroContentController(bool contentIsAvaialbe) : Component
{
    private const float HeroSpacing = 200;

    private List<ArenaHeroController> heroesList = [];
    private Animator contentAnimator = null!;

    public void SetContent(List<int> heroes, bool isReached, bool firstInit, bool openNewArenaState)
    {
        contentIsAvaialbe ^= !firstInit;
        if (contentIsAvaialbe)
        {
            heroesList = Node.Refill(heroes.Index(), hero =>
                new ArenaHeroController(hero.Item, hero.Index, isReached && !openNewArenaState)
                    .At(XOf(hero.Index, heroes.Count), 0));
            EventManager.Instance.SendGlobalEvent("ChangeHeroArenaState", heroes.Count > 0);
        }
        else
        {
            heroesList.ForEach(hero => hero.contentIsActive = false);
        }

        contentAnimator.Stop();
        if (firstInit || contentIsAvaialbe)
            Node.Alpha = firstInit && contentIsAvaialbe ? 1 : 0;
        else
            contentAnimator.Play("ArenaHeroContentFadeOut");
    }

    protected override Node Build()
    {
        var view = Group();
        contentAnimator = new Animator(
            new Clip("ArenaHeroContentFadeOut").Value(alpha => view.Alpha = Math.Min(view.Alpha, alpha), (0, 1), (0.12f, 0))
                .At(0.12f, () => EventManager.Instance.SendGlobalEvent("PlayFadeInAnimationEvent")),
            new Clip("ArenaHeroContentFadeIn").Value(alpha => view.Alpha = alpha, (0, 0), (0.2f, 1))
                .At(0, () => EventManager.Instance.SendGlobalEvent("ShowHeroAnimation")));
        return view.With(contentAnimator);
    }

    protected override void OnCreated() => this.Listen("PlayFadeInAnimationEvent", () =>
    {
        if (contentIsAvaialbe)
            contentAnimator.Play("ArenaHeroContentFadeIn");
    });

    /// <summary>They stand on both sides of the note in the middle.</summary>
    private static float XOf(int index, int count)
    {
        var fromMiddle = index - (count + 1) / 2;
        return (fromMiddle < 0 ? fromMiddle : fromMiddle + 1) * HeroSpacing;
    }
}
