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

    protected override Node BuildIcon()
    {
        var (reward, size) = shown;
        if (size < SmallestStand)
            return base.BuildIcon();

        var worn = (reward as SkinRewardModel)?.Value;
        var hero = Data.Instance.SCaches.FindHero(worn?.HeroId ?? ((HeroRewardModel)reward).Value.HeroId) ?? new();
        var skin = hero.skins.Find(each => each.skinId == worn?.SkinId);
        var tone = Palette.Of(skin?.rarity ?? hero.rarity);
        var figure = HeroFigure.Of(reward, size * 1.08f)!.Set(model => model.Pose = "menu_idle").At(0, size * 0.09f)
            .InEachLocale(model => model.Node.Scale = new(FacesStart == Strings.IsRightToLeft ? 1 : -1, 1));
        var stars = Enumerable.Range(0, skin is null ? 0 : Math.Clamp((int)skin.rarity, 0, (int)Rarity.Legendary) + 1)
            .Select(_ => Kit.Image(Shapes.Star, 24).Tinted(Palette.Saffron));
        var standing = Group(BundleLook.Stand(size * 0.96f).At(0, -size * 0.39f), figure);
        return BundleLook.OnStage(standing, size, BundleLook.NamePlate(tone,
        [
            Kit.Title(new Phrase(() => hero.name.Text), 26).Tinted(tone.Light),
            SaysNewHero && skin is null ? Kit.Caption(Strings.Entry("UI", "New Hero"), 22) : null,
            .. stars,
        ]));
    }
}
