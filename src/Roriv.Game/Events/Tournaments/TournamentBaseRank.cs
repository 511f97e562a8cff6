using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Events.Tournaments;

/// <summary>A ranked player of a tournament, with the prizes that his place wins.</summary>
public abstract class TournamentBaseRank : PlayerRow<LeaderBoardNodeData>
{
    protected BaseTournamentSlot slot = new();

    /// <summary>The row that is always the player's, as against his place among the leaders.</summary>
    private bool isOwnRank;

    /// <summary>With room for one prize, the physical one goes first.</summary>
    protected virtual int PrizeViews => 2;

    public void Init(TournamentTopRank ranked, BaseTournamentSlot tournament)
    {
        (slot, isOwnRank) = (tournament, ranked.isMe);
        var card = ranked.playerMetaData.Name == "" ? Nameless(ranked.playerMetaData) : ranked.playerMetaData;
        Fill(new() { PlayerId = ranked.playerId, PlayerMetaData = card, Score = ranked.score }, ranked.rank, IsOwn(ranked));
    }

    protected static MetaDataModel Nameless(MetaDataModel card) => new("...", card.PublicId, card.Tags, card.Clan);

    /// <summary>Whether the row has the player's own colour.</summary>
    protected abstract bool IsOwn(TournamentTopRank ranked);

    /// <summary>The medals of the first three belong to the leaders' rows, so his own has his star whatever his rank.</summary>
    protected override Node RankMark() => !isOwnRank ? base.RankMark()
        : Kit.Image(Shapes.StarPlate(Palette.Indigo), 72).Named("OwnRank").Holding(Rank is >= 1 and <= 3
            ? Kit.Icon("tournament", 42)
            : Kit.Title(Rank < 1 ? "..." : $"{Rank}", 32).Sized(46));

    protected override Node ScoreMark(float size) => TournamentLook.PointIcon(slot.pointIconURL, size).Node;

    protected override IEnumerable<IElement?> Details()
    {
        var physical = slot.PhysicalBands.Find(band => band.IsOnePlace && band.Holds(Rank));
        PrizeBand?[] won = [physical, slot.RewardBands.Find(band => band.Holds(Rank))];
        var icons = won.Where(band => band?.Prize is not null).Take(PrizeViews)
            .Select(band => TournamentLook.PrizeIcon(band!.Prize, 52, withName: false));
        return [Row(gap: 4, icons).Justified(Align.End).Named("Prize")];
    }
}
