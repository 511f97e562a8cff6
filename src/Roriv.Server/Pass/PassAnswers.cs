using Roriv.Server.Catalogues;
using Roriv.Server.Requests;

namespace Roriv.Server.Pass;

/// <summary>Writes the battle pass as the client reads it.</summary>
internal sealed class PassAnswers(PassRules rules, Story[] stories, Quests quests, Addresses addresses)
{
    public object Everything(Request request)
    {
        var (player, now) = (request.Player, request.Now);
        var meter = player.TokenMeter;
        return new
        {
            Current = Progress(player.Pass),
            CurrentBattlePass = request.Payload.Flag("SendPass") ? Road(request) : Answer.Empty,
            EndTime = TimeLeft(now),
            DeluxeToken = rules.DeluxeTokens,
            PassTokenFiller = new
            {
                Max = rules.Meter.Battles,
                Fill = 1,
                Available = rules.Meter.Battles - meter.Used,
                TimeSpan = Answer.Clock(meter.Used > 0 ? meter.NextRefillAt - now : rules.Meter.Refill),
            },
            TotalPassTokenDoubler = meter.Doubler,
            DailyQuests = quests.DailySummary(now),
            NextQuests = quests.Upcoming(now),
            Quests = Quests.Groups(player, now),
        };
    }

    /// <summary>The answer to a purchase, an upgrade or a skipped tier.</summary>
    public object Changed(Request request, bool already) => Answer.WithTotals(request.Player, new
    {
        Status = Answer.Status(already),
        EndTime = TimeLeft(request.Now),
        Current = Progress(request.Player.Pass),
    });

    /// <summary>Every pass with a story, oldest first, up to and including the running one.</summary>
    public object PastPasses(Request request) => Enumerable
        .Range(Story.FirstPassId, Math.Max(0, CurrentId(request) - Story.FirstPassId + 1))
        .ToDictionary(id => id, id => new { DisplayInfo = DisplayInfo(request, id) });

    private static int CurrentId(Request request) => Story.PassIdOf(request.Player.Pass.Season ?? 0);

    private static string TimeLeft(DateTimeOffset now) => Answer.Duration(Cycle.Season(now).EndsAt - now);

    private object Progress(PassProgress pass) => new
    {
        Id = Story.PassIdOf(pass.Season ?? 0),
        Token = pass.Tokens,
        SubscriptionType = pass.Subscription.ToString(),
        CurrentTier = pass.Tier,
        FreeRewards = Line(pass, Subscription.Free),
        PremiumRewards = Line(pass, Subscription.Premium),
        PremiumPlusRewards = Line(pass, Subscription.PremiumPlus),
        LastTierRewards = Enumerable.Repeat(rules.LastTier.Reward.ToWire(), pass.LastTierRewards),
    };

    /// <summary>The reached rewards of a line. The client counts each as claimable, so a line not owned stays empty.</summary>
    private object Line(PassProgress pass, Subscription line) => rules.Tiers.Take(pass.Tier + 1).Index()
        .Where(tier => line <= pass.Subscription && tier.Item.RewardOn(line) != null)
        .ToDictionary(tier => tier.Index, tier => new { Claimed = pass.ClaimedOn(line).Contains(tier.Index) });

    private object Road(Request request)
    {
        var tiers = rules.Tiers.Index().ToDictionary(tier => tier.Index.ToString(), object (tier) => new
        {
            Token = tier.Item.Tokens,
            FreeReward = tier.Item.Free.ToWire(),
            PremiumReward = tier.Item.RewardOn(Subscription.Premium)?.ToWire(),
            PremiumPlusReward = tier.Item.RewardOn(Subscription.PremiumPlus)?.ToWire(),
        });
        tiers[BattlePass.LastTier] = new { Token = rules.LastTier.Tokens, Reward = rules.LastTier.Reward.ToWire() };

        int id = CurrentId(request);
        return new { Id = id, DisplayInfo = DisplayInfo(request, id), Tiers = tiers };
    }

    private object DisplayInfo(Request request, int passId)
    {
        var story = stories[Math.Abs(passId) % stories.Length];
        return new
        {
            rules.PremiumWorthiness,
            rules.PremiumPlusWorthiness,
            story.Texts,
            Images = story.Images.ToDictionary(image => image.Key, image => addresses.Picture(request.Connection, image.Value)),
        };
    }
}
