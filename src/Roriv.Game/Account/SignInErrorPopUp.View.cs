/*
 * Lays out the message for a refused player, between two columns of fading tiles. Icon, title and
 * description start out empty, and Init fills them and shows or hides the row with the time. The
 * tone is read while the view is built, so it has to be set before that.
 */
namespace Roriv.Game.Account;

public sealed partial class SignInErrorPopUp
{
    /// <summary>What tells a ban from a passing block.</summary>
    public Tone tone = Palette.Turquoise;

    private Image icon = null!;
    private Label title = null!;
    private Label description = null!;
    private Node time = null!;
    private TimerManager timer = null!;

    protected override Node BuildView() => Group(
        Kit.Backdrop(),
        Group(Enumerable.Range(0, 14).Select(Tile)).Fill(),
        Column(gap: 36,
            Group(Kit.Rays(tone.Light.WithAlpha(0.5f), 620), icon = Kit.Image(null, 240)).Sized(260),
            Kit.Ribbon(title = Kit.Title("", 56), tone, height: 112),
            description = Kit.Paragraph("", 38).Wide(1000),
            time = Kit.Pill(76,
                Kit.Icon("clock", 52),
                Kit.Caption(Strings.Entry("SignInError", "TimeLeft"), 32),
                timer = new TimerManager(Kit.Title("", 40))),
            Row(gap: 32,
                Kit.PlainButton(Strings.Entry("UI", "ExitLeave"), Close).Wide(Kit.AnswerWidth).Named("Leave"),
                Kit.Answer(Strings.Entry("Setting", "Support"), Support).Named("Support"))));

    /// <summary>Twinkling tiles down both sides, clear of the message.</summary>
    private Image Tile(int index)
    {
        // Even indexes go left and odd ones right, in seven rows a side: index 5 is row 2 on the
        // right.
        var (side, row) = (index % 2 == 0 ? Anchor.Left : Anchor.Right, index / 2);
        // Rows 0 to 6 are spread from -405 to 405 by (row - 3) * 135, and take turns between size
        // 130 at 70 and size 80 at 230.
        return Kit.Image(Shapes.Star, row % 2 == 0 ? 130 : 80).Tinted(tone.Base.WithAlpha(0.25f))
            .Pin(side, row % 2 == 0 ? 70 : 230, (row - 3) * 135)
            .With(new HexagonRandomEffect { startDellay = new(0.2f, 3), middleDellay = new(0.3f, 1.5f) });
    }
}
