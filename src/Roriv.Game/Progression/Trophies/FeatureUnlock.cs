using Roriv.Game.Lobby;

namespace Roriv.Game.Progression.Trophies;

/// <summary>What claiming a feature of the lobby does.</summary>
/// <param name="GoesBack">The road closes, so that the player finds the feature's button.</param>
public sealed record FeatureUnlock(Action<UnlockedEvents> Open, string Event, bool GoesBack = false, object? Argument = null)
{
    public static void Apply(EventType feature)
    {
        if (Of(feature) is not { } unlock)
            return;

        var road = TrophyRoadManager.Existing;
        var wasInFront = road is not null && PageManager.Instance.GetActivePage() == road;
        unlock.Open(Data.Instance.SPlayerData.PlayerData.UnlockedEvents);
        if (feature == EventType.ModeSwitching)
            SaveManager.Save("selectModeTutorialShow", true);
        EventManager.Instance.SendGlobalEvent(unlock.Event, unlock.Argument);
        if (road is not null && !wasInFront)
            Utility.Instance.GetUIManager()?.ShowUnlockedFeatures();
        else if (unlock.GoesBack && wasInFront)
            PageManager.Instance.BackToLastPage();
    }

    private static FeatureUnlock? Of(EventType feature) => feature switch
    {
        EventType.ModeSwitching => new(flags => flags.ModeSwitching = true, "OpenNewMode", GoesBack: true),
        EventType.Quests => new(flags => flags.Quests = true, "UnLockQuest", Argument: "Quest"),
        EventType.ShopDailyOffer4 => new(flags => flags.ShopDailyOffer4 = true, "UnLockShopOffer", Argument: 4),
        EventType.ShopDailyOffer5 => new(flags => flags.ShopDailyOffer5 = true, "UnLockShopOffer", Argument: 5),
        EventType.ShopDailyOffer6 => new(flags => flags.ShopDailyOffer6 = true, "UnLockShopOffer", Argument: 6),
        EventType.TeamUp => new(flags => flags.TeamUp = true, "UnLockTeamUp"),
        EventType.Tournament => new(flags => flags.Tournament = true, "UnlockTournament", GoesBack: true),
        EventType.PiggyBank => new(flags => flags.PiggyBank = true, "UnlockPiggyBank", GoesBack: true),
        EventType.EmojiSpray => new(flags => flags.EmojiSpray = true, "UnlockEmojiAndSpray", GoesBack: true),
        EventType.Clan => new(flags => flags.Clan = true, "UnLockClan", GoesBack: true),
        _ => null,
    };
}
