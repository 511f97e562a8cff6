using Roriv.Game.Rewards;
using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Purchases;

public sealed partial class BuySkinPopUp
{
    private const float DiscountTagRoom = 20;

    private readonly Label title = Kit.Title("", 42);
    private readonly Rig heroSkeleton = new();
    private readonly Box wall = new(Palette.Iris, radius: 26) { Edge = Palette.Night, EdgeWidth = 4 };
    private readonly Node facts = Column(gap: 18);

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back),
        Row(gap: 44,
            Group(Group(Kit.Rays(Color.White.WithAlpha(0.45f), 820)).Fill(4).Clipped(22), heroSkeleton.Sized(500))
                .With(wall).Sized(500, 560),
            facts.Sized(520, 560))).With(bundleBuyManager);

    private static Node? Change(bool isChanged, string key) => !isChanged ? null : Kit.ListRow(
        Kit.Icon("check", 40), Kit.Text(Strings.Entry("UI", key), 28)).Tall(60);

    private void Fill(Hero hero, HeroSkinModel skin, SkinPopUpData offer)
    {
        var (tone, changes, time) = (Palette.Of(skin.rarity), skin.changes, new TimerManager(Kit.Title("", 28)));
        (title.Text, wall.Fill) = (skin.name.Text, new Gradient(tone.Dark, tone.Base));
        facts.DestroyChildren();
        facts.Holding(
            Kit.Title(hero.name.Text, 60),
            Row(gap: 0, Kit.Title(Strings.Entry("Heroes", $"{skin.rarity}Skin"), 26)).Padded(26, 6)
                .With(new Box(RewardLook.ColorOf(skin.rarity), Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }),
            Column(gap: 6,
                Change(changes.animations, "SkinAnimationChanged"), Change(changes.vfx, "SkinVFXChanged"),
                Change(changes.visual, "SkinVisualChanged"), Change(changes.voices, "SkinVoiceChanged")).FillWidth(),
            Column(gap: 0, Kit.Paragraph(skin.description.Text, 28).Tinted(Palette.Lilac).FillWidth()).Fill(),
            offer.bundlePacks is null ? null : Row(gap: 0, ShopLook.Countdown(ShopLook.ShopText("EndsIn"), time))
                .Padded(0, 0, 0, DiscountTagRoom),
            new ItemPriceLabel(height: 96) { Tone = Palette.Saffron }.Wide(400)
                .Init(PriceOf(offer), offer.bundlePacks?.Worthiness, Select).Named("Buy"));
        if (offer.bundlePacks is { } pack)
            time.Show(pack.ExpireDate, TimerType.Auto, () => CallLater(SetFinishTimer, 0));
    }
}
