namespace Roriv.Server.Rewards;

/// <summary>What a mystery box may hold: one cosmetic that no pass or event gives.</summary>
/// <param name="Cosmetics">The ids of each kind.</param>
/// <param name="Gold">For a player who owns them all.</param>
internal sealed record MysteryBoxRules(Dictionary<RewardType, int[]> Cosmetics, int Gold)
{
    public IEnumerable<Reward> Candidates =>
        Cosmetics.SelectMany(kind => kind.Value, (kind, id) => new Reward(kind.Key) { Id = id });
}
