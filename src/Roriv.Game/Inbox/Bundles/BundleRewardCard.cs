namespace Roriv.Game.Inbox.Bundles;

/// <summary>One group of a bundle on the bundle page: the reward in a lit niche, over the button that claims it.</summary>
public sealed class BundleRewardCard(BaseBundleRewardDataType group, Action<BundleRewardCard> onSelect) : BaseInboxList(group)
{
    public const float Height = 580;

    private const float PictureSize = 200;

    private readonly Box ground = Kit.PanelGround();
    private readonly Label countText = Kit.Title("", 54).Named("Count");
    private Node niche = null!;
    private Node lightObject = null!;
    private Node selectButton = null!;
    private Node receivedBack = null!;

    public override void SetData()
    {
        countText.Text = CountText ?? "";
        ground.Edge = state ? Look.Color : Palette.Groove;
        (niche.Grey, niche.Alpha) = state ? (0, 1) : (0.75f, 0.55f);
        lightObject.SetActive(state);
        selectButton.SetActive(state);
        receivedBack.SetActive(!state);
        tik.SetActive(!state);
    }

    protected override Node Build()
    {
        var look = Look;
        var action = Reward switch
        {
            ChoosablePowerPointRewardModel or ChoosableItemPowerPointRewardModel => Strings.Entry("Inbox", "Choose"),
            ChestRewardModel or MysteryBoxRewardModel => Strings.Entry("Inbox", "Open"),
            _ => Strings.Entry("Inbox", "Claim"),
        };
        ground.EdgeWidth = 4;
        niche = Group(
                lightObject = Sparkle.Halo(look.Color.Lighter(0.5f), 560),
                Picture().At(0, CountText is null ? 0 : 30),
                countText.Pin(Anchor.Bottom, 0, 10))
            .With(new Box(new Gradient(look.Color, Color.Lerp(look.Color, Palette.Night, 0.5f)), radius: 24)).Clipped(24)
            .Holding(new Box(Color.Clear, 24) { Edge = Palette.Night, EdgeWidth = 4 }.Fill());
        return Column(gap: 16,
                Kit.Title(Title ?? look.Name, 34).Set(name => name.Wraps = true).Tall(76).FillWidth(),
                niche.Fill(),
                selectButton = Kit.PrimaryButton(action, () => onSelect(this)).Wide(284).Named("Select"),
                receivedBack = Kit.Pill(96, tik, Kit.Title(Strings.Entry("Inbox", "Received"), 32)).Wide(284))
            .Padded(18, 14, 18, 22).Sized(320, Height).With(ground).Named($"{Reward.Type}Card");
    }

    /// <summary>A skin goes by its own name, not by its hero's.</summary>
    private string? Title => Reward is SkinRewardModel { Value: var worn }
        ? Data.Instance.SCaches.FindHero(worn.HeroId)?.skins.Find(skin => skin.skinId == worn.SkinId)?.name.Text
        : null;

    private Node Picture() => Reward is ChestRewardModel chest
        ? new Rig(Props.Chest(chest.Value.ChestType)).Sized(244).Set(rig => rig.Play("idle", loop: true))
        : HeroFigure.Of(Reward, 300)?.Node ?? Look.View(PictureSize).Sized(Look.IsFramed ? 180 : 250, Look.IsFramed ? 180 : PictureSize);
}
