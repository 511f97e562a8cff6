using Roriv.Game.Shop;

namespace Roriv.Game.Inbox.Bundles;

/// <summary>One group of a bundle on the bundle page: the reward in a lit niche, over the button that claims it.</summary>
public sealed class BundleRewardCard(BaseBundleRewardDataType group, Action<BundleRewardCard> onSelect) : BaseInboxList(group)
{
    public const float Height = 648;

    private const float ButtonWidth = 322;

    private readonly Label countText = Kit.Title("", 54).Named("Count");
    private readonly Image lightObject = Kit.Glow(Palette.Cream.WithAlpha(0.55f), 360);
    private Node niche = null!;
    private Node selectButton = null!;
    private Node receivedBack = null!;

    /// <summary>A skin goes by its own name, not by its hero's.</summary>
    private string? Title => Reward is SkinRewardModel { Value: var worn }
        ? Data.Instance.SCaches.FindHero(worn.HeroId)?.skins.Find(skin => skin.skinId == worn.SkinId)?.name.Text
        : Look.Name;

    private Phrase Action => Strings.Entry("Inbox", Reward switch
    {
        ChoosablePowerPointRewardModel or ChoosableItemPowerPointRewardModel => "Choose",
        ChestRewardModel or MysteryBoxRewardModel => "Open",
        _ => "Claim",
    });

    public override void SetData()
    {
        countText.Text = CountText ?? "";
        (niche.Grey, niche.Alpha) = state ? (0, 1) : (0.75f, 0.55f);
        lightObject.SetActive(state);
        selectButton.SetActive(state);
        receivedBack.SetActive(!state);
        tik.SetActive(!state);
    }

    protected override Node Build()
    {
        var tone = Reward switch
        {
            ChoosableItemPowerPointRewardModel cards => Palette.Of(cards.rarity),
            HeroRewardModel or ChoosablePowerPointRewardModel or MysteryBoxRewardModel => Palette.Saffron,
            AvatarRewardModel or BannerRewardModel => Palette.Of(Rarity.Epic),
            LobbyThemeRewardModel => Palette.Pistachio,
            _ => Goods.ToneOf(Reward),
        };
        var goods = HeroFigure.Of(Reward, 310)?.Node ?? Goods.View(Reward, CountText is null ? 270 : 230);
        return ShopLook.Card(tone, new(ShopLook.TallCard.X, Height),
            Kit.Title(Title, 34).Tall(72).FillWidth(),
            niche = ShopLook.TallNiche(tone, Group(lightObject, goods.At(0, CountText is null ? 0 : 30)))
                .Holding(countText.Pin(Anchor.Bottom, 0, 8)),
            selectButton = Kit.PrimaryButton(Action, () => onSelect(this)).Wide(ButtonWidth).At(0, -4).Named("Select"),
            receivedBack = Kit.Pill(96, tik, Kit.Title(Strings.Entry("Inbox", "Received"), 32)).Wide(ButtonWidth).At(0, -4))
            .Named($"{Reward.Type}Card");
    }
}
