/*
 * Keeps a player's trophies and his progress on the trophy road, and pays for both. AfterBattle
 * moves the trophies, and CatchUp closes a season that has run out by cutting heroes down to the
 * cap. What they lost waits in the player's Road until ClaimReset pays tokens for it. Claim pays
 * for milestones, which Reached measures by the highest count ever, so later losses take none
 * away.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Trophies;

/// <summary>The trophy road: its milestones, and the reset at the end of a season.</summary>
internal sealed class TrophyRoad(TrophyRules rules, Claims claims)
{
    public void Register(Router router)
    {
        router.ForPlayer("GetTrophyRoad", Describe);
        router.ForPlayer("ClaimTrophyRoadReward", Claim);
        router.ForPlayer("ClaimResetTrophyRoadRewards", ClaimReset);
    }

    public void CatchUp(Player player, DateTimeOffset now)
    {
        // Has to come before Reset, which lowers the trophies: the highest marks must still take
        // in the old count.
        player.Road.Reach(player.Trophies);
        // Without a stored end the comparison is false, so a player seen for the first time is not
        // reset. One who missed several seasons is reset once, which is enough, as no hero is
        // above the cap afterwards.
        if (now >= player.Road.SeasonEndsAt)
            Reset(player);
        player.Road.SeasonEndsAt = Cycle.Season(now).EndsAt;
    }

    /// <summary>Applies a battle's change. A loss is scaled by the arena, and never goes below zero.</summary>
    public void AfterBattle(Player player, int heroId, int change, int bonus)
    {
        // The factor is that of the arena he stands in before the loss, and the cast drops the
        // fraction. A loss of 7 at a factor of 0.5 gives -3, and a player with only 2 trophies
        // loses 2.
        if (change < 0)
            change = Math.Max(-player.Trophies, (int)(change * rules.Arenas[rules.ArenaOf(player.Trophies)].LossFactor));

        // Added after the scaling, so the arena never shrinks it. A scaled loss of 3 with a bonus
        // of 5 is a gain of 2.
        change += bonus;
        player.Trophies += change;
        player.Road.Reach(player.Trophies);
        // The hero has his own floor, since he may hold fewer trophies than the player loses. The
        // heroes' sum can therefore differ from the player's count.
        if (player.Heroes.TryGetValue(heroId, out var hero))
            hero.Trophies = Math.Max(0, hero.Trophies + change);
    }

    private void Reset(Player player)
    {
        var road = player.Road;
        // Results already paid are dropped here, while unpaid ones stay and grow by this season's
        // losses.
        if (!road.ResetIsUnpaid)
            road.BeforeReset = [];

        foreach (var (heroId, hero) in player.Heroes.Where(pair => pair.Value.Trophies > rules.HeroCap))
        {
            int lost = hero.Trophies - rules.HeroCap;
            // With a cap of 500, a hero at 620 is stored as 620. If that is still unpaid when he
            // is cut again from 550, it becomes 670, so 170 trophies are paid for in all.
            road.BeforeReset[heroId] = road.BeforeReset.GetValueOrDefault(heroId, rules.HeroCap) + lost;
            road.ResetIsUnpaid = true;
            hero.Trophies = rules.HeroCap;
            player.Trophies = Math.Max(0, player.Trophies - lost);
        }

        // Set after the loop, so the new season's highest starts from the lowered count. The
        // all-time highest stays.
        road.SeasonHighest = player.Trophies;
    }

    private object Describe(Request request)
    {
        var player = request.Player;
        var season = Cycle.Season(request.Now);
        return new
        {
            Trophy = player.Trophies,
            HighestTrophy = player.Road.Highest,
            HighestSeasonTrophy = player.Road.SeasonHighest,
            Arena = rules.ArenaOf(player.Trophies),
            HighestArena = rules.ArenaOf(player.Road.Highest),
            TrophyRoadSeasonId = season.Number,
            TrophyRoadExpireTime = Answer.Seconds(season.EndsAt - request.Now),
            IsReset = player.Road.ResetIsUnpaid,
            HeroesTrophy = player.Heroes.ToDictionary(hero => hero.Key, hero => hero.Value.Trophies),
            TrophyRoadRewards = Reached(player).ToDictionary(
                stop => stop.Milestone, stop => new { Claimed = player.Road.Claimed.Contains(stop.Milestone) }),
            TrophyRoad = request.Payload.Flag("SendTrophyRoad")
                ? rules.Road.Select(stop => new { stop.Milestone, Reward = stop.Reward.ToWire() })
                : null,
        };
    }

    private object Claim(Request request)
    {
        int milestone = request.Payload.Int("Milestone");
        // Refuses a number that is no milestone as well as one he hasn't reached.
        if (Reached(request.Player).FirstOrDefault(stop => stop.Milestone == milestone) is not { } reached)
            return Refusal.Invalid;

        if (milestone == rules.Road[0].Milestone)
            request.Player.Tutorials.Finish(TutorialTask.TrophyRoadReward);
        // Add marks the milestone and also tells whether it was new, so a repeat passes null
        // instead of a second reward.
        var unpaid = request.Player.Road.Claimed.Add(milestone) ? reached.Reward : null;
        return claims.Settle(request, $"road-{milestone}", Place.TrophyRoad, unpaid, Claims.ChoiceIn(request),
            (status, paid) => new { Status = status, Milestone = milestone, Rewards = paid });
    }

    private object ClaimReset(Request request)
    {
        var (player, road) = (request.Player, request.Player.Road);
        // Read before the flag is cleared below, or the first claim would be reported as a repeat.
        string status = Answer.Status(already: !road.ResetIsUnpaid);
        if (road.ResetIsUnpaid)
        {
            int tokens = road.BeforeReset.Values.Sum(TokensFor);
            player.RewardTokens += tokens;
            RewardLog.Write(request, new Reward(RewardType.RewardToken) { Count = tokens }, Place.ResetTrophyRoad);
        }

        // Only the flag is cleared. BeforeReset stays until the next reset, so a repeated request
        // shows the same result but adds no tokens.
        road.ResetIsUnpaid = false;

        return Answer.WithTotals(player, new
        {
            Status = status,
            ResetHeroResult = road.BeforeReset.ToDictionary(hero => hero.Key, hero => new
            {
                OldTrophy = hero.Value,
                NewTrophy = rules.HeroCap,
                Rewards = new[] { new Reward(RewardType.RewardToken) { Count = TokensFor(hero.Value) }.ToWire() },
            }),
        });
    }

    /// <summary>
    /// Any started portion earns a whole token: at a cap of 500 and 25 trophies a token, 620 gives
    /// 120 / 25 = 4.8, so 5. Without the cast to double, the integer division would drop the rest
    /// before Ceiling sees it.
    /// </summary>
    private int TokensFor(int trophies) => (int)Math.Ceiling((double)(trophies - rules.HeroCap) / rules.TrophiesPerRewardToken);

    private IEnumerable<RoadStop> Reached(Player player) => rules.Road.Where(stop => stop.Milestone <= player.Road.Highest);
}
