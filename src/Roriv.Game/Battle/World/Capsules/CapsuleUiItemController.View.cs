namespace Roriv.Game.Battle;

public sealed partial class CapsuleUiItemController
{
    private static readonly Vector2 CardSize = new(232, 84);

    private readonly Image _parentBg = new();
    private readonly Image _playerIcon = new();
    private readonly Image _skullIcon = new(FieldArt.Load("fx/death-star"));
    private readonly Image _reviveSlider = new(FieldArt.Load("hud/capsule-card-fill"));
    private readonly Image arrow = new(FieldArt.Load("hud/capsule-arrow"));
    private readonly Label _nameLbl = Kit.Title("", 24).Verbatim();
    private readonly Label _lifeTimeLbl = Kit.Title("", 28);
    private Node _canvasGrp = null!;

    protected override Node BuildSign() => _canvasGrp = Group(
        arrow.Sized(40),
        _parentBg.Sized(CardSize.X, CardSize.Y),
        _playerIcon.Sized(58).At(-74, 0),
        _skullIcon.Sized(54).At(-74, 0).Named("Skull"),
        _nameLbl.Sized(100, 36).At(16, 13),
        _lifeTimeLbl.Sized(38, 36).At(86, 13),
        _reviveSlider.Sized(128, 8).At(34, -16)).Named("CapsuleCard").Faded(0);

    /// <summary>While the capsule is in view the arrow points at it.</summary>
    protected override void Point(EGeneralDirectionType direction)
    {
        var way = direction switch
        {
            EGeneralDirectionType.Top => Vector2.UnitY,
            EGeneralDirectionType.Left => -Vector2.UnitX,
            EGeneralDirectionType.Right => Vector2.UnitX,
            EGeneralDirectionType.Idle when lift < 0 => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        arrow.Node.Position = way * (CardSize / 2 + new Vector2(10));
        arrow.Node.Rotation = way.Angle() + 90;
        StackUp(isAtTop: direction == EGeneralDirectionType.Top);
    }
}
