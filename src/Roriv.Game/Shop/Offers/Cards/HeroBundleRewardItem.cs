using Roriv.Game.Inbox;

namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>A hero on a stand, over his name. In a skin he has a star for each step of its rarity.</summary>
public sealed class HeroBundleRewardItem(BaseRewardModel reward, float size, BundleRewardItemFrom from)
    : BaseBundleRewardItem(reward, size, from)
{
    /// <summary>Any smaller, there is room only for his portrait.</summary>
    private const float SmallestStand = 200;

    private readonly (BaseRewardModel Reward, float Size) shown = (reward, size);

    /// <summary>He turns to the middle of the card. Only the figure is mirrored, so that his name reads the right way.</summary>
    public bool FacesStart { get; init; }

    public bool SaysNewHero { get; init; }

    public static Node Stand(float width) => Group(
        Disc(Color.Hex(0x2B43A6)).Sized(width, width * 0.24f).At(0, -width * 0.07f),
        Disc(Palette.Sand).Sized(width, width * 0.2f).Holding(
            Kit.Image(Shapes.Star, width * 0.5f).Tinted(Palette.Turquoise).Set(star => star.Node.Scale = new(1, 0.28f))));

    protected override Node BuildIcon()
    {
        var (reward, size) = shown;
        if (size < SmallestStand)
            return base.BuildIcon();

        var worn = (reward as SkinRewardModel)?.Value;
        var hero = Data.Instance.SCaches.FindHero(worn?.HeroId ?? ((HeroRewardModel)reward).Value.HeroId) ?? new();
        var skin = hero.skins.Find(each => each.skinId == worn?.SkinId);
        var tone = Palette.Of(skin?.rarity ?? hero.rarity);
        var figure = HeroFigure.Of(reward, size * 1.08f)!.Set(model => model.Pose = "menu_idle").At(0, size * 0.09f);
        figure.Node.Scale = new(FacesStart == Strings.IsRightToLeft ? 1 : -1, 1);
        var stars = Enumerable.Range(0, skin is null ? 0 : (int)skin.rarity + 1)
            .Select(_ => Kit.Image(Shapes.Star, 24).Tinted(Palette.Saffron));
        return BundleLook.OnStage(Group(Stand(size * 0.9f).At(0, -size * 0.38f), figure), size, BundleLook.NamePlate(tone,
        [
            Kit.Title(new Phrase(() => hero.name.Text), 26).Tinted(tone.Light),
            SaysNewHero && skin is null ? Kit.Caption(Strings.Entry("UI", "New Hero"), 22) : null,
            .. stars,
        ]));
    }

    private static Box Disc(Color color) => new(color, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 };
}
