using Roriv.Server.Rewards;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    /// <summary>What is announced and can't be had yet. It follows from the time, so it isn't stored.</summary>
    internal IReadOnlyList<Reward> Awaited { get; set; } = [];

    internal bool Awaits(int heroId) => Awaited.Contains(new Reward(RewardType.Hero) { HeroId = heroId });
}
