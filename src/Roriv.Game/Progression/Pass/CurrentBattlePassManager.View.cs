/*
 * Builds the view of the running season's road: the token bar with the skip button, the offer of
 * the pass and the button to its story. Labels, amounts and pictures start empty here; SetHeader
 * and SetPurchaseState fill them from the stored pass and switch the parts on and off. The buttons
 * hand their clicks to the page, apart from the story's, which is handled in this class.
 */
using Roriv.Game.Progression.Roads;
using Roriv.Game.Shop;

namespace Roriv.Game.Progression.Pass;

public sealed partial class CurrentBattlePassManager
{
    private const float SideWidth = 354;

    /// <summary>
    /// These fields are null until Build has run, so whatever fills the header has to come after
    /// it.
    /// </summary>
    private TokenProgress tokenProgress = null!;
    private NotificationManager storyNotification = null!;
    private Amount skipTierText = null!;
    private Label premiumLabel = null!, valueText = null!;
    private KitButton buyButton = null!;
    private Node skipTier = null!, activeObject = null!, ownedObject = null!, archiveButton = null!, prize = null!;
    /// <summary>
    /// Remembered so that a refresh with the same prize does not build its picture again.
    /// </summary>
    private BaseRewardModel? shownPrize;

    protected override Node Build()
    {
        skipTierText = Amount.Of(CurrencyType.Gem, 0, 44);
        // Displays the price without checking the balance; the page compares the two when the
        // button is pressed.
        skipTier = Column(gap: 4,
            Kit.Caption(PassText("SkipTier"), 22),
            Kit.Button(Palette.Turquoise, page.ShowSkipTierByGemPopUp, 64, skipTierText).Wide(190).Named("SkipTier"));
        var tokens = Row(gap: 30, tokenProgress = new(), skipTier).Padded(24, 0).Tall(128)
            .With(new Box(Palette.Night.WithAlpha(0.88f), radius: 24) { Edge = Palette.Violet, EdgeWidth = 3 });
        return Layout(tokens, Column(gap: 24, BuildOffer(), BuildStoryButton()).Wide(SideWidth)).With(purchaseShow);
    }

    /// <summary>The best that the pass on offer brings: its last skin or hero.</summary>
    private void ShowPrize(List<BaseRewardModel> rewards)
    {
        // From gold, a skin and gems the skin is picked; from gold and gems, the gems as the last
        // entry; an empty list gives null.
        var best = rewards.FindLast(reward => reward is SkinRewardModel or HeroRewardModel) ?? rewards.LastOrDefault();
        if (best == shownPrize)
            return;
        shownPrize = best;
        prize.DestroyChildren();
        prize.Holding(RoadRewardLook.Of(best)?.Picture(220));
    }

    private Node BuildOffer()
    {
        buyButton = Kit.Button(
            Palette.Saffron, page.ShowUnlockBattlePassPopUp, 78, Kit.Icon("battle-pass", 52), Kit.Title("", 34))
                .Named("UnlockPass");
        var value = Kit.Image(Shapes.StarPlate(Palette.Pomegranate), 128)
            .Holding(Column(gap: -12, valueText = Kit.Title("", 40), Kit.Title(PassText("Value"), 20)));
        // The button here and the owned row below take the same place at the bottom of the plate,
        // so SetPurchaseState shows exactly one of them.
        activeObject = Group(buyButton.Wide(306).Pin(Anchor.Bottom, 0, 20), value.Pin(Anchor.TopRight, -18, -22).Turned(-10))
            .Fill();
        ownedObject = Row(gap: 12, RoadParts.Tick(52), Kit.Title(PassText("Owned"), 34).Tinted(Palette.Pistachio.Light))
            .Pin(Anchor.Bottom, 0, 32);
        // The picture ends 156 above the bottom edge, just clear of the label, whose top lies at
        // 104 + 48 = 152.
        return Group(
            ShopLook.SquareNiche(Palette.Of(Rarity.Epic), prize = Group()).Fill(20, 16, 20, 156),
            premiumLabel = Kit.Title("", 34).Tinted(Palette.Saffron.Light).Sized(320, 48).Pin(Anchor.Bottom, 0, 104),
            activeObject,
            ownedObject).Fill().With(Plate(Palette.Saffron));
    }

    private Node BuildStoryButton()
    {
        archiveButton = Row(gap: 12,
                Kit.Icon("story-book", 124),
                Column(gap: 0,
                    Kit.Title(Strings.Entry("UI", "Story"), 36),
                    Kit.Paragraph(PassText("StoryHint"), 22).Tinted(Palette.Turquoise.Light).Sized(180, 68)))
            .Tall(166).FillWidth().With(Plate(Palette.Turquoise)).Named("Story")
            .Holding((storyNotification = new()).Pin(Anchor.TopRight, -10, -14));
        return Kit.Pressable(archiveButton, OnClickStoryArchiveButton);
    }
}
