namespace Roriv.Game.Session.Models;

/// <summary>A reward of any kind. <see cref="Type"/> tells which subclass it is.</summary>
public class BaseRewardModel
{
    public RewardsType Type;

    /// <summary>How many rewards still follow while a box is being opened; -1 shows no counter.</summary>
    public int remening = -1;
    public bool isFromChest;

    /// <summary>The amount of a currency or of power points; 1 for everything else.</summary>
    public int GetValue() => Amount ?? 1;

    /// <summary>The amount, for the kinds that are shown with one.</summary>
    internal virtual int? Amount => null;

    /// <summary>A copy whose counter and flag can change without touching the stored reward.</summary>
    public BaseRewardModel Copy() => (BaseRewardModel)MemberwiseClone();
}

/// <summary>A reward with the value of its kind.</summary>
public abstract class RewardModel<TValue> : BaseRewardModel
{
    public TValue Value;

    protected RewardModel(RewardsType type, TValue value)
    {
        Type = type;
        Value = value;
    }
}

/// <summary>A reward whose value is just a count.</summary>
public abstract class CountRewardModel(RewardsType type, BaseValueModel value) : RewardModel<BaseValueModel>(type, value)
{
    internal override int? Amount => Type is >= RewardsType.Gold and <= RewardsType.ChoosablePowerPoint ? Value.Count : null;
}

/// <summary>So many of a currency or of power points.</summary>
public sealed class BaseValueModel(int count)
{
    public int Count = count;
}
