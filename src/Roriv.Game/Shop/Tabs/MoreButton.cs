namespace Roriv.Game.Shop.Tabs;

/// <summary>Leads to the cards below, where two rows fill a shelf so exactly that a third would not be guessed at.</summary>
internal sealed class MoreButton(ScrollView shelf) : Component
{
    private KitButton button = null!;

    protected override Node Build()
    {
        var arrow = Kit.Image(Shapes.Chevron, 30).At(0, 3);
        arrow.MoveYTo(-3, 0.5f).Eased(Ease.InOutSine).Looped(type: LoopType.Yoyo);
        button = Kit.Button(Palette.Saffron, () => shelf.GlideTo(shelf.MaxOffset), height: 52,
            Kit.Title(ShopLook.ShopText("MoreBelow"), 26), Group(arrow).Sized(30));
        return Row(gap: 0, button.Hidden().Named("More"));
    }

    protected override void OnFrame() => button.SetActive(shelf.MaxOffset - shelf.Offset > ShopLook.WideCard.Y / 2);
}
