/*
 * Presents a battle mode with two heroes before its picture, its words and a button. Build creates
 * two animators, and Play fills in the content and starts the first. At 1.5 s that clip calls
 * EndOfStartAnimation, which starts the button's endless pulse. Play relies on Build having run,
 * since the animators are null until then. It can be called again for another mode.
 */
namespace Roriv.Game.Tutorials.Views;

/// <summary>A whole screen that presents a kind of battle: its picture, its name, its goal and a button.</summary>
/// <param name="drop">How far below the middle it lies, to leave room for the guide.</param>
public sealed class ModePresentation(Action onConfirm, float drop = 0) : Component
{
    private const float BannerDelay = 1.5f;

    /// <summary>The clip has smooth edges, a turned picture has none. So it reaches beyond.</summary>
    private const float Overlap = 2;

    private readonly Image modeImage = new();
    private readonly Image icon = Kit.Image(null, 140);
    private readonly Label title = Kit.Title("", 80).Sized(640, 110);
    private readonly Label description = Kit.Paragraph("", 38).Wide(620);
    private readonly Node heroes = Group();
    private Animator modeAnimator = null!;
    private Animator startFightAnimator = null!;

    public KitButton Button { get; } = Kit.PrimaryButton(Bubbles.Words("Fight"), onConfirm, height: 140).Wide(460).Named("Fight");

    public void Play(GameModeType look, Phrase name, Phrase goal, float dissolveSeconds)
    {
        (icon.Picture, modeImage.Picture, title.Phrase, description.Phrase) = (look.icon, look.modeImage, name, goal);
        // Side 0 is always the first playable character and side 1 the mode's rival. The cast must
        // have a hero for every number that RivalIn returns, as a missing one is not handled.
        heroes.Refill([0, 1], side => Hero(side == 0 ? Cast.Playable[0] : Cast.Hero(RivalIn(look.type))!, side));
        // Ends a dissolve left from an earlier Play, which would otherwise compete with the new
        // one for the same value.
        modeImage.KillTweens();
        Tween.Value(() => 1, amount => modeImage.Node.Dissolve = amount, 0, dissolveSeconds)
            .Eased(Ease.OutCubic).For(modeImage.Node);
        // A pulse from an earlier Play must not run during the entrance; the entrance clip starts
        // it again.
        startFightAnimator.Stop();
        modeAnimator.Play("ModeAnimation");
    }

    protected override Node Build()
    {
        // The frame of 928 by 628 less 14 on each side leaves 900 by 600 for the picture.
        var picture = Group(Group(modeImage.Fill(-Overlap), heroes).Fill(14).Clipped(30)).Sized(928, 628)
            .With(new Box(Palette.Saffron.Face, radius: 42) { Edge = Palette.Night, EdgeWidth = 6 });
        var (words, halo) = (Column(gap: 8, icon, title, description), Kit.Glow(Palette.Saffron.Base.WithAlpha(0.7f), 620));
        var banner = Group(halo.Faded(0), Button).Sized(460, 140);
        // The clip lasts 0.1 s longer than the banner delay, so that the call at 1.5 s lies inside
        // it and not on its end.
        modeAnimator = new(new Clip("ModeAnimation")
            .Scale(picture, (0, 0.6f), (0.45f, 1, Ease.OutBack)).Rotation(picture, (0, -10), (0.45f, 2, Ease.OutBack))
            .Alpha(words, (0, 0), (0.25f, 0), (0.6f, 1)).Y(words, (0.25f, -50), (0.6f, 0, Ease.OutCubic))
            .At(BannerDelay, EndOfStartAnimation).Lasting(BannerDelay + 0.1f));
        // Scale and glow end at 0.9 s with the values they began with, so the loop has no visible
        // jump.
        startFightAnimator = new(new Clip("StartFightAnimation")
            .Scale(banner, (0, 1), (0.3f, 1.08f, Ease.OutQuad), (0.9f, 1, Ease.InOutSine))
            .Alpha(halo, (0, 0), (0.3f, 0.8f), (0.9f, 0)).Looped());
        // Only the row moves down by the drop; backdrop and rays stay in place.
        return Group(
                Kit.Backdrop(),
                Kit.Rays(Palette.Lilac.WithAlpha(0.22f), 2200),
                Row(gap: 80, picture, Column(gap: 44, words, banner.With(startFightAnimator))).At(0, -drop))
            .Fill().With(modeAnimator).Named("Presentation");
    }

    private static int RivalIn(GameMode mode) => mode switch
    {
        GameMode.Tutorial2 => 8,
        GameMode.Hunt => 3,
        GameMode.Fuse => 9,
        GameMode.CaptureTheFlag => 4,
        GameMode.Football => 16,
        GameMode.OutLast => 5,
        _ => 2,
    };

    private static SpineAnimationPlayer Hero(Character character, int side)
    {
        var rig = new SpineAnimationPlayer(new Rig(character.Figure()), "menu_idle").Sized(380).At(side == 0 ? -280 : 280, -80);
        // The hero on the right is mirrored, so the two are turned opposite ways.
        rig.Node.Scale = new(side == 0 ? 1 : -1, 1);
        rig.PlayOneShot("menu_select");
        return rig;
    }

    private void EndOfStartAnimation() => startFightAnimator.Play("StartFightAnimation");
}
