namespace Roriv.Game.Rewards;

public sealed partial class RewardManager
{
    private static readonly Gradient NormalSky = new(Color.Hex(0x4A35B0), Palette.Night);
    private static readonly Gradient EventSky = new(Color.Hex(0x9A2F6B), Palette.Night);

    private Box background = null!;
    private Node RewardRoot = null!;
    private Node skipAllObject = null!;
    private Node remaining = null!;
    private Label remainingCount = null!;
    private Animator remainingAnimator = null!;
    private bool remainingOpenState;

    /// <summary>Nothing of the lobby, not even its currency bar, may give a reward away early.</summary>
    public override void ShowPage(object? data)
    {
        Node.BringToFront();

        // Its opening may have had to wait for another, and until then it could hold nothing.
        HoldBackKey();
    }

    protected override Node BuildView() => Group(
        background = Kit.Backdrop(),
        RewardRoot = Group().Fill(),
        remaining = Remaining().Pin(Anchor.BottomRight, 70, 60).Pivoted(Anchor.Center).At(-140, 140).Hidden(),
        skipAllObject = Kit.PlainButton(Strings.Entry("Reward", "SkipAll"), OnSkipAllRewardBtnClick, height: 72)
            .Pin(Anchor.TopRight, Kit.Margin, Kit.Margin).Named("SkipAll").Hidden());

    private Node Remaining()
    {
        var card = Kit.Icon("hero-card", 170)
            .Holding(Kit.StarBadge(remainingCount = Kit.Title("", 46), Palette.Pomegranate, 96).At(50, 60)).Node;
        remainingAnimator = new Animator(
            new Clip("RemeningOpen").Scale(card, (0, 0), (0.3f, 1, Ease.OutBack)),
            new Clip("Remening").Scale(card, (0, 1.25f), (0.25f, 1, Ease.OutQuad))
                .Rotation(card, (0, -10), (0.25f, 0, Ease.OutBack)),
            new Clip("RemeningClose").Scale(card, (0, 1), (0.2f, 0, Ease.InBack)));
        return Group(card).With(remainingAnimator).Named("Remaining");
    }

    private void ShowBackground(bool isEventBox) => background.Fill = isEventBox ? EventSky : NormalSky;

    /// <summary>Below 0 the counter closes.</summary>
    private void ShowRemaining(int left)
    {
        var wasOpen = remainingOpenState;
        remainingOpenState = left >= 0;
        remaining.SetActive(wasOpen || remainingOpenState);
        if (remainingOpenState)
            remainingCount.Text = $"{left}";
        if (remaining.ActiveSelf)
            remainingAnimator.Play(!remainingOpenState ? "RemeningClose" : wasOpen ? "Remening" : "RemeningOpen");
    }
}
