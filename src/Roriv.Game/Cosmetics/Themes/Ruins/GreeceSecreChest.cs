using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>A chest that bounces on a tap. Five quick ones open it, and a tablet with the lock's digits rises.</summary>
public sealed class GreeceSecreChest : SecretAction
{
    private const int RequiredTaps = 5;
    private const float TapAcceptableDelay = 1, ScaleAmount = 0.16f;

    /// <summary>The lid jumps off to the ground beside it. Standing up, it would reach behind a party's buttons.</summary>
    private const float LidJump = 126, LidFall = 42;

    /// <summary>Any higher, and a teammate's name would cover the digits.</summary>
    private const float TabletRise = 52;

    private readonly AudioSource audioSource = new();
    private readonly ParticleEffect sparks = Toys.Burst("twinkle", 14, Palette.Saffron.Light);

    private readonly Rig rig = Toys.Rig("chest",
        new RigAnimation("shut", 3.5).Shake("lid", Turn, 3, 3, 0.8),
        new RigAnimation("open", 0.7)
            .Keys("lid", X, (0.55, LidJump, Ease.OutQuad), (1, LidJump))
            .Keys("lid", Y, (0.25, 22, Ease.OutQuad), (0.55, -LidFall, Ease.InQuad), (1, -LidFall))
            .Keys("lid", Turn, (0.3, 16), (0.55, -6), (0.75, 3), (1, 0))
            .Keys("tablet", Y, (0.25, 0), (1, TabletRise, Ease.OutBack)));

    private Node digits = null!;
    private float lastTapTime;
    private int numberOfTaps;

    protected override bool IsMet => numberOfTaps >= RequiredTaps;

    protected override Node Build()
    {
        OnDone += Open;
        digits = Group(RuinsTheme.Combination.Select((digit, place) => Kit.Title($"{digit}", 32).At(29 * (place - 1), 0)));
        return Group(
            rig, digits.At(0, 34 + TabletRise).Named("Digits").Hidden(), sparks.At(0, 70),
            Toys.Touch(140, 110, Tap).At(0, 45).Named("OldChest")).With(audioSource);
    }

    protected override void ClearProgress()
    {
        numberOfTaps = 0;
        rig.Play("shut", loop: true);
        digits.SetActive(false);
    }

    private void Tap()
    {
        if (!Node.IsTweening())
        {
            audioSource.Play("SFX_Toy_Knock");
            Node.PunchScale(ScaleAmount, 0.2f);
        }

        numberOfTaps = Clock.Time - lastTapTime <= TapAcceptableDelay ? numberOfTaps + 1 : 1;
        lastTapTime = Clock.Time;
    }

    private void Open()
    {
        rig.Play("open");
        sparks.Play();
        audioSource.Play("SFX_Toy_Creak");
        digits.SetActive(true);
        digits.Faded(0).FadeTo(1, 0.2f).Delayed(0.6f);
    }
}
