using Roriv.Game.Events.Calendar;
using Roriv.Game.Progression.Pass;
using Roriv.Game.Shop;

namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>Whether the battle pass or the calendar event gives a certain cosmetic, and the ways there.</summary>
internal sealed class RewardSources(RewardsType kind, Func<BaseRewardModel?, bool> isWanted)
{
    /// <summary>
    /// The global event that the pass, its quests or the calendar event have been answered anew, and an open list may offer
    /// what is over.
    /// </summary>
    public const string Changed = "RewardSourcesChanged";

    public bool IsBattlePassReward => Pass.CurrentBattlePass.AllRewards.Any(isWanted);

    public bool IsCalendarEventReward =>
        Data.Instance.CalendarEventData is { HasActiveEvent: true, EventData: { } running }
        && running.ShopItems.Any(item => isWanted(item.reward));

    private static BattlePass Pass => Data.Instance.SBattlePass.BattlePass;

    public static void OpenShop(ShopTabType tab) =>
        Open(ShopManager.PageName, new OpenShopData { fixOnTargetState = true, fixOnTargetType = $"{tab}" });

    /// <summary>Leads to it on the pass's road, or to the shop while the player lacks the line that it lies on.</summary>
    public void OpenBattlePass()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var road = Pass.CurrentBattlePass;
        var (reward, line) = road.premiumRewards.FirstOrDefault(isWanted) is { } premium ? (premium, SubscriptionType.Premium)
            : road.premiumPlusRewards.FirstOrDefault(isWanted) is { } plus ? (plus, SubscriptionType.PremiumPlus)
            : (road.AllRewards.FirstOrDefault(isWanted), SubscriptionType.Free);
        if (line <= Pass.Current.SubscriptionType)
            Open(BattlePassManager.PageName, reward);
        else
            OpenShop(ShopTabType.BattlePass);
    }

    public void OpenCalendarEventPage() => Open(CalenderEventsManager.PageName, kind);

    private static void Open(string page, object? data) => PageManager.Instance.ShowPageByName(page, saveLast: true, data);
}
