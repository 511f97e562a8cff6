using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Trophies.Arenas;

/// <summary>A hero in the header: a locked shadow until its arena is reached or it is owned.</summary>
public sealed class ArenaHeroController(int heroId, int index, bool isReached) : Component
{
    private const float PlayAnimationAfterLockAnimationDelay = 0.5f;
    private const float OpenNewArenaAnimationDuration = 0.3f;

    /// <summary>Its panel is the visible one.</summary>
    public bool contentIsActive = true;

    private readonly bool state = isReached || OwnedHeroes.Find(heroId) is not null;
    private Node lockedHeroIcon = null!, unLockedHeroIcon = null!;
    private Animator heroAnimator = null!, lockObjectAnimator = null!;

    public bool IsShownUnlocked => unLockedHeroIcon.Alpha >= 1;

    protected override Node Build()
    {
        unLockedHeroIcon = Group(RoadParts.IdleHero(heroId, 0, 216)).Faded(state ? 1 : 0);
        lockedHeroIcon = Group(state ? null : RoadParts.IdleHero(heroId, 0, 216)?.Tinted(Palette.Indigo));
        var padlock = Kit.Icon("lock", 72).Set(icon => icon.SetActive(!state));
        var burst = Sparkle.Burst(Palette.Sky, count: 16, atOnce: false);
        var figure = Group(unLockedHeroIcon, lockedHeroIcon, padlock, burst).At(0, 126);
        var name = Kit.Text(Data.Instance.SCaches.FindHero(heroId)?.name.AsPhrase() ?? "", 26);

        heroAnimator = new(new Clip("ArenaFadeInAnimatio").Scale(figure, (0, 0.6f), (0.3f + index * 0.05f, 1, Ease.OutBack)));
        lockObjectAnimator = new(RoadParts.UnlockClip(padlock).At(0.45f, burst.Play));
        return Group(figure, RoadParts.Tag(Palette.Sky, 46, name)).With(heroAnimator).With(lockObjectAnimator);
    }

    protected override void OnCreated()
    {
        this.Listen("ShowHeroAnimation", () => heroAnimator.Play("ArenaFadeInAnimatio"));
        this.Listen("OpenNewArenaHeroAnimation", () => PlayUnlockAnimation(0));
        this.Listen("PlayNewArenaHeroAnimation", PlayUnlockAnimation);
    }

    private void PlayUnlockAnimation(object? turn)
    {
        if (contentIsActive && index.Equals(turn))
            StartRoutine(Unlock());
    }

    private IEnumerator<Wait> Unlock()
    {
        if (!state)
        {
            lockObjectAnimator.Play("UnLock");
            yield return Wait.Seconds(PlayAnimationAfterLockAnimationDelay);
            AudioManager.Sfx("SFX_BreakLock");
            unLockedHeroIcon.FadeTo(1, OpenNewArenaAnimationDuration);
            Tween.Value(0, 1, OpenNewArenaAnimationDuration, share => lockedHeroIcon.Dissolve = share).For(this);
            yield return Wait.Seconds(OpenNewArenaAnimationDuration);
        }

        EventManager.Instance.SendGlobalEvent("PlayNewArenaHeroAnimation", index + 1);
    }
}
