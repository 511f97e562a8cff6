namespace Roriv.Game.Session.Models;

/// <summary>What the trophy button last showed, and to whom, so that the next visit animates the change.</summary>
public sealed class TrophyDataUI
{
    public int Trophy = -1;
    public int HighestTrophy = -1;
    public int Arena;
    public int HighestArena;
    public int CurrentSeasonId;
    public string publicId = "";
}

/// <summary>The last arena whose unlocking was played.</summary>
public sealed class PlayUnlcokedArenaSaveModel
{
    public int arenaIndex;
    public int seasonId = 1;
}

/// <summary>The last milestone that was announced.</summary>
public sealed class SavedTrophyRoudMilestoneData
{
    public DateTime lastDate;
    public int lastmilestone;
}

/// <summary>The last battle-pass tier that was announced.</summary>
public sealed class SavedBattlePassTierData
{
    public DateTime lastDate;
    public int lastSendTier;
}

/// <summary>An upgrade that was badged: of the hero itself when the item key is empty.</summary>
public sealed class SavedUpgradeNotificationModel
{
    public int heroId = -1;
    public int level = -1;
    public string itemKey = "";
    public bool canLevelUp;
}
