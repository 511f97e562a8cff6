using Roriv.Game.Rewards;
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Pass;

/// <summary>The row of the paid lines' cosmetics, each marked with its line. Emojis and sprays get what room is left.</summary>
public sealed class ShopBattlePassSpecialItemsController : Component
{
    private const int MostItems = 5;

    private List<Node> specialItems = [];

    public void ScaleItems()
    {
        foreach (var (turn, item) in specialItems.Index())
        {
            item.KillTweens();
            item.Scaled(0).ScaleTo(1, 0.5f).Eased(Ease.OutBack).Delayed((turn + 1) * 0.05f);
        }
    }

    protected override Node Build()
    {
        var items =
            from line in new PassLine[] { new(IsPlus: true), new(IsPlus: false) }
            from reward in line.Rewards
            where reward is AvatarRewardModel or BannerRewardModel or LobbyThemeRewardModel
                or EmojiRewardModel or SprayRewardModel
            orderby reward is EmojiRewardModel or SprayRewardModel
            select ShopBattlePassSpecialitem(reward, line);
        return Row(gap: 8, specialItems = [.. items.Take(MostItems)]).Tall(136);
    }

    private static Node ShopBattlePassSpecialitem(BaseRewardModel reward, PassLine line) => Column(gap: 2,
            Kit.Image(RewardLook.Of(reward)?.Picture, 84),
            Kit.Title(line.IsPlus ? BundleLook.OfferText("Plus") : Strings.Entry("BattlePass", "Premium"), 20)
                .Tinted(line.Tone.Light).Sized(96, 30))
        .Sized(104, 132).With(new Box(Palette.Night.WithAlpha(0.75f), 18) { Edge = line.Tone, EdgeWidth = 3 });
}
