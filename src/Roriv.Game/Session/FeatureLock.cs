namespace Roriv.Game.Session;

/// <summary>Tells the player at how many trophies a locked feature opens.</summary>
public static class FeatureLock
{
    private static STrophyRoad Store => Data.Instance.STrophyRoad;

    public static int? MilestoneOf(EventType feature) =>
        Store.Road.Find(stop => stop.Reward is EventRewardModel unlock && unlock.Value.EventId == (int)feature)?.TrophyMilestone;

    /// <summary>A road that unlocks nothing has nothing to tell.</summary>
    public static void Explain(EventType feature, string table = "UI", string key = "opened in trophies")
    {
        if (Store.receiveData && !Store.Road.Exists(stop => stop.Type == RewardsType.Event))
            return;

        var text = Strings.Get(table, key);
        Utility.Instance.SetWarningDescription(
            MilestoneOf(feature) is { } trophies ? text.Replace("{trophy}", $"{trophies}") : text, TextType.Warning);
    }
}
