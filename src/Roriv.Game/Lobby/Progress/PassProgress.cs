namespace Roriv.Game.Lobby.Progress;

/// <summary>One run of the pass's counter, towards the tokens that a tier needs.</summary>
public readonly record struct PassStep(int Tier, int From, int To, int Need)
{
    public bool FillsTier => To >= Need;
}

/// <summary>Reads a battle pass as its lobby widget shows it.</summary>
public sealed class PassProgress(BattlePass pass)
{
    private BattlePassRewards Now => pass.Current;

    private List<Tiers> Road => pass.CurrentBattlePass.Tiers;

    /// <summary>The highest tier before the last one, which repeats.</summary>
    public int TopTier => Math.Max(0, Road.Count - 2);

    /// <summary>A finished road may also come as tier 0 with the rewards of all tiers.</summary>
    public bool IsOnLastTier =>
        Now.LastTierRewards.Count > 0 || Now.CurrentTier >= TopTier || (Now.CurrentTier == 0 && Now.FreeRewards.Count > 1);

    public BattlePassDataUI Current => new()
    {
        nextTier = IsOnLastTier ? TopTier : Now.CurrentTier + 1,
        token = Now.Token,
        isLastTier = IsOnLastTier,
        lastTierRewardViewed = Now.LastTierRewards.Count,
    };

    public int TierOf(BattlePassDataUI state) => state.isLastTier ? TopTier + 1 : state.nextTier;

    public int NeedOf(int tier) =>
        (Road.Find(entry => entry.Tier == tier && !entry.isLastTier) ?? Road.LastOrDefault())?.Token ?? 0;

    /// <summary>The runs that lead from an earlier state to the present; none when that state is of another season.</summary>
    public List<PassStep> StepsSince(BattlePassDataUI old)
    {
        var (first, last) = (TierOf(old), TierOf(Current));
        if (first > last)
            return [];

        var repeats = Math.Max(0, Now.LastTierRewards.Count - old.lastTierRewardViewed);
        var filled = Enumerable.Range(first, last - first).Concat(Enumerable.Repeat(last, repeats));
        List<PassStep> steps =
            [.. filled.Select(tier => new PassStep(tier, 0, NeedOf(tier), NeedOf(tier))), new(last, 0, Now.Token, NeedOf(last))];
        steps[0] = steps[0] with { From = old.token };
        return steps.FindAll(step => step.To > step.From);
    }
}
