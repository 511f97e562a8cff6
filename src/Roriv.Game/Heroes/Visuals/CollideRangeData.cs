namespace Roriv.Game.Heroes.Visuals;

/// <summary>The templates of the range within which a battle's participants notice each other.</summary>
public sealed class CollideRangeData
{
    /// <summary>The first is for the player's own side, the second for enemies.</summary>
    // Not built yet: MyCollideRange and EnemyCollideRange, with their trigger circles, on these nodes.
    public readonly Func<Node>[] playersCollideRange = [() => new("MyCollideRange"), () => new("EnemyCollideRange")];
}
