using Roriv.Server.Accounts;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Tutorials;

/// <summary>Takes the client's word that a tutorial is done, and pays for the two that bring something.</summary>
internal sealed class TutorialRequests(TutorialRules rules)
{
    public void Register(Router router) => router.ForPlayer("DoneTutorialTask", Done);

    private object Done(Request request)
    {
        string name = request.Payload.Text("TaskName");
        var player = request.Player;
        object body = !Enum.GetNames<TutorialTask>().Contains(name) ? Answer.Empty : Enum.Parse<TutorialTask>(name) switch
        {
            TutorialTask.TutorialReward => GiveGift(player, request.Now),
            TutorialTask.Instagram => PayForFollowing(request),

            // It opens the gift, so the trophies must bear it out.
            TutorialTask.BattleFour when player.Trophies < 2 * rules.TrophiesPerVictory => Answer.Empty,
            var task => Mark(player, task),
        };
        var answer = Answer.WithTotals(player, body);
        answer["TaskName"] = name;
        return answer;
    }

    private static object Mark(Player player, TutorialTask task)
    {
        player.Tutorials.Finish(task);
        return Answer.Empty;
    }

    private object GiveGift(Player player, DateTimeOffset now)
    {
        var progress = player.Tutorials;
        if (!progress.IsPending(TutorialTask.BattleFour) && progress.Finish(TutorialTask.TutorialReward))
        {
            progress.FinishAllBefore(TutorialTask.TutorialReward);
            progress.GiftId = player.Inbox.PostBundle(Place.GiftBundle, rules.GiftTitle, now, rules.Gift).Id;
        }

        return player.Inbox.Find(progress.GiftId) is { } gift
            ? new { IsBundle = true, Rewards = gift.ToWire(now) }
            : Answer.Empty;
    }

    private object PayForFollowing(Request request)
    {
        var (player, reward) = (request.Player, Reward.Gold(rules.GoldForFollowing));
        if (player.Tutorials.Finish(TutorialTask.Instagram))
        {
            player.Gold += rules.GoldForFollowing;
            player.Tutorials.WasPaidForFollowing = true;
            RewardLog.Write(request, reward, Place.Instagram);
        }

        return player.Tutorials.WasPaidForFollowing ? new { Rewards = new[] { reward.ToWire() } } : Answer.Empty;
    }
}
