using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Trophies;

/// <summary>A milestone's reward, in an arch. They are claimed in the road's order.</summary>
public sealed class TrophyRoadItem(BaseTrophyModel milestone, RoadRewardLook look) : BaseTrophyRoad(milestone, look)
{
    private const float ScaleInReceivedState = 0.82f;

    private Label caption = null!;

    protected override Vector2 CardSize => new(260, 360);
    protected override float PictureSize => 170;

    public override void Select()
    {
        if (state == TrophyState.Lock)
            Warn(Strings.Entry("ErrorTable", "You don’t have enough trophy for open this reward"));
        else if (state == TrophyState.Open)
            EventManager.Instance.SendGlobalEvent("SetSequentWarningDescription");
        else if (state == TrophyState.Receivable)
            ShowReward();
    }

    protected override void SendClaim() => MilestoneClaim.Send(Node.GetInParent<Page>()!, trophyMilestone);

    protected override void SetData()
    {
        base.SetData();
        caption.SetActive(state != TrophyState.Receivable);

        // It shrinks towards its foot, where its stem meets it.
        var scale = state == TrophyState.Received ? ScaleInReceivedState : 1;
        root.Scaled(scale).At(0, (scale - 1) * CardSize.Y / 2);
    }

    protected override Node BuildCard(Node rewardPicture)
    {
        var (edge, window) = (Layer("progress/arch-edge"), Layer("progress/arch-window"));
        frame = new(edge, window, TrophyRoadFrame.Plain(Palette.Saffron));
        return Group(
            Layer("progress/arch"), edge, window, Layer("progress/arch-rays"),
            rewardPicture.At(0, 16),
            Line(Kit.Title(Look.Title, 34), 226, 54),
            caption = Line(Kit.Caption(Look.Caption, 25), 226, 22),
            claimLabel.Pin(Anchor.Bottom, 0, -10),
            tik.At(6, -62));
    }

    private static Image Layer(string path) => new Image(Picture.Load(path)).Fill();
}
