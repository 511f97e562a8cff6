using Roriv.Engine.Device;

namespace Roriv.Game.Progression.Story;

/// <summary>How much of the stories is open to the player, and how much of it he has seen.</summary>
public static class StoryProgress
{
    private const string VisitedKey = "visitedStories";

    public static int CurrentId => Store.BattlePass.CurrentBattlePass.Id;

    private static SBattlePass Store => Data.Instance.SBattlePass;
    private static BattlePassData Settings => BattlePassData.Settings;
    private static int Tier => Store.BattlePass.Current.CurrentTier;
    private static int lastSeenStoryIndex => Machine.Preferences.GetInt(SeenKeyOf(CurrentId), -1);

    /// <summary>The highest tier reached at which a part or a picture opens.</summary>
    private static int currentActiveStory =>
        Settings.storyUnlockTierIndexes.Concat(Settings.popupUnlockTierIndexes).Where(tier => tier <= Tier).DefaultIfEmpty()
            .Max();

    /// <summary>All of an older season is open, and nothing of a newer one.</summary>
    public static bool IsOpen(int passId, int unlockTier) => passId < CurrentId || (passId == CurrentId && Tier >= unlockTier);

    /// <summary>Whether something has opened since the player last went to the archive. The newest card is told too.</summary>
    public static bool CheckIfNewStoryUnlocked()
    {
        var isNew = lastSeenStoryIndex < currentActiveStory;
        Store.PastBattlePasses.LastOrDefault()?.unlockedNewStory = isNew;
        return isNew;
    }

    /// <summary>The first time in a season, what was noted of the one before is forgotten.</summary>
    public static void OnStoryNotificationSeen()
    {
        if (lastSeenStoryIndex == -1)
        {
            Machine.Preferences.DeleteKey(SeenKeyOf(CurrentId - 1));
            SaveManager.DeleteKey(VisitedKey);
        }

        Machine.Preferences.SetInt(SeenKeyOf(CurrentId), Math.Max(lastSeenStoryIndex, currentActiveStory));
    }

    /// <summary>True the first time that a part of the running season is shown.</summary>
    public static bool VisitPart(int passId, int part)
    {
        var visited = SaveManager.Load<List<int>>(VisitedKey) ?? [];
        if (passId != CurrentId || visited.Contains(part))
            return false;
        visited.Add(part);
        SaveManager.Save(VisitedKey, visited);
        return true;
    }

    /// <summary>True the first time that an open picture of the running season is offered.</summary>
    public static bool VisitPopup(int passId, int index)
    {
        var key = $"story_{passId}_popup_{index}";
        if (passId != CurrentId || !IsOpen(passId, Settings.popupUnlockTierIndexes[index]) || SaveManager.Load<int>(key) != 0)
            return false;
        SaveManager.Save(key, 1);
        return true;
    }

    private static string SeenKeyOf(int passId) => $"lastSeenStory_{passId}";
}
