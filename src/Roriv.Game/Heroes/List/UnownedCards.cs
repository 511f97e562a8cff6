using Roriv.Game.Heroes.Detail;
using Roriv.Game.Heroes.Purchases;

namespace Roriv.Game.Heroes.List;

/// <summary>The card of a hero who can still be won or bought.</summary>
public sealed class CharacterSelectLockedCharacterController(Hero heroData) : CharacterSelectBaseController(heroData, height: 360)
{
    protected override Tone Tone => new(heroData.Tone, heroData.Tone.Dark, Color.Lerp(heroData.Tone.Dark, Palette.Night, 0.6f));

    protected override void OnCreated() => (heroIcon.Node.Grey, heroIcon.Color) = (0.9f, Palette.Lilac);

    protected override void OnClick() => OpenDetail();

    protected override IEnumerable<IElement?> Facts()
    {
        var source = heroData.Source.heroState;
        var icon = source switch
        {
            LockedHeroState.InTrophy => "trophy",
            LockedHeroState.InBattlePass => "battle-pass",
            _ => "chest-big",
        };
        yield return Row(gap: 8, Kit.Icon(icon, 34), Kit.Text(heroData.LockReason, 23));
        if (source == LockedHeroState.None)
            yield return new BuyHeroController(heroData, "CharacterSelect", height: 56, LeadToDetail).FillWidth();
    }

    protected override IEnumerable<IElement?> Marks() =>
        [Kit.Icon("lock", 52).Pin(Anchor.TopLeft, 18, 18).Mirrored(), NameOnPortrait(heroData.name.Text)];

    /// <summary>Puts the new hero's page between the reward page and the list, so that his arrival ends there.</summary>
    private void LeadToDetail()
    {
        var (stack, detail) = (PageManager.Instance.pageStack, CharacterDetailPageController.Instance);
        detail.Prepare(heroData.id);
        detail.After(
            Wait.Until(() => stack.TryPeek(out var top) && top is CharacterSelectPageController), () => stack.Push(detail));
    }
}

/// <summary>The card of a hero who is announced. Until his release is near he is a secret.</summary>
public sealed class CharacterSelectCommingSoonCharacterController(Hero heroData)
    : CharacterSelectBaseController(heroData, height: 360)
{
    private static readonly TimeSpan releaseHeroMaxTime = TimeSpan.FromDays(60);

    private readonly bool isReleaseSoon = heroData.IsListed && heroData.releaseTime - Clock.Now <= releaseHeroMaxTime;
    private TimerManager? releaseTimer;

    protected override void OnEnabled()
    {
        heroIcon.SetActive(isReleaseSoon);
        base.OnEnabled();
        releaseTimer?.Show(heroData.releaseTime, TimerType.Auto, ReleaseSoonFinishTimer);
    }

    protected override void OnClick()
    {
        if (isReleaseSoon)
            OpenDetail(isReleaseSoon: true);
        else
            Utility.Instance.SetWarningDescription("UI", "Coming Soon Message");
    }

    protected override IEnumerable<IElement?> Facts() => isReleaseSoon
        ? [Row(gap: 10, Kit.Icon("clock", 40), releaseTimer = new TimerManager(Kit.Title("", 28)))]
        : [Kit.Caption(Strings.Entry("Heroes", "ComingSoon"))];

    protected override IEnumerable<IElement?> Marks() => isReleaseSoon
        ? [NameOnPortrait(heroData.name.Text)]
        : [Kit.Title("?", 130).Pin(Anchor.Top, 0, 24), NameOnPortrait(Strings.Entry("UI", "New Hero"))];

    private void ReleaseSoonFinishTimer()
    {
        heroData.comingSoon = false;
        EventManager.Instance.SendGlobalEvent("ResetCharacterSelectPage");
    }
}
