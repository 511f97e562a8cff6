using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Gifts;

/// <summary>The wheel itself. It chooses nothing: it turns until the slice that it is given stands under its pointer.</summary>
public sealed class PickerWheel : Component
{
    private const float spinDuration = 10;
    private const float spinFixerDuration = 1;

    /// <summary>Degrees a second below which the long turn counts as over, since nobody could see it move.</summary>
    private const float Standstill = 3;

    private static readonly Figure Drawing = new(Artwork.Load("prize-wheel"), []);

    /// <summary>The pointer is knocked aside by a peg, and swings back to rest.</summary>
    private static readonly (float zRotation, float rotationInterval)[] indicatorAnimationData =
        [(28, 0.04f), (-12, 0.09f), (7, 0.08f), (-3, 0.07f), (0, 0.06f)];

    private readonly Node wheelCircle = Part("circle", Vector2.Zero, 620);
    private readonly Node lights = Part("lights", Vector2.Zero, 700);
    private readonly Node indicator = Part("pointer", new(0, -342), 180);
    private List<Node> pickerWheelPieces = [];

    public bool IsSpinning { get; private set; }

    public int PieceCount => pickerWheelPieces.Count;

    public int PieceUnderPointer => ((int)MathF.Round(wheelCircle.Rotation / pieceAngle) % PieceCount + PieceCount) % PieceCount;

    private float pieceAngle => 360f / PieceCount;

    /// <summary>Lays the prizes out clockwise from the top. The drawing has eight slices.</summary>
    public void Init(List<BaseRewardModel> rewards) => pickerWheelPieces =
        wheelCircle.Refill(rewards.Index(), slice => Piece(slice.Item).Turned(-360f / rewards.Count * slice.Index));

    public void SetToDefault()
    {
        wheelCircle.KillTweens();
        (wheelCircle.Rotation, IsSpinning) = (0, false);
    }

    public void Spin(int index, Action onSpinEnd)
    {
        IsSpinning = true;
        wheelCircle.Rotation %= 360;
        var rest = pieceAngle * index - 720 * spinDuration;
        var (lastAngle, lastPiece) = (wheelCircle.Rotation, PieceUnderPointer);
        var turn = wheelCircle.RotateTo(rest + Chance.Range(-0.375f, 0.375f) * pieceAngle, spinDuration).Eased(Ease.OutQuint);
        turn.OnUpdate(() =>
        {
            if (PieceUnderPointer != lastPiece)
                Flick();
            var hasStopped = wheelCircle.Rotation < rest + pieceAngle
                && lastAngle - wheelCircle.Rotation < Standstill * Clock.DeltaTime;
            (lastAngle, lastPiece) = (wheelCircle.Rotation, PieceUnderPointer);
            if (hasStopped)
                Settle();
        });
        turn.OnComplete(Settle);

        void Settle()
        {
            wheelCircle.KillTweens();
            AudioManager.Sfx("SFX_SpinnerCollect");
            wheelCircle.RotateTo(rest, spinFixerDuration).Eased(Ease.OutBack).OnComplete(() =>
            {
                IsSpinning = false;
                onSpinEnd();
            });
        }
    }

    public void SetToCollect(int index)
    {
        var icon = pickerWheelPieces[index].Children[0];
        icon.ScaleTo(1.7f, 0.35f).Eased(Ease.OutBack).Then(icon.ScaleTo(1, 0.3f).Delayed(0.6f));
        var burst = Node.Add(Sparkle.Burst(Palette.Saffron, 70).At(0, 214));
        Tween.After(1.5f, burst.Node.Destroy).For(burst);
    }

    protected override Node Build() => Group(
        Part("stand", new(0, 340), 520), wheelCircle, Part("rim", Vector2.Zero, 720), lights,
        Part("hub", Vector2.Zero, 170), indicator);

    /// <summary>Every other bulb is lit, so a turn by one bulb makes them chase each other.</summary>
    protected override void OnFrame() => lights.Rotation = (int)(Clock.Time * (IsSpinning ? 9 : 1.6f)) % 2 * 15;

    /// <summary>One part of the drawing, in a square about the point that it turns on.</summary>
    private static Node Part(string bone, Vector2 pivot, float size) =>
        Kit.Image(Drawing.Still(Rect.Around(pivot, new(size)), bone), size).At(pivot.X, -pivot.Y);

    private static Node Piece(BaseRewardModel reward) => Group(
        Kit.Image(Goods.PictureOf(reward), 112).At(0, 214),
        Kit.Title(RewardAmount.Of(reward) is { } count ? $"{count}" : "1X", 36).At(0, 134));

    private void Flick()
    {
        AudioManager.Sfx("SFX_Spinner");
        if (Math.Abs(indicator.Rotation - indicatorAnimationData[0].zRotation) <= 5)
            return;
        indicator.KillTweens();
        var flick = Tween.Sequence();
        foreach (var (angle, seconds) in indicatorAnimationData)
            flick.Append(indicator.RotateTo(angle, seconds).Eased(Ease.Linear));
        flick.For(indicator);
    }
}
