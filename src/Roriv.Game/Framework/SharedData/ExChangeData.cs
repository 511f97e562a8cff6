namespace Roriv.Game.Framework.SharedData;

public enum ExchangeType { Gold = 0, Gem = 1, RewardToken = 2, ChestTime = 10, Skin = 11 }

/// <summary>One rate: <see cref="baseValue"/> of the base kind is worth <see cref="goalValue"/> of the goal kind.</summary>
public class ExChangeModel
{
    public ExchangeType baseType;
    public float baseValue;
    public ExchangeType goalType;
    public float goalValue;
}

/// <summary>The exchange rates that the server's configuration names.</summary>
public sealed class ExChangeData
{
    public List<ExChangeModel> exChangeData = [];
}
