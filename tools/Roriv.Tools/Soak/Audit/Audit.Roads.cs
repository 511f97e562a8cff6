namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    /// <summary>A pass whose season has ended is fetched only when it is next looked at.</summary>
    private static bool IsPassRunning => Data.Instance.SBattlePass.BattlePass.EndTime > Clock.Now.AddSeconds(5);

    private static IEnumerable<string> RoadsOnClient()
    {
        var unlocked = Data.Instance.SPlayerData.PlayerData.UnlockedEvents;
        var pass = Data.Instance.SBattlePass.BattlePass.Current;
        return Roads(
            Enum.GetValues<EventType>()
                .Where(feature => typeof(UnlockedEvents).GetField($"{feature}")!.GetValue(unlocked) is true),
            Data.Instance.STrophyRoad.TrophyRoadData.TrophyRoadRewardQueue.Where(stop => stop.claimed)
                .Select(stop => stop.trophyMilestone),
            pass.CurrentTier,
            pass.LastTierRewards.Count,
            Claimed(pass.FreeRewards),
            Claimed(pass.PremiumRewards.Concat(pass.PremiumPlusRewards)));

        static IEnumerable<int> Claimed(IEnumerable<BattlePassRewardsAvailable> line) =>
            line.Where(entry => entry.Claimed).Select(entry => entry.Tier);
    }

    private static IEnumerable<string> RoadsOnServer(Server.Accounts.Player player) => Roads(
        player.Unlocked, player.Road.Claimed, player.Pass.Tier, player.Pass.LastTierRewards, player.Pass.FreeClaimed,
        player.Pass.PaidClaimed);

    private static IEnumerable<string> Roads(
        IEnumerable<EventType> unlocked, IEnumerable<int> milestones, int tier, int repeats, IEnumerable<int> free,
        IEnumerable<int> paid)
    {
        yield return $"unlocked {string.Join(' ', unlocked.Order())}";
        yield return $"milestones {string.Join(' ', milestones.Order())} claimed";
        if (!IsPassRunning)
            yield break;
        yield return $"tier {tier} with {repeats} last rewards";
        yield return $"free tiers {string.Join(' ', free.Order())} and paid tiers {string.Join(' ', paid.Order())} claimed";
    }
}
