using Roriv.Engine.Physics;
using Roriv.Game.Cosmetics.Claiming;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>A butcher's in the bazaar: the four pieces want to be cut in the order of the dots on their tags.</summary>
public static class StallTheme
{
    public const string Folder = "butchers-stall";

    public static Node Build()
    {
        HangedMeat[] meats = [Piece(1, x: 536), Piece(2, x: 1516), Piece(3, x: 404), Piece(4, x: 1384)];
        var sausages = HangedMeat.Sausages().Standing(706, 262);
        var (farMeat, cleaver) = (new BlurMeatController(), new Blade());
        var swipe = new SwipeController([.. meats, sausages]);
        swipe.OnTouch += farMeat.Touch;
        swipe.OnTouch += cleaver.Touch;
        var theme = new LobbyTheme
        {
            RewardPopupName = nameof(SlaughterhouseRewardPopup),
            HasSky = false,
            secretActions = [new CutMeatAction(meats)],
        };
        return theme.Staging(nameof(StallTheme),
            Backdrop.Of(Folder, 0x2A1230, 0x28142E),
            farMeat.Standing(960, 270),
            Backdrop.Foreground(Folder, bottom: 430),
            Group([.. meats, sausages]).With(new BodyWorld(Toys.UnitsPerMetre)),
            cleaver.Standing(790, 256),
            swipe);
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
