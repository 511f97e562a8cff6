using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments;

/// <summary>A range of places with the prize that is shown for it. An end of 0 is the last place.</summary>
/// <param name="Prize">None for a kind of reward that tournaments don't show.</param>
internal sealed record PrizeBand(int StartPlace, int EndPlace, TournamentResourceRewardBase? Prize)
{
    public bool IsOnePlace => StartPlace == EndPlace;

    /// <summary>One of the band gets it, not all of them.</summary>
    public bool IsDrawn => Prize is TournamentResourcePhysical && !IsOnePlace;

    /// <summary>Who wins it, in a few words.</summary>
    public Phrase Places => IsDrawn
        ? Worded(OnePlace, TournamentText("LotteryBetween"), TournamentText("LotteryBetweenFromToEnd"),
            TournamentText("LotteryBetweenAll"))
        : Worded(OnePlace, TournamentText("RewardBetween"), TournamentText("RewardBetweenFromToEnd"),
            TournamentText("RewardBetweenAll"));

    public static Phrase OnePlace => TournamentText("Rank");

    public static PrizeBand Of(TournamentRewardModel band) => new(band.startPlace, band.endPlace, PrizeOf(band.rewards));

    public static PrizeBand Of(TournamentLotteryRewardModel band) => new(band.startPlace, band.endPlace,
        new TournamentResourcePhysical
        {
            rewardType = TournamentRewardType.PhysicalReward,
            count = 1,
            physicalRewardIconUrl = band.rewardIconURL,
            physicalRewardName = band.rewardName.Text,
        });

    /// <summary>The first reward stands for them all.</summary>
    public static TournamentResourceRewardBase? PrizeOf(List<BaseRewardModel> rewards) => rewards.FirstOrDefault() switch
    {
        ChestRewardModel { Value.ChestType: var type and not ChestType.None } => new TournamentResourceChest
        {
            rewardType = TournamentRewardType.ChestReward,
            chestType = type,
            count = rewards.Count,
        },
        { Type: RewardsType.Gold or RewardsType.Gem } money => new TournamentResourceCurrencyReward
        {
            rewardType = TournamentRewardType.ResourceReward,
            currencyType = money.Type,
            count = money.GetValue(),
        },
        _ => null,
    };

    public bool Holds(int rank) => rank >= Math.Max(1, StartPlace) && (EndPlace == 0 || rank <= EndPlace);

    /// <summary>The text that fits the band's shape, with its places filled in.</summary>
    public Phrase Worded(Phrase one, Phrase between, Phrase toEnd, Phrase all) =>
        (IsOnePlace ? one : EndPlace != 0 ? between : StartPlace > 1 ? toEnd : all)
        .With("{count}", StartPlace).With("{first}", StartPlace).With("{count1}", StartPlace)
        .With("{end}", EndPlace).With("{count2}", EndPlace);
}
