using Roriv.Game.Rewards.Choosing;
using Roriv.Game.Rewards.Views;

namespace Roriv.Game.Rewards;

/// <summary>How rewards become the entries of the reward page, and which view shows each entry.</summary>
public static class RewardData
{
    /// <summary>The best comes last. Kinds that are not listed come first.</summary>
    private static readonly RewardsType[] chestSortSequence =
    [
        RewardsType.Gold, RewardsType.PassToken, RewardsType.PassTokenDoubler, RewardsType.RewardToken,
        RewardsType.ItemPowerPoint, RewardsType.HeroPowerPoint, RewardsType.Gem, RewardsType.Spray, RewardsType.Emoji,
        RewardsType.Avatar, RewardsType.Banner, RewardsType.Skin, RewardsType.Hero,
    ];

    public static IEnumerable<BaseRewardModel> SortChestRewards(IEnumerable<BaseRewardModel> rewards) =>
        rewards.OrderBy(reward => Array.IndexOf(chestSortSequence, reward.Type));

    /// <summary>The entries of one reward. They are copies, since callers keep their records.</summary>
    public static IEnumerable<BaseRewardModel> Expand(BaseRewardModel reward) => reward switch
    {
        ChestRewardModel chest =>
            Framed(chest, RewardsType.CloseChest, SortChestRewards(Unpacked(chest)), RewardsType.OpenChest),
        CalendarEventBoxRewardModel box =>
            Framed(box, RewardsType.CloseCalendarEventBox, Unpacked(box), RewardsType.OpenCalendarEventBox),
        AvatarRewardModel or BannerRewardModel => [new MysteryBoxRewardModel(new([reward]))],
        _ => reward.Type == RewardsType.None ? [] : [reward.Copy()],
    };

    /// <summary>None for a kind that has nothing to show.</summary>
    public static BaseReward? ViewOf(BaseRewardModel entry) => entry switch
    {
        ChestRewardModel chest => new CloseChestReward(chest),
        CalendarEventBoxRewardModel box => new CloseCalendarEventBoxReward(box),
        { Type: RewardsType.OpenChest or RewardsType.OpenCalendarEventBox } => new OpenChestReward(entry),
        ChoosablePowerPointRewardModel points => new ChoosablePowerPointReward(points),
        ChoosableItemPowerPointRewardModel points => new ChoosableItemPowerPointReward(points),
        PassTokenRewardModel or PassTokenDoublerRewardModel => new PassTokenReward(entry),
        CountRewardModel currency => new CurrencyReward(currency),
        HeroPowerPointRewardModel or ItemPowerPointRewardModel => new PowerPointReward(entry),
        HeroRewardModel hero => new HeroReward(entry, hero.Value.HeroId, skinId: null),
        SkinRewardModel skin => new HeroReward(entry, skin.Value.HeroId, skin.Value.SkinId),
        EmojiRewardModel or SprayRewardModel => new IconReward(entry),
        AvatarRewardModel or BannerRewardModel => new PictureReward(entry),
        MysteryBoxRewardModel { Value.Details.Count: > 0 } box => new MysteryBoxReward(box),
        LobbyThemeRewardModel theme => new LobbyThemeReward(theme),
        _ => null,
    };

    /// <summary>What lies in a container within a container counts as the outer one's.</summary>
    private static IEnumerable<BaseRewardModel> Unpacked(BaseRewardModel reward) => reward switch
    {
        ChestRewardModel chest => chest.Value.Details.SelectMany(Unpacked),
        CalendarEventBoxRewardModel box => box.Value.Details.SelectMany(Unpacked),
        _ => [reward],
    };

    private static List<BaseRewardModel> Framed(
        BaseRewardModel container, RewardsType closed, IEnumerable<BaseRewardModel> details, RewardsType open)
    {
        var (header, contents) = (container.Copy(), details.Select(detail => detail.Copy()).ToList());
        header.Type = closed;
        for (var i = 0; i < contents.Count; i++)
            (contents[i].remening, contents[i].isFromChest) = (contents.Count - 1 - i, true);
        return [header, .. contents, new() { Type = open }];
    }
}
