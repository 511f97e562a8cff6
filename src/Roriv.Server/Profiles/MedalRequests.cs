/*
 * Answers the requests about achievement medals: progress, claims and the deck. Progress is
 * computed from the player's counters on demand, while the profile stores only the highest level
 * claimed of each achievement. A claim raises that level and hands the reward to the shared
 * claims, and the deck accepts only achievements with a claimed level. The progress table also
 * serves the profile page.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Profiles;

/// <summary>Claiming the levels of achievements, and showing their medals in the deck.</summary>
internal sealed class MedalRequests(Dictionary<string, Achievement> achievements, Claims claims)
{
    public void Register(Router router)
    {
        router.ForPlayer("GetPlayerAchievements", request => new
        {
            AchievementsValue = ProgressOf(request.Player),
            UnclaimedAchievements =
                achievements.Values.ToDictionary(entry => entry.Id, entry => Unclaimed(entry, request.Player)),
        });
        router.ForPlayer("ClaimAchievement", Claim);
        router.ForPlayer("SetProfileMedal", PutInDeck);
    }

    public object ProgressOf(Player player) => achievements.Values.ToDictionary(
        entry => entry.Id, entry => new { Value = entry.ValueOf(player), Level = player.Profile.LevelOf(entry.Id) });

    /// <summary>
    /// Keys are levels, which count from 1, hence the minus one into the array. With level 3
    /// reached and level 1 claimed, the keys are 2 and 3.
    /// </summary>
    private static Dictionary<int, object> Unclaimed(Achievement achievement, Player player) =>
        achievement.UnclaimedBy(player).ToDictionary(level => level, level => achievement.Levels[level - 1].Reward.ToWire());

    private object Claim(Request request)
    {
        var (player, payload) = (request.Player, request.Payload);
        var (id, level, slot) = (payload.Text("AchievementId"), payload.Int("AchievementLevel"), payload.Int("MedalIndex"));
        int held = player.Profile.LevelOf(id);
        // A level already claimed is accepted again but pays nothing, so a client that repeats a
        // claim gets an answer instead of a refusal.
        bool isRepeat = level >= 1 && level <= held;
        if (!achievements.TryGetValue(id, out var achievement)
            || !(isRepeat || (level == held + 1 && level <= achievement.LevelReachedBy(player))))
        {
            return Refusal.Invalid.WithTotals(Describe(Refusal.Invalid.Status, paid: null));
        }

        // Max keeps a repeat of level 1 from lowering a held level 3. A new claim is exactly held
        // + 1, so levels can't be skipped.
        player.Profile.Medals[id] = Math.Max(held, level);
        var unpaid = isRepeat ? null : achievement.Levels[level - 1].Reward;
        return claims.Settle(request, $"medal {id} {level}", Place.Achievements, unpaid, choice: default,
            (_, paid) => Describe(isRepeat ? "already claimed" : Answer.Ok, paid.FirstOrDefault()));

        object Describe(string status, object? paid) => new
        {
            AchievementId = id,
            AchievementLevel = level,
            MedalIndex = slot,
            Status = status,
            Reward = paid ?? Answer.Empty,
        };
    }

    private static object PutInDeck(Request request)
    {
        var profile = request.Player.Profile;
        var (id, slot) = (request.Payload.Text("AchievementId"), request.Payload.Int("MedalIndex"));
        // An achievement may fill one slot only. With "Win" in slot 0, asking for it in slot 2 is
        // refused until slot 0 is freed by an empty id, but asking for slot 0 again succeeds.
        bool isElsewhere = Array.IndexOf(profile.MedalDeck, id) is >= 0 and var place && place != slot;
        var keys = new { AchievementId = id, AchievementLevel = profile.LevelOf(id), MedalIndex = slot, Status = Answer.Ok };
        if (slot < 0 || slot >= profile.MedalDeck.Length || (id != "" && (profile.LevelOf(id) == 0 || isElsewhere)))
            return Refusal.Invalid.With(keys);

        profile.MedalDeck[slot] = id;
        return keys;
    }
}
