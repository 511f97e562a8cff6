using Roriv.Game.Rewards;
using Roriv.Game.Rewards.Choosing;

namespace Roriv.Game.Inbox;

/// <summary>Claims the items of gifts and bundles, one at a time: each is stored, shown and applied once.</summary>
public static class InboxClaims
{
    public const string Request = "ClaimInboxReward";

    /// <summary>A bundle can't be left before it is empty, so a lost answer must come again by itself.</summary>
    private const float RepeatSeconds = 3;

    private static SocketIOController Socket => SocketIOController.Instance;

    private static bool IsChoosing => RewardManager.Existing?.CurrentView is ChoosableReward;

    /// <summary>Claims an item, after a choice if it needs one. Nothing happens while another claim is under way.</summary>
    /// <param name="row">Its next item is claimed.</param>
    /// <param name="onClaimed">Gets what was paid. It runs even when the asker has gone.</param>
    /// <param name="onRefused">Runs while the asker exists.</param>
    public static void Claim(
        Component asker, BundleInboxModel bundle, BaseInboxList row, Action<List<BaseRewardModel>> onClaimed,
        Action? onRefused = null)
    {
        if (row.NextItem is not { } item || AccountChange.IsUnderWay(Request))
            return;
        if (item.Reward is not (ChoosablePowerPointRewardModel or ChoosableItemPowerPointRewardModel))
        {
            Send(heroId: -1, itemKey: "");
            return;
        }

        var choice = ContextOf(bundle, item, Place.ShopBundle);
        choice.onChosen = Send;
        ChoosableReward.Open(item.Reward, choice);

        void Send(int heroId, string itemKey)
        {
            var change = new AccountChange(
                asker, Request, () => Socket.ClaimInboxReward(bundle.Id, item.itemIndex, heroId, itemKey))
            {
                RepeatEvery = RepeatSeconds,
                Failed = (Action)Refuse + onRefused,
            };
            change.On(socket => ref socket.ClaimInboxRewardComplete, (index, bundleId, rewards, gem, gold, rewardToken) =>
            {
                if (bundleId == bundle.Id && index == item.itemIndex)
                    change.Take(store: () => Receive(rewards, gem, gold, rewardToken));
            });
            if (change.Start() && row.Exists)
                row.Node.Add(new WaitMark(Request));
        }

        void Receive(List<BaseRewardModel> rewards, int gem, int gold, int? rewardToken)
        {
            item.Claimed = true;
            Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken);
            EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");

            // A bundle that was fetched while its claim was under way offers the item again.
            var news = Data.Instance.SInbox.takenItems.Add((bundle.Id, item.itemIndex)) ? rewards : [];
            Present(news, ContextOf(bundle, item, bundle.Place), asker);
            onClaimed(news);
        }
    }

    /// <summary>Announces that nothing of the bundle is left, which takes it out of the inbox.</summary>
    public static void Finish(BundleInboxModel bundle) =>
        EventManager.Instance.SendGlobalEvent("ClaimAllRewardInBundle", bundle.Id);

    /// <summary>A choice may have no cards and no way back, so a refusal ends it.</summary>
    private static void Refuse()
    {
        Utility.Instance.SetWarningDescription();
        if (IsChoosing)
            RewardManager.Instance.Abandon();
    }

    private static BundleRewardClaimModel ContextOf(BundleInboxModel bundle, BundleRewardModel item, Place place) =>
        new() { placeType = place, bundleId = bundle.Id, itemIndex = item.itemIndex };

    /// <summary>The reward page covers the asker while a choice is made, and the answer then takes the choice's place.</summary>
    private static void Present(List<BaseRewardModel> rewards, BundleRewardClaimModel context, Component asker)
    {
        var isAwaited = IsChoosing && asker.Exists;
        if (!isAwaited && !asker.IsOnScreen())
            RewardManager.ApplyUnseen(rewards);
        else if (rewards.Count > 0)
            RewardManager.Instance.ShowReward(rewards, context);
        else if (isAwaited)
            RewardManager.Instance.Abandon();
    }
}
