namespace Roriv.Game.Session.Models;

/// <summary>What a chest slot of the lobby shows.</summary>
public enum ChestState
{
    NoChest,
    Lock,
    Avaialbe,
    Opening,
    Finished,
    AvailableForQueue,
    IsInQueue,
}

/// <summary>A chest won in battle, which opens after a wait.</summary>
public sealed class TimeBasedChestInMenu
{
    public string id = "";
    public ChestType chestType;
    public bool opening;
    public DateTime remaining;
    public int remaningSeconds;
    public bool isInQueue;
}

/// <summary>What a chest slot last showed, so that only a change is animated.</summary>
public sealed class SavedBattleRewardsData
{
    public int index;
    public string chestId = "";
    public ChestState state;
}

/// <summary>What a chest's pop-up is opened with; the callback gets the chest's id, a flag and the new state.</summary>
public sealed class BattleRewardsModel
{
    public TimeBasedChestInMenu battleRewards = new();
    public int value;
    public ChestState state;
    public Action<string, bool, ChestState>? callback;
}
