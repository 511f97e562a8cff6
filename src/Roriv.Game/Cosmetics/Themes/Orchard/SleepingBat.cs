/*
 * Counts pokes, and at the third sends the bat on a round trip of two chained moves that ends
 * where it slept. SetAsleep marks both ends of the trip and switches the touch area, the count and
 * the animation together. Pokes don't expire, however far apart they come.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Orchard;

/// <summary>A bat asleep on a branch. A few pokes wake it; it flies off, and later comes back to sleep.</summary>
public sealed class SleepingBat : Component
{
    private const int NumberOfTapsToAwake = 3;

    private static readonly Vector2 ExitPoint = Toys.Spot(2500, -100), EnterPoint = Toys.Spot(-600, 0);

    private readonly AudioSource voice = new();

    private readonly Rig rig = Toys.Rig("sleeping-bat",
        new RigAnimation("Sleep", 3).Sway("body", Turn, 4).Sway("bubble", Grow, 0.45),
        new RigAnimation("Poke", 0.6).Look("head", "face-poked").Shake("body", Turn, 22, 2).Hold("bubble", Fade, 1),
        Awake("Awake", 0.9).Sway("wing-left", Turn, 14).Sway("wing-right", Turn, -14).Sway("head", Turn, 9),
        Awake("Fly", 0.34).Sway("wing-left", Turn, 35).Sway("wing-right", Turn, -35)
            .Hold("feet", Turn, 180).Hold("feet", Y, -130).Sway("feet", Y, 6));

    private PointerArea touch = null!;
    private int numberOfTaps;

    protected override Node Build() =>
        Group(rig, touch = Toys.Touch(110, 150, Poke).At(0, -70).Named("Sleeper")).With(voice);

    /// <summary>
    /// The pose that Awake and Fly share. It has to be static, as the initialiser of rig calls it.
    /// </summary>
    private static RigAnimation Awake(string name, double seconds) => new RigAnimation(name, seconds)
        .Look("head", "face-awake").Look("wing-left", "left-open").Look("wing-right", "right-open").Hold("bubble", Fade, 1);

    private void Poke()
    {
        rig.React("Poke");
        voice.Play("SFX_Toy_Squeak");
        if (++numberOfTaps < NumberOfTapsToAwake)
            return;

        var sleepPoint = Node.Position;
        // With the touch area off, no poke during the trip can start a second one or take a point
        // in mid-air for the sleeping place.
        SetAsleep(false);
        // The bat stays awake for 3 seconds, flies out for 4, is away for 5 and takes 5 to return,
        // 17 in all.
        Node.MoveTo(ExitPoint, 4).Eased(Ease.InSine).Delayed(3).OnStart(() => rig.Play("Fly", loop: true)).OnComplete(() =>
        {
            Node.Position = EnterPoint;
            Node.MoveTo(sleepPoint, 5).Delayed(5).OnComplete(() => SetAsleep(true));
        });
    }

    private void SetAsleep(bool isAsleep)
    {
        numberOfTaps = 0;
        touch.SetActive(isAsleep);
        rig.Play(isAsleep ? "Sleep" : "Awake", loop: true);
    }
}
