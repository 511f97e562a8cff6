/*
 * Exercises the animators, the components that act on a figure, and the still that hides a change
 * of scene. Each method builds its pieces, shows them, sets them going and waits on a condition
 * that holds once they have responded. Slider and Burst make the animators and effects that the
 * samples are built from. The settle times are short, from 0.12 to 0.4 seconds, because the
 * pictures should catch things in motion.
 */
using Roriv.Engine.Physics;
using Roriv.Game.Framework.Animators;
using Roriv.Game.Unused;
using static Roriv.Tools.Tour.Stops.WidgetSheet;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The small animators, what can be done to a figure, and the still that covers a change of scene.</summary>
internal sealed class WidgetMotionStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("widgets-animators", Animators) { SettleSeconds = 0.4f },
        new("widgets-figures", Figures) { SettleSeconds = 0.3f },
        new("widgets-capture", Capture) { SettleSeconds = 0.12f },
    ];

    /// <summary>
    /// Works in two phases. First the slow parts run until the light is full and the jet has hit
    /// the card, then the bursts are fired, so that they are still young when the picture is taken.
    /// </summary>
    private static Playtest Animators(Setup setup)
    {
        var game = Playtest.Empty(setup);
        var (shutter, light) = (Kit.Card().Sized(260), Kit.Glow(Palette.Saffron.Light, 420));
        var window = Slider(shutter.Node, 0, 200);
        var (tray, arrow, sparks) = (Kit.Icon("shop", 140), Kit.Image(Shapes.Chevron, 48), Burst("twinkle"));
        var (toggle, slider) = (Kit.Button(Palette.Iris, null, 84, arrow).Named("Toggle"), Slider(tray.Node, -80, 90));
        var opener = new Animation(toggle, arrow.Node, slider, sparks);
        var cup = Kit.Icon("trophy", 120);
        var keeper = Slider(cup.Node, -110, 110);
        var results = new PsEvent(Burst("confetti-1").At(-180, 0), Burst("smoke"), Burst("star8").At(180, 0));
        // The spread of 6 degrees about 0 sends the particles to the right, from x = -220 towards
        // the collider at 150.
        var jet = new ParticleEffect("battle/fx/ember") { Rate = 14, Loops = true, Direction = (-6, 6), Speed = 400, Size = 44 };

        game.ShowSheet(
            Sample<AnimationWithCode>(new AnimationWithCode([.. Enumerable.Range(1, 3).Select(Muzzle)])),
            Sample<WindowAnimation>(Kit.Well().Sized(260), light,
                shutter.With(window).With(new WindowAnimation(window, light) { firstDelay = 0.2f })),
            Sample<Animation>(tray.With(slider).With(opener), sparks.At(0, 90), toggle.At(0, -90)),
            Sample<AnimatorStateKeeperOnDisable>(
                Kit.Well().Sized(150, 370), cup.With(keeper).With(new AnimatorStateKeeperOnDisable())),
            Sample<PsEvent>(results),
            Sample<FlyCollisionController>(
                Kit.Card().Sized(90, 240).At(150, 0).With(new BoxCollider(90, 240)),
                jet.At(-220, 0).With(new FlyCollisionController())));

        keeper.SetFlag("play", true);
        // The log is searched because the collision shows up there as a line with "FlyCollision"
        // in it.
        game.Click("Toggle").WaitUntil(() => light.Alpha == 1 && game.LogLines.Exists(line => line.Contains("FlyCollision")));
        // Switching the cup off and on is the test for the state keeper. The wait at the end
        // allows 0.1 seconds for the cup to stand at 110, while a replayed clip would need 0.4 to
        // get there.
        cup.Hidden().SetActive(true);
        opener._PlayParticle();
        results.PlayVictoryPS();
        results.PlayDefeatPs();
        results.PlayDrawPs();
        return game.Frames(2).WaitUntil(() => cup.Node.Y == 110 && tray.Node.Y == 90, seconds: 0.1f);

        static Node Muzzle(int frame) => Kit.Image(Picture.Load($"battle/fx/muzzle-{frame}"), 260).Node;
    }

    private static Playtest Figures(Setup setup)
    {
        var game = Playtest.Empty(setup);
        var (greeter, filled, crumbling, crowned) = (Hero(0), Hero(1), Hero(2), Hero(3));
        // The one-shot starts over the idle animation, and the wait at the end checks that it is
        // still the current one.
        var player = new SpineAnimationPlayer(greeter, "menu_idle").Set(player => player.PlayOneShot("menu_select"));
        var follower = new BoneFollower();
        var water = new Image(Picture.Load("battle/fx/water-drop")) { Fit = ImageFit.Tile }.Sized(480, 320);
        var flow = new SpriteRendererMaterialOffset { spr = water };
        Tween.Value(0, 1, 2, share => flow.offsetY = share).Eased(Ease.Linear).Looped();

        game.ShowSheet(
            Sample<SpineAnimationPlayer>(player.At(0, -40)),
            Sample<SkeletonUIMaterialReplacement>(
                filled.With(new SkeletonUIMaterialReplacement(filled, new() { Fill = Palette.Saffron }) { phase = 0.6f })),
            Sample<SkeletonMaterialReplacement>(
                crumbling.With(new SkeletonMaterialReplacement(crumbling, new() { DissolveAmount = 0.36f }))),
            Sample<BoneSetter>(crowned, Kit.Image(Picture.Load("battle/fx/stun-star"), 70).With(follower)
                .With(new BoneSetter { skeletonRenderer = crowned, boneName = "head" })),
            Sample<SpriteRendererMaterialOffset>(water.With(flow)));

        // Remembers the bone before the figure is replaced. The wait then demands another one,
        // which shows that the follower has found the head of the new figure and does not cling to
        // the old.
        var firstHead = follower.Bone;
        crowned.Figure = Cast.Playable[4].Figure();
        return game.Frames(2)
            .WaitUntil(() => follower.Bone != firstHead && greeter.Current()?.Name == "menu_select", seconds: 0.1f);

        static Rig Hero(int index) => new Rig(Cast.Playable[index].Figure()).Sized(320);
    }

    /// <summary>The picture is of the fade: the exit question is long gone, and only its still lies over the hero.</summary>
    private static Playtest Capture(Setup setup)
    {
        var game = Playtest.Empty(setup);
        var before = game.Show(Group(Kit.Backdrop(), Kit.PopUp(Ui("ExitTitle"), null, Kit.Text(Ui("ExitText")))).Fill());
        // Gives the pop-up two frames on screen before the photo is taken of it.
        game.Frames(2);
        // Init is passed as the callback that receives the photo, so the cover becomes active some
        // time after this call. The old scene must stay until then, which is why the wait comes
        // before Destroy.
        ScreenCapture.Instance.CapturePhoto(LoadingCapture.Instance.Init);
        game.WaitUntil(() => LoadingCapture.Instance.isActive);
        before.Destroy();
        game.Show(Group(Kit.Backdrop(), new Rig(Cast.Playable[0].Figure()).Sized(900)).Fill());
        // The hero is already in place when the cover begins to go, so the fade reveals the new
        // scene. The settle time of 0.12 seconds stops partway through it.
        LoadingCapture.Instance.Hide();
        return game;
    }

    /// <summary>
    /// Moves the node's Y from shut to open in 0.4 seconds while the "play" flag is on, and back in
    /// the same time when it goes off. For the tray that means from -80 to 90.
    /// </summary>
    private static Animator Slider(Node node, float shut, float open) => new Animator(
        new Clip("Open").Y(node, (0, shut), (0.4f, open)),
        new Clip("Close").Y(node, (0, open), (0.4f, shut))).OnFlag("play", "Open", "Close");

    /// <summary>
    /// Does not play when it is enabled, so a burst waits until the component that holds it sets it
    /// off.
    /// </summary>
    private static ParticleEffect Burst(string picture) =>
        new($"battle/fx/{picture}") { Burst = 16, Speed = (80, 260), Size = 48, Lifetime = 1.2f, PlaysWhenEnabled = false };
}
