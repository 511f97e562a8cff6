/*
 * Lays out the intro's stage and offers the pieces from which the caller puts the story together.
 * Build stacks the garden, a dark tint, the portal environment, the hero, the guide, the speech
 * bubbles and a skip button that calls onSkip. The hero and the guide start hidden: PlayTeleport
 * makes the hero appear out of a dissolve, and ShowBlackAndWhite flies the guide in or out. The
 * order and timing of these calls, and of the public bubbles, are left to the caller.
 */
using Roriv.Game.Battle;
using Roriv.Game.Heroes;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Battles;

/// <summary>The garden at dusk, into which the first hero drops and where the guide finds him.</summary>
internal sealed class IntroScene(Action onSkip) : Component
{
    private const float dissolveTime = 1;
    /// <summary>
    /// Height of the floor from which the portal, the hero and the guide's perch are measured, so
    /// that they move together.
    /// </summary>
    private const float Ground = -200;

    public readonly TutorialEnvironment environment = new(Portal(), Lights());
    public readonly TutorialDialogue heroDialogueOne = HeroBubble("IntroHero1");
    public readonly TutorialDialogue heroDialogueTwo = HeroBubble("IntroHero2");
    public readonly TutorialDialogue dialogueOne = Bubbles.Speech(Bubbles.Words("IntroTitle1"), Bubbles.Ink(Description));
    public readonly TutorialDialogue dialogueTwo = Bubbles.Speech("Intro2");

    private readonly Rig hero = new(Cast.Playable[0].Figure());
    private readonly Node blackAndWhite = new Guide(330).Hidden();

    private static Phrase Description => Bubbles.Words("IntroDialogue1")
        .With("{name}", Strings.Entry("SignUp", BuildSettings.Current.Store.projectName));

    public void PlayTeleport()
    {
        // The material starts dissolved and is in place before the hero is activated; the other
        // way round he could be seen whole before the effect begins.
        var material = new SkeletonMaterial { DissolveAmount = SkeletonMaterial.Dissolved };
        var materialReplacement = hero.Node.Attach(new SkeletonMaterialReplacement(hero, material));
        hero.SetActive(true);
        hero.Play("menu_idle", loop: true);
        // Runs from the present value, fully dissolved, to whole within one second. Switching the
        // replacement off at the end gives the hero his usual material back.
        Tween.Value(() => material.DissolveAmount, value => material.DissolveAmount = value, SkeletonMaterial.Whole, dissolveTime)
            .For(hero.Node).OnComplete(() => materialReplacement.replacementEnabled = false);
    }

    /// <summary>He hops down beside the hero, and back up to his star.</summary>
    public void ShowBlackAndWhite(bool shown)
    {
        // The perch works out at (-400, -70), since Ground is -200. The other point lies up and to
        // the left.
        var (perch, away) = (new Vector2(-400, Ground + 130), new Vector2(-760, 800));
        blackAndWhite.SetActive(true);
        // He is set at the opposite end first, so the flight has the same path wherever he was
        // before.
        blackAndWhite.Position = shown ? away : perch;
        // Deactivating waits for the end of the move, or the flight away would not be seen.
        blackAndWhite.MoveTo(shown ? perch : away, 0.5f).Eased(shown ? Ease.OutBack : Ease.InBack)
            .OnComplete(() => blackAndWhite.SetActive(shown));
    }

    /// <summary>
    /// The order is the layering: backdrop and tint come first, the bubbles after the figures they
    /// belong to, and the skip button last so that nothing here covers it.
    /// </summary>
    protected override Node Build() => Group(
        new Image(Picture.Load("menu/lobby-garden")) { Fit = ImageFit.Cover }.Fill().Blocking(),
        new Box(Palette.Night.WithAlpha(0.35f)).Fill(),
        environment.At(0, Ground),
        hero.Sized(490).At(0, Ground + 214).Hidden(),
        blackAndWhite,
        heroDialogueOne, heroDialogueTwo, dialogueOne, dialogueTwo,
        StagedShow.SkipButton(onSkip).Pin(Anchor.BottomRight, Kit.Margin, Kit.Margin)).Fill().Named("Intro");

    protected override void OnCreated() => Node.Faded(0).FadeTo(1, 0.5f);

    /// <summary>
    /// Made hidden, like the lights; both are handed to the environment.
    /// </summary>
    private static Node Portal() => Group(
        new Image(Picture.Load("battle/fx/portal")).Sized(480, 190).Pulsing(1.05f, 1.6f),
        new Image(Picture.Load("battle/fx/portal-light")).Sized(400, 620).At(0, 270).Faded(0.5f),
        Sparkle.Burst(Palette.Turquoise, 36).At(0, 160)).Hidden();

    private static Node Lights() => Sparkle.Halo(Palette.Turquoise.Light.WithAlpha(0.4f), 1200).At(0, 260).Faded(0.55f).Hidden();

    /// <summary>
    /// Pivoted on its left edge, where the tail sits, so a longer text grows away from the hero.
    /// </summary>
    private static TutorialDialogue HeroBubble(string key) => Bubbles.Dialogue(
        Bubbles.Note(Bubbles.Words(key), 40).Holding(Bubbles.Tail().Pin(Anchor.Left, -39)).Pivoted(Anchor.Left).At(230, 130));
}
