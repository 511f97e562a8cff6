using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Events.Tournaments;

/// <summary>The places whose physical prizes have a look of their own, under their numbers.</summary>
public enum TournamentPhysicalRewardType { Other, Gold, Silver, Bronze }

/// <summary>The look of a physical prize's card.</summary>
public sealed record TournamentRewardsPhysicalRewardData(Tone tone, Phrase rewardDescription);

/// <summary>The looks that go by a place in a tournament.</summary>
public static class TournamentData
{
    /// <summary>The most prizes that an info panel lists.</summary>
    public const int showRewardCount = 6;

    /// <summary>A metal star for the first three. The others' is turquoise with a prize, and plain without.</summary>
    public static Picture GetRankSprite(int rank, bool hasPrize) =>
        Shapes.StarPlate(BoardRow.MetalOf(rank)?.Light ?? (hasPrize ? Palette.Turquoise.Base : Palette.Edge));

    public static TournamentRewardsPhysicalRewardData GetPhysicalRewardData(TournamentPhysicalRewardType type) => new(
        BoardRow.MetalOf((int)type) ?? Palette.Turquoise,
        type switch
        {
            TournamentPhysicalRewardType.Gold => Strings.Entry("Tournament", "GoldDescription"),
            TournamentPhysicalRewardType.Silver => Strings.Entry("Tournament", "SilverDescription"),
            TournamentPhysicalRewardType.Bronze => Strings.Entry("Tournament", "BronzeDescription"),
            _ => Strings.Entry("Tournament", "Certain"),
        });
}
