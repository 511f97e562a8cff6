using Roriv.Game.Rewards.Choosing;

namespace Roriv.Game.Progression.Roads;

/// <summary>
/// One reward on a road. Its page works out the claim state; the item shows it, and knows what a tap does in each.
/// </summary>
public abstract class BaseTrophyRoad(BaseTrophyModel trophyRoadData, RoadRewardLook look) : Component
{
    protected readonly Node tik = RoadParts.Tick().Pin(Anchor.TopRight, -12, -12);
    protected readonly Node claimLabel = Row(gap: 0, Kit.Title(Strings.Entry("TrophyRoad", "Claim"), 30).At(0, 3))
        .Sized(170, 58).With(new Slab(Palette.Pistachio)).Throbbing();

    protected TrophyRoadFrame frame = null!;

    private readonly Node picture = Group();
    private Node light = null!;
    private Node card = null!;
    private Button button = null!;
    private bool hasPicture;

    /// <summary>All that is seen of it, switched off while it is far from the screen.</summary>
    public Node root { get; private set; } = null!;

    public BaseClaimModel claimModel { get; private set; } = new();
    public TrophyState state => claimModel.stateType;

    /// <summary>The milestone's trophies, or the tier's number.</summary>
    public int trophyMilestone => trophyRoadData.TrophyMilestone;

    protected RoadRewardLook Look => look;
    protected abstract Vector2 CardSize { get; }
    protected abstract float PictureSize { get; }
    protected virtual Color lockedColor => new(0.5f, 0.5f, 0.58f);

    public virtual void SetState(BaseClaimModel claim)
    {
        claimModel = claim;
        SetData();
    }

    public abstract void Select();

    protected static void Warn(Phrase text) => Utility.Instance.SetWarningDescription($"{text}", TextType.Warning);

    /// <summary>A line on the card.</summary>
    protected static Label Line(Label label, float width, float y) =>
        label.Sized(width, label.FontSize * 1.4f).Pin(Anchor.Bottom, 0, y);

    /// <summary>The card around the reward's picture. It sets <see cref="frame"/>.</summary>
    protected abstract Node BuildCard(Node rewardPicture);

    protected abstract void SendClaim();

    /// <summary>Where the player chooses who gets the cards, the reward page sends the claim.</summary>
    protected void ShowReward()
    {
        if (trophyRoadData.Reward is ChoosablePowerPointRewardModel or ChoosableItemPowerPointRewardModel)
            ChoosableReward.Open(trophyRoadData.Reward, claimModel);
        else
            SendClaim();
    }

    protected virtual void SetData()
    {
        frame.SetFrame(state);
        tik.SetActive(state == TrophyState.Received);
        light.SetActive(state == TrophyState.Receivable);
        claimLabel.SetActive(state == TrophyState.Receivable);
        button.Interactable = state != TrophyState.Received;
        SetIconsColor();
    }

    protected sealed override Node Build()
    {
        var glow = CardSize.Y * 1.9f;
        light = Group(
            Kit.Rays(Palette.Saffron.Base.WithAlpha(0.6f), glow), Kit.Glow(Palette.Saffron.Base.WithAlpha(0.5f), glow * 0.8f));
        card = BuildCard(picture).Sized(CardSize.X, CardSize.Y).With(frame);
        root = Group(light, card).Hidden();

        // It hangs over the card's edge, and is where a player clicks.
        claimLabel.Named("ClaimLabel").CatchesPointer = true;
        var view = Group(root).Sized(CardSize.X, CardSize.Y);
        button = Kit.Pressable(view, Select);
        return view;
    }

    protected override void OnLateFrame()
    {
        var onScreen = Node.ScreenRect();
        var isNear = Screen.Rect.Grown(onScreen.Width).Contains(onScreen.Center);
        root.SetActive(isNear);
        if (!isNear || hasPicture)
            return;
        hasPicture = true;
        picture.Holding(look.Picture(PictureSize));
        SetIconsColor();
    }

    private void SetIconsColor()
    {
        foreach (var graphic in picture.GetAllInChildren<Graphic>(includeInactive: true))
            graphic.Color = state == TrophyState.Lock ? lockedColor : Color.White;
    }
}
