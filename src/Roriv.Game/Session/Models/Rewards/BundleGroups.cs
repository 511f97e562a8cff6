namespace Roriv.Game.Session.Models;

/// <summary>The grouping that the shop and the inbox share; each then sorts the groups in its own order.</summary>
internal static class BundleGroups
{
    /// <summary>Every plain reward alone, then the chests of each of the given sizes, then the mystery boxes.</summary>
    public static IEnumerable<(RewardsType type, List<T> items)> Of<T>(
        List<T> items, Func<T, BaseRewardModel?> rewardOf, ChestType[] chestSizes)
    {
        foreach (var item in items)
        {
            if (rewardOf(item) is { Type: not (RewardsType.Chest or RewardsType.MysteryBox) } reward)
                yield return (reward.Type, [item]);
        }

        foreach (var size in chestSizes)
        {
            var chests = items.FindAll(item => rewardOf(item) is ChestRewardModel chest && chest.Value.ChestType == size);
            if (chests.Count > 0)
                yield return (RewardsType.Chest, chests);
        }

        var boxes = items.FindAll(item => rewardOf(item) is MysteryBoxRewardModel);
        if (boxes.Count > 0)
            yield return (RewardsType.MysteryBox, boxes);
    }

    /// <summary>The place of a value in an order; values that it doesn't list come last.</summary>
    public static int Rank<T>(T[] order, T value) => Array.IndexOf(order, value) is >= 0 and var rank ? rank : order.Length;
}
