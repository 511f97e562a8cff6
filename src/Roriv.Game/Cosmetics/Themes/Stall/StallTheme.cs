using Roriv.Engine.Physics;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>A butcher's in the bazaar: the four pieces want to be cut in the order of the dots on their tags.</summary>
public static class StallTheme
{
    public const string Folder = "butchers-stall";

    public static Node Build()
    {
        HangedMeat[] meats = [Piece(1, x: 536), Piece(2, x: 1516), Piece(3, x: 404), Piece(4, x: 1384)];
        var sausages = HangedMeat.Sausages().Standing(706, 262);
        var theme = new LobbyTheme { RewardPopupName = "SlaughterhouseRewardPopup", secretActions = [new CutMeatAction(meats)] };
        return theme.Staging(nameof(StallTheme),
            Backdrop.Of(Folder, 0x2A1230, 0x28142E),
            new BlurMeatController().Standing(960, 270),
            Backdrop.Foreground(Folder, bottom: 430),
            Group([.. meats, sausages]).With(new BodyWorld(Toys.UnitsPerMetre)),
            new Blade().Standing(790, 256),
            new SwipeController([.. meats, sausages]));
    }

    private static HangedMeat Piece(int dots, float x) => HangedMeat.Tagged(dots).Standing(x, 156);
}

/// <summary>Cutting the pieces in their order. A wrong one starts it anew, and does not count as the first.</summary>
public sealed class CutMeatAction(HangedMeat[] hitOrderList) : SecretAction
{
    private int piecesHit;

    protected override bool IsMet => piecesHit == hitOrderList.Length;

    protected override void OnCreated()
    {
        foreach (var meat in hitOrderList.Distinct())
            meat.OnHit += Count;
    }

    protected override void ClearProgress() => piecesHit = 0;

    private void Count(HangedMeat meat)
    {
        if (!IsMet)
            piecesHit = meat == hitOrderList[piecesHit] ? piecesHit + 1 : 0;
    }
}

/// <summary>A piece that glides by now and then, far back and out of focus.</summary>
public sealed class BlurMeatController : Component
{
    private const float AnimationDuration = 22;

    private static readonly Between AnimationPlayinIntervals = (4, 12);

    private readonly Node meat = Image.InWorld(Picture.Load("themes/butchers-stall/far-meat"), 1, Vector2.Zero).Faded(0);
    private Animator animator = null!;

    protected override Node Build() => Group(meat).With(animator = new Animator(new Clip("Blur Meat")
        .X(meat, (0, -900), (AnimationDuration, 900, Ease.Linear))
        .Alpha(meat, (0, 0), (2, 1), (AnimationDuration - 2, 1), (AnimationDuration, 0))));

    protected override void OnEnabled() => After(Chance.Range(3, 5), ReplayAnimation);

    private void ReplayAnimation()
    {
        animator.Play("Blur Meat");
        After(AnimationPlayinIntervals.Draw() + AnimationDuration, ReplayAnimation);
    }
}
