/*
 * Plays a stone figure's reactions to taps and counts the taps in a series. The pointer area calls
 * Tap, which works out the place of the tap in its series and hands a small or a large reaction to
 * React. React switches the pointer area off and schedules Rest, which brings back the idle loop
 * and switches the area on again. Rest also runs on the first frame, so the figure starts from the
 * same state to which it returns.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>A stone king who grumbles when he is woken, and on every third tap of a series makes the earth shake.</summary>
public sealed class TapOnMountain(LobbyTheme theme) : Component
{
    private const int RequiredTap = 3;
    private const float MaximumTapIntervals = 10;

    private readonly Rig StoneAnimation = new();
    private readonly AudioSource voice = new();
    private readonly ParticleEffect rubble = Toys.Burst("chip-stone", 10, Color.White);
    private PointerArea touch = null!;
    private int currentTapCount;
    private float tapTime;

    protected override Node Build()
    {
        var king = Toys.Figure("stone",
            new RigAnimation("idle", 3.6).Sway("head", Stretch, 0.012).Hops("beard", Y, -4).Sway("moustache", Grow, 0.05),
            new RigAnimation("tap", 2).Look("head", "face-cross").Shake("head", Turn, 5, 6, 0, 0.5)
                .Keys("crown", Y, (0.08, 16), (0.3, 0, Ease.OutBounce)).Hops("moustache", Y, 4, 5),
            new RigAnimation("double_tap", 3).Look("head", "face-amazed").Shake("head", X, 7, 14, 0, 0.6)
                .Keys("beard", Y, (0.08, -24), (0.8, -24)).Keys("crown", Y, (0.12, 56, Ease.OutQuad), (0.45, 0, Ease.OutBounce))
                .Shake("crown", Turn, 24, 3, 0, 0.45));
        return Group(
            StoneAnimation.Sized(152, 204).At(0, 94).With(new SkeletonSetter(StoneAnimation, king)),
            rubble.At(0, 110),
            touch = Toys.Touch(140, 180, Tap).At(0, 90).Named("Stone")).With(voice);
    }

    protected override void OnFirstFrame() => Rest();

    /// <summary>He takes no tap while he reacts, which is at least two seconds.</summary>
    private void Tap()
    {
        // Taps at 20, 24 and 28 s give counts 1, 2 and 3, stored as 1, 2 and 0, so the next tap
        // starts again at 1. After a pause of more than 10 s the count is 1 whatever was stored.
        var count = Clock.Time - tapTime > MaximumTapIntervals ? 1 : currentTapCount + 1;
        (tapTime, currentTapCount) = (Clock.Time, count % RequiredTap);
        if (count < RequiredTap)
            React("tap", "SFX_Toy_Stone", shake: 5, seconds: 2);
        else
            React("double_tap", "SFX_Toy_Quake", shake: 13, seconds: 3);
    }

    private void React(string animation, string sound, float shake, float seconds)
    {
        // The shaking ends long before the reaction does: 2 s give a shake of about 0.67 s, 3 s
        // one of 1 s.
        theme.Shake(shake, seconds / 3);
        // With the area off no second reaction can start from a tap, so there is one pending Rest
        // at a time.
        touch.SetActive(false);
        StoneAnimation.Play(animation);
        voice.Play(sound);
        rubble.Play();
        CallLater(Rest, seconds);
    }

    private void Rest()
    {
        StoneAnimation.Play("idle", loop: true);
        touch.SetActive(true);
    }
}

/// <summary>Gives a rig its figure when it is first shown.</summary>
public sealed class SkeletonSetter(Rig graphic, Figure skeleton) : Component
{
    protected override void OnCreated() => graphic.Figure = skeleton;
}
