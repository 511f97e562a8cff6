namespace Roriv.Game.Inbox.Bundles;

public sealed partial class BundleRewardManager
{
    private const float DealInterval = 0.09f;

    /// <summary>The cards beyond these lie off the screen at first, and needn't wait their turn.</summary>
    private const int DealtOneByOne = 6;

    private readonly Node content = Row(gap: 18).Padded(28, 0);
    private readonly Label hint = Kit.Title("", 36);
    private readonly Label exitText = Kit.Title("", 38);
    private ScrollView shelf = null!;
    private Node exit = null!;
    private Node showBundleParticle = null!;

    protected override Node BuildView() => Group(
        Kit.Backdrop().Set(sky => sky.Fill = new(Color.Hex(0x6A35B8), Palette.Night)),
        Sparkle.Halo(Palette.Of(Rarity.Epic), 2300).Faded(0.7f),
        Kit.Ribbon(Kit.Title(new(() => bundleInbox.Title.Text), 60), Palette.Saffron, height: 124).At(0, 425)
            .Holding(Present(Anchor.Left, tilt: 14), Present(Anchor.Right, tilt: -14)),
        shelf = Kit.Scroll(content, Axes.X).Tall(BundleRewardCard.Height + 44).At(0, 0),
        hint,
        exit = Kit.Button(Palette.Saffron, Back, 96, exitText).Wide(Kit.AnswerWidth).At(0, -456).Named("Exit").Hidden(),
        showBundleParticle = Sparkle.Burst(Palette.Saffron, 90).At(0, 300).Hidden());

    private static Node Present(Vector2 side, float tilt)
    {
        var box = Kit.Icon("gift", 150).Node;
        var sway = new Clip("Sway").Rotation(box, (0, tilt), (0.9f, -tilt / 3, Ease.InOutSine), (1.8f, tilt, Ease.InOutSine));
        return Group(box).With(new Animator(sway.Looped()) { Default = "Sway" }).Pin(side, -10, 16);
    }

    private void Deal()
    {
        AudioManager.Sfx("SFX_SpinnerCollect");
        foreach (var (i, card) in bundleRewardList.Take(DealtOneByOne).Index())
            card.Scaled(0).ScaleTo(1, 0.35f).Eased(Ease.OutBack).Delayed(i * DealInterval);

        // A few cards stand in the middle of the shelf rather than at its start.
        content.WideBetween(shelf.Node.Width, float.MaxValue);
        shelf.Offset = 0;
    }

    private void BringIntoView(BundleRewardCard card) => shelf.GlideTo(shelf.OffsetOf(card));

    private void ShowExit(bool isOpen)
    {
        hint.Node.Y = isOpen ? -372 : -415;
        exit.SetActive(isOpen);
        if (isOpen)
            exit.Scaled(0.4f).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }
}
