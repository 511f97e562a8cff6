using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Pass;

/// <summary>Lists everything that the season's two paid lines hold.</summary>
public sealed class BattlePassrewardInfoPopup : PopUpPage
{
    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(BundleLook.OfferText("PassContents"), Back,
        Row(gap: 32, Line(new(IsPlus: false)), Line(new(IsPlus: true))));

    private static Node Line(PassLine line) => Column(gap: 12,
        line.Title(40),
        Group(Kit.Scroll(Column(gap: 5, line.Sums().Select(sum => BattleRewardsPopupItem(sum, line))).FillWidth()).Fill())
            .Sized(560, 690));

    private static Node BattleRewardsPopupItem(RewardSum sum, PassLine line) =>
        Row(gap: 14, Kit.Image(Goods.PictureOf(sum.First), 42), Kit.Title(TextOf(sum), 26).AlignedTo(TextAlign.Start).FillWidth())
            .Padded(14, 0).Tall(48).FillWidth()
            .With(new Box(Color.Lerp(line.Tone.Dark, Palette.Night, 0.35f), radius: 14));

    private static Phrase TextOf(RewardSum sum)
    {
        var name = Goods.NameOf(sum.First);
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
