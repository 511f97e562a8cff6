/*
 * Shows the contents of the pass in two columns, the line without Plus on the left and the Plus
 * line on the right. Line asks its PassLine for the summed rewards and makes a row of each, with
 * the picture and name of the sum's first reward and a text that TextOf words by reward type.
 */
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Pass;

/// <summary>Lists everything that the season's two paid lines hold.</summary>
public sealed class BattlePassrewardInfoPopup : PopUpPage
{
    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(BundleLook.OfferText("PassContents"), Back,
        Row(gap: 32, Line(new(IsPlus: false)), Line(new(IsPlus: true))));

    /// <summary>
    /// The fixed size belongs to the group around the scroll view, so a long list scrolls and
    /// doesn't stretch the pop-up.
    /// </summary>
    private static Node Line(PassLine line) => Column(gap: 12,
            Row(gap: 14, Kit.Icon("battle-pass", 72), line.Title(40)),
            Group(Kit.Scroll(Column(gap: 8, line.Sums().Select(sum => BattleRewardsPopupItem(sum, line))).FillWidth()).Fill())
                .Sized(580, 630))
        .Padded(20, 14, 20, 20).With(ShopLook.Ground(line.Tone));

    private static Node BattleRewardsPopupItem(RewardSum sum, PassLine line) => Row(gap: 12,
            Kit.Frame(line.Tone, new Image(Goods.PictureOf(sum.First)), 76),
            Kit.Title(TextOf(sum), 28).AlignedTo(TextAlign.Start).FillWidth())
        .Padded(16, 0).Tall(92).FillWidth()
        .With(new Box(new Gradient(line.Tone.Dark, line.Tone.Dark.Darker(0.2f)), 22) { Edge = Palette.Night, EdgeWidth = 4 });

    private static Phrase TextOf(RewardSum sum)
    {
        var name = Goods.NameOf(sum.First);
        // Arms are tried from the top, so the single skin must stand before the general skin arm.
        // Heroes and themes are named without a count. Two chests read "2 × name", while one chest
        // falls through to the last arm and reads "1 name", like a currency.
        return sum.First switch
        {
            HeroRewardModel => BundleLook.OfferText("HeroRow").With("{name}", name),
            SkinRewardModel when sum.Value == 1 => BundleLook.OfferText("SkinRow").With("{name}", name),
            SkinRewardModel => BundleLook.OfferText("SkinsRow").With("{name}", name).With("{count}", sum.Value),
            LobbyThemeRewardModel => BundleLook.OfferText("ThemeRow").With("{name}", name),
            ChestRewardModel when sum.Value > 1 => new Phrase(() => $"{sum.Value} × {name}"),
            _ => new Phrase(() => $"{sum.Value} {name}"),
        };
    }
}
