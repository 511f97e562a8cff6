namespace Roriv.Game.Session.Models;

/// <summary>The prize wheel: its pieces in order, and the next spin.</summary>
public sealed class FortuneWheelDataType
{
    public List<BaseRewardModel> rewards = [];
    public DateTime unlockFreeSpinTime;
    public PurchasePrice price = new();
    public int spinId;
}

/// <summary>The answer to a spin. A refused one has no status and carries nothing.</summary>
public sealed class FortuneWheelPurchaseData
{
    public List<BaseRewardModel> rewards = [];

    /// <summary>The index of the winning piece.</summary>
    public int order;
    public DateTime unlockFreeSpinTime;
    public PurchasePrice price = new();
    public bool status;
    public int? gem;
    public int? gold;
    public int? rewardToken;
    public int? cash;
    public int spinId;
}
