using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Items;

public sealed partial class DailyShopItem
{
    private ProgressBar? slider;
    private Node? LockObject;
    private Node chains = null!;

    /// <summary>The tutorial's highlight; hidden at first.</summary>
    public Node lighter { get; private set; } = null!;

    protected override Node BuildView()
    {
        var tone = Goods.ToneOf(Reward);
        var count = RewardAmount.Of(Reward);
        niche = ShopLook.WideNiche(tone, Row(gap: 14, Goods.View(Reward, 172), count is null ? null : Facts(count.Value)));
        lighter = new Box(Color.Clear, radius: 34) { Edge = Palette.Saffron.Light, EdgeWidth = 8 }.Fill(-8).Floating().Hidden();
        return ShopLook.Card(tone, ShopLook.WideCard, Kit.Title(Goods.NameOf(Reward), 34).Tall(44).FillWidth(), niche, Footer(76))
            .Holding(lighter, LockObject = lockState || ChainsToBreak.Contains(index) ? Lock() : null);
    }

    protected override Node ClaimedView() =>
        Row(gap: 12, Kit.Icon("check", 48), Kit.Title(ShopLook.ShopText("Claimed"), 32).Tinted(Palette.Pistachio.Light));

    private Node Facts(int count)
    {
        if (Goods.ProgressOf(Reward) is null)
            return Kit.Title($"+{count}", 54);

        var owner = Reward is ItemPowerPointRewardModel { Value.HeroId: var heroId }
            ? Kit.Title(new Phrase(() => RewardLook.OfHero(heroId).Name), 24)
            : null;
        slider = new ProgressBar(Palette.Sky).Wide(170);
        return Column(gap: 4, owner, new Amount(Goods.CardOf(Reward), $"+{count}", height: 66), slider);
    }

    private Node Lock() => Group(
            chains = new Image(Picture.Load("menu/shop/slot-lock")).Sized(520, 218).At(0, 30),
            Row(gap: 8, Kit.Icon("trophy", 48), Kit.Title(warning, 34)).With(new Box(Palette.Night, radius: 18))
                .Sized(452, 86).Pin(Anchor.Bottom, 0, 6))
        .With(new Box(Palette.Night.WithAlpha(0.66f), radius: 24)).Fill(4).Floating().Clipped(24).Named("Lock");

    private IEnumerator<Wait> BreakLock(Node cover)
    {
        // First the card itself has to come in.
        yield return Wait.Seconds(0.5f);
        yield return Wait.Until(() => Node.Interactable);
        AudioManager.Sfx("SFX_BreakLock");
        chains.PunchPosition(new(18, 0), 0.5f, vibrato: 22);
        chains.ScaleTo(1.2f, 0.5f).Eased(Ease.InQuad);
        yield return Wait.Seconds(0.5f);

        // From here on it is a motion, which ends well even if the card is hidden meanwhile.
        LockObject = null;
        ChainsToBreak.Remove(index);
        Node.ScaleTo(0.8f, 0.3f).OnComplete(() =>
        {
            cover.Destroy();
            root.Add(Sparkle.Burst(Palette.Saffron, 40).Floating());
            Node.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        });
    }
}
