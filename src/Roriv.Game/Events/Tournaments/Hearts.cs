using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments;

/// <summary>A tournament's attempts.</summary>
internal sealed class Hearts(float size) : Component
{
    private const float showHeartAnimatorsDelay = 0.5f;

    private readonly List<Node> activeHeart = [];
    private readonly List<Animator> activeHeartAnimators = [];

    public Hearts Show(int attempts)
    {
        StopAllRoutines();
        for (var i = 0; i < Node.Children.Count; i++)
            activeHeart[i].SetActive(i < attempts);
        return this;
    }

    /// <summary>Empties them, and fills them one by one.</summary>
    public void Refill(int attempts) => Show(0).StartRoutine(Filling(attempts));

    protected override Node Build() =>
        Row(gap: size * 0.14f, Enumerable.Range(0, TournamentRules.FullHearts).Select(_ => Place())).Named("Hearts");

    private Node Place()
    {
        var vfxObject = Kit.Glow(Palette.Pomegranate.Light, size * 1.9f).Faded(0);
        var heart = Kit.Icon("heart", size).Named("Heart");
        activeHeart.Add(heart);
        activeHeartAnimators.Add(new Animator(new Clip("BuyHeartAnimation")
            .Scale(heart, (0, 0), (0.2f, 1.5f), (0.5f, 1, Ease.OutBack))
            .Alpha(vfxObject, (0, 0), (0.15f, 1), (0.6f, 0))));
        var deActiveHeart = Kit.Icon("heart", size).Faded(0.45f).Set(empty => empty.Node.Grey = 1);
        return Group(vfxObject, deActiveHeart, heart).Sized(size).With(activeHeartAnimators[^1]);
    }

    private IEnumerator<Wait> Filling(int attempts)
    {
        foreach (var (i, heart) in activeHeart.Take(attempts).Index())
        {
            heart.SetActive(true);
            activeHeartAnimators[i].Play("BuyHeartAnimation");
            AudioManager.Sfx("SFX_GainHeart");
            yield return Wait.Seconds(showHeartAnimatorsDelay);
        }
    }
}

/// <summary>The time until the next free heart, or why none is coming.</summary>
internal sealed class HeartNote(float size) : Component
{
    private readonly Countdown rechargeTimer = new Countdown(size).Named("NextHeart");
    private readonly Label rechargeTitle = Kit.Caption("", Math.Max(20, size * 0.88f));

    public HeartNote Show(TournamentSlot slot, Action heartIsDue)
    {
        rechargeTitle.Phrase = TournamentText(slot.attempt == TournamentRules.FullHearts ? "HeartsFull" : "NoMoreHearts");
        rechargeTitle.SetActive(!slot.AwaitsHeart);
        rechargeTimer.SetActive(slot.AwaitsHeart);
        rechargeTimer.Show(TournamentText("NextHeart"), slot.nextRechargeTime, heartIsDue);
        return this;
    }

    protected override Node Build() => Row(gap: 0, rechargeTitle, rechargeTimer);
}
