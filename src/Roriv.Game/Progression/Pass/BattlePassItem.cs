/*
 * Draws one reward card of the pass and answers its selection. BaseBattlePass hands it a claim
 * model through SetState, and SetData fits the title and the padlock to the state. Select either
 * warns why the reward is closed or shows it, and SendClaim passes the claim to TierClaim.
 * SetToUnLock holds back the visible change until the lock's animation starts, with awaitsUnlock
 * as the gate that SetData checks.
 */
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Pass;

/// <summary>One line's reward of one tier. Any that is open can be claimed, in any order.</summary>
public sealed class BattlePassItem(BaseTrophyModel tier, RoadRewardLook look, BasePriceType line) : BaseTrophyRoad(tier, look)
{
    /// <summary>Counts the rewards of the repeating last tier.</summary>
    public readonly NotificationManager notification = new();

    private readonly Image lockObject = Kit.Icon("lock", 60).Pin(Anchor.TopRight, -10, -16).Named("Lock");
    private Animator lockAnimator = null!;
    private Label title = null!;
    private bool awaitsUnlock;

    public BasePriceType priceType => line;
    public bool IsPaid => line is BasePriceType.Premium or BasePriceType.PremiumPlus;
    public bool ShowsLock => lockObject.Node.ActiveSelf;

    protected override Vector2 CardSize => new(212, 248);
    protected override float PictureSize => 146;

    /// <summary>What a pass would bring stays bright, so that it is wanted.</summary>
    protected override Color lockedColor => IsPaid ? Color.White : base.lockedColor;

    private static BattlePass Pass => Data.Instance.SBattlePass.BattlePass;
    /// <summary>
    /// The cast rests on SetState being given a BattlePassClaimModel, as SetItemClaimState does.
    /// </summary>
    private BattlePassClaimModel Claim => (BattlePassClaimModel)claimModel;

    public override void Select()
    {
        var hasPass = Claim.subsciptionType != SubscriptionType.Free;
        var reached = TierClaim.ProgressOf(Claim).CurrentTier;
        // The tier is tested before the missing pass. A player without a pass who is on tier 4
        // hears of the pass at a locked paid reward of tier 3, but at tier 6 that it isn't open
        // yet.
        if (state == TrophyState.Lock && (line == BasePriceType.Free || hasPass || reached < Claim.tier))
            Warn(Strings.Entry("ErrorTable", "You had not opened this reward yet"));
        else if (state == TrophyState.Lock && Claim.isPrevious)
            WarnOfMissingPass(BasePriceType.Premium);
        else if (IsPaid && !hasPass)
            WarnOfMissingPass(line);
        else if (state is TrophyState.Open or TrophyState.Receivable)
            ShowReward();
    }

    /// <summary>Keeps its locked look, whatever state it is given, until its turn comes to spring open.</summary>
    public void SetToUnLock(float delay)
    {
        awaitsUnlock = true;
        After(delay, () =>
        {
            if (root.ActiveSelf)
                AudioManager.Sfx("SFX_BreakLock");
            // The clip must start before SetData, which keeps the padlock visible while it plays,
            // and the flag must be cleared before it too, or SetData would return at once.
            lockAnimator.Play("UnLock");
            awaitsUnlock = false;
            SetData();
        });
    }

    /// <summary>
    /// The card must sit under a Page by the time a claim is sent.
    /// </summary>
    protected override void SendClaim() => TierClaim.Send(Node.GetInParent<Page>()!, Claim);

    protected override void SetData()
    {
        if (awaitsUnlock)
            return;
        base.SetData();

        // The claim's label would cover a second line.
        title.Pin(Anchor.Bottom, 0, state == TrophyState.Receivable ? 20 : 8);
        // For the previous season it is the current season's subscription that counts. On a
        // covered line the padlock stays away even while the reward is locked, so it stands for a
        // missing pass and not for a tier still to be reached.
        var isOwned = Claim.rewardLine <= (Claim.isPrevious ? Pass.Current.SubscriptionType : Claim.subsciptionType);
        lockObject.SetActive((state == TrophyState.Lock && !isOwned) || lockAnimator.IsPlaying);
    }

    /// <summary>
    /// A card hidden during the wait would otherwise go on ignoring new states when it is shown
    /// again.
    /// </summary>
    protected override void OnDisabled() => awaitsUnlock = false;

    protected override Node BuildCard(Node rewardPicture)
    {
        var edge = new Box(Color.Clear, radius: 22) { Edge = Color.White, EdgeWidth = 5 }.Fill(3);
        var window = new Box(Color.White, radius: 16).Sized(182, 168).Pin(Anchor.Top, 0, 15);
        // The frame gets the edge and the window so that it can recolour them for each state; paid
        // lines bring their own list.
        frame = new(edge, window, IsPaid ? PaidFrames() : TrophyRoadFrame.Plain(Palette.Pistachio));
        lockAnimator = new Animator(RoadParts.UnlockClip(lockObject));
        // The claim label is 48 high and hangs 27 below the card, so it covers the lowest 21;
        // SetData lifts the title to 20 for it.
        return Group(
            new Box(Palette.Dusk, radius: 25) { Edge = Palette.Night, EdgeWidth = 3 }.Fill(),
            edge,
            window.Holding(new Image(Picture.Load("progress/square-rays")).Fill(-1), rewardPicture,
                IsPaid ? Sparkle.Twinkles(50, 85, rate: 1.2f, size: 34) : null),
            title = Kit.Title(Look.Title, 28).Sized(186, 62).Set(label => label.Wraps = true),
            claimLabel.Sized(156, 48).Pin(Anchor.Bottom, 0, -27),
            line == BasePriceType.PremiumPlus ? PlusTag() : null,
            lockObject,
            tik,
            notification.Pin(Anchor.TopRight, -12, -12));
    }

    /// <summary>
    /// The animator is made in BuildCard, before the card's node exists, and so can be attached
    /// only now.
    /// </summary>
    protected override void OnCreated() => Node.Attach(lockAnimator);

    private static void WarnOfMissingPass(BasePriceType paidLine) => Warn(paidLine == BasePriceType.PremiumPlus
        ? Strings.Entry("ErrorTable", "You should own VIP+ battle pass to receive this reward")
        : Strings.Entry("ErrorTable", "You should own premium battle pass to receive this reward"));

    private static Node PlusTag() => Row(gap: 0, Kit.Title(Strings.Entry("BattlePass", "Plus"), 24).At(0, 3))
        .Sized(108, 46).With(new Slab(Palette.Pomegranate)).Pin(Anchor.TopLeft, -8, -20).Turned(8);

    /// <summary>
    /// One entry for each state a paid card can take. The window tells the two paid lines apart
    /// until the reward is received; while locked it is mixed 40% of the way from the tone's dark
    /// shade to the full one.
    /// </summary>
    private List<Roads.FrameType> PaidFrames()
    {
        var window = line == BasePriceType.PremiumPlus ? Palette.Of(Rarity.Epic) : Palette.Saffron;
        return
        [
            new(TrophyState.Lock, Palette.Saffron, Color.Lerp(window.Dark, window, 0.4f)),
            new(TrophyState.Open, Palette.Saffron, window),
            new(TrophyState.Receivable, Palette.Saffron.Light, window),
            new(TrophyState.Received, Palette.Pistachio, Palette.Groove),
        ];
    }
}
