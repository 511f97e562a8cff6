using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>One group of a bundle's rewards. Most kinds are their picture of the shop: a heap, a chest, a portrait.</summary>
public class BaseBundleRewardItem(BaseRewardModel reward, float size, BundleRewardItemFrom callFrom) : Component
{
    private Node icon = null!;

    public static BaseBundleRewardItem Of(BaseBundleReward group, float size, BundleRewardItemFrom from) => group.First switch
    {
        HeroRewardModel or SkinRewardModel => new HeroBundleRewardItem(group.First, size, from),
        LobbyThemeRewardModel theme => new LobbyThemeBundleRewardItem(theme, size, from),
        var other => new BaseBundleRewardItem(other, size, from),
    };

    protected virtual Node BuildIcon() => Goods.View(reward, size);

    protected override Node Build() => Group(icon = Group(BuildIcon())).Sized(size).Named($"{reward.Type}Item");

    /// <summary>Goods jump into a pop-up each time that it is shown, and sway in the shop.</summary>
    protected override void OnEnabled()
    {
        if (reward is HeroRewardModel or SkinRewardModel || callFrom == BundleRewardItemFrom.Tournament)
            return;

        icon.KillTweens();
        icon.At(0, 0).MoveTo(new(0, size * 0.035f), 1.3f).Eased(Ease.InOutSine).Looped(type: LoopType.Yoyo);
        if (callFrom == BundleRewardItemFrom.PopUp)
            icon.Scaled(0).ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(0.25f);
    }
}

/// <summary>A theme's picture, with its name.</summary>
public sealed class LobbyThemeBundleRewardItem(LobbyThemeRewardModel theme, float size, BundleRewardItemFrom from)
    : BaseBundleRewardItem(theme, size, from)
{
    private readonly float size = size;

    protected override Node BuildIcon() => Kit.Image(Goods.PictureOf(theme), size)
        .Holding(size < 100 ? null : Kit.Title(Goods.NameOf(theme), 22).Sized(size * 1.2f, 32).Pin(Anchor.Bottom, 0, -22));
}

/// <summary>The amount of a group of rewards.</summary>
public static class BaseBundleValueItem
{
    /// <summary>Boxes are counted. None for what is one of a kind, such as a hero.</summary>
    public static Label? Of(BaseBundleReward group, float size) =>
        group is BundleReward single
            ? RewardAmount.Of(single.bundleReward) is > 0 and var amount ? Kit.Title($"{amount}", size).Named("Amount") : null
            : Kit.Title($"{group.GetValue()}X", size).Named("Amount");
}
