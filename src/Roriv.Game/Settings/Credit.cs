/*
 * Rolls the credits upwards through a clipped window, started by ShowPage and ended by Back. Back
 * runs both when the player leaves and shortly after the roll completes, and isMaker lets the
 * first of these calls close the page.
 */
namespace Roriv.Game.Settings;

/// <summary>The credits roll, which closes itself at its end.</summary>
public sealed class Credit : Page
{
    private const float timeEstimate = 16;

    private static readonly string[] Sections = ["Game", "Art", "Font", "Libraries", "Thanks"];

    private Node creditRect = null!;
    private Node texts = null!;
    private bool isMaker;

    public override void ShowPage(object? data)
    {
        isMaker = true;
        // The distance below depends on the texts' height, so the layout has to be settled first.
        texts.SettleLayout();
        texts.KillTweens();
        texts.Y = 0;
        // Half the window plus the whole text: 1000 and 2400 make 2900 units. The time is fixed,
        // so longer texts roll faster.
        texts.MoveYTo(creditRect.Height / 2 + texts.Height, timeEstimate).Eased(Ease.Linear).Delayed(0.5f)
            .OnComplete(() => After(1.5f, Back));
    }

    public override void Back()
    {
        if (!isMaker)
            return;
        isMaker = false;
        texts.KillTweens();
        BackWithSound();
    }

    protected override Node BuildView() => Kit.FullPage(Strings.Entry("Setting", "Credits"), Back,
        creditRect = Group(
            texts = Column(gap: 64, [new Image(Picture.Load("menu/logo")).Sized(640, 247), .. Sections.Select(Section)])
                .Pivoted(Anchor.Top)).Clipped()).AtDusk();

    private static Node Section(string key) => Column(gap: 10,
        Kit.Title(Strings.Entry("Credits", key), 40).Tinted(Palette.Saffron.Light),
        Kit.Paragraph(Strings.Entry("Credits", $"{key}Names")).Wide(1100));
}
