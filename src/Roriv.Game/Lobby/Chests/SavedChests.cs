namespace Roriv.Game.Lobby.Chests;

/// <summary>The slot and the state in which each chest was last shown.</summary>
internal static class SavedChests
{
    private const string Key = "SavedBattleRewardsData";

    public static List<SavedBattleRewardsData> Load() => SaveManager.Load<List<SavedBattleRewardsData>>(Key) ?? [];

    /// <summary>Returns the state saved before, if the chest has been shown at all.</summary>
    public static ChestState? Remember(string chestId, int index, ChestState state)
    {
        var saved = Load();
        var before = saved.Find(entry => entry.chestId == chestId);
        if (before?.state != state || before.index != index)
            Save([.. saved.Where(entry => entry != before), new() { chestId = chestId, index = index, state = state }]);
        return before?.state;
    }

    public static void KeepOnly(List<TimeBasedChestInMenu> chests) =>
        Save(Load().FindAll(entry => chests.Exists(chest => chest.id == entry.chestId)));

    private static void Save(List<SavedBattleRewardsData> entries) => SaveManager.Save(Key, entries);
}
