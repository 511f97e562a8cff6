namespace Roriv.Game.Session.Models;

/// <summary>The piggy bank. It can be bought once it holds <see cref="min"/>.</summary>
public sealed class PiggyBankDataModel
{
    /// <summary>Whether there is a piggy bank at all; without one the other fields are empty.</summary>
    public bool state;
    public int min;
    public int max;
    public bool locked;
    public int currentValue;
    public BaseRewardModel? reward;
    public DateTime expireTime;
    public DateTime unlockedTime;
    public PurchasePrice price = new();
}

/// <summary>What the piggy bank's button shows.</summary>
public enum PiggyBankState
{
    LockedInTrophy,
    LockedByTimer,
    Unlocked,
}

/// <summary>The amount that the piggy bank's button last showed.</summary>
public sealed class PiggyBankSavedData
{
    public int lastPiggyReward;
    public string publicId = "";
}
