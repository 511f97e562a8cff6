namespace Roriv.Game.Battle;

public partial class BaseHeroHUD
{
    private const float UnitsPerCell = 84, PetScale = 0.75f;

    public readonly EmojiController emojiController = new();
    public readonly CapabilityHUD capabilityHUD = new();
    public readonly CapsuleUiItemController capsuleUiItemController = new();
    public readonly Node capsuleUiItemParent = Group();

    private readonly Node root = Group();
    private readonly Node visibleRoot = Group();
    private readonly Node bars = Group();
    private readonly Label name = Kit.Title("", 28).Verbatim().Tinted(side.Tone().Light);
    private readonly HealthBar health = new(side);
    private readonly AmmoBar ammo = new();
    private readonly Image timerBar = HudKit.Piece("timer-fill");
    private readonly Node timerBarParent = HudKit.Piece("ammo-back");

    /// <summary>What the mode adds beside the bars.</summary>
    protected virtual Node? BuildModeElement() => null;

    protected override Node Build()
    {
        var stack = Column(gap: -2, name.Sized(240, 40), health, ammo.Hidden(), timerBarParent.Holding(timerBar).Hidden());
        stack.Pivoted(Anchor.Bottom)
            .Holding(BuildModeElement()?.Pin(Anchor.TopLeft, -4, 55), capabilityHUD.Pin(Anchor.TopRight, 30, 55));
        root.Hidden().Holding(visibleRoot.Holding(bars.Holding(stack), emojiController.At(112, 64)));

        // The capsule's card is not under the root, since it shows its skull after he has died.
        return Group(Canvas.InWorld(UnitsPerCell).Sorted(SortingLayer.Hud, side == PlayerType.Self ? 1 : 0)
            .Holding(root, capsuleUiItemParent.Holding(capsuleUiItemController))).InColor();
    }
}
