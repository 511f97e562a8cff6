using Roriv.Game.Lobby;
using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>A tournament's best hundred. The player's row is pinned at its foot until his own place scrolls above that.</summary>
internal sealed class TournamentLeaderboard : Component
{
    private const float FootHeight = BoardRow.Height + 56;
    private const int MostParticles = 12;

    private readonly Node leaderboardContent = Column(gap: 8).Padded(0, 0, 16, FootHeight);
    private readonly TournamentDetailRank myRank = new();
    private readonly ParticleCollector particleCollector = ParticleCollector.Of(Kit.IconPicture("tournament-point"));
    private ScrollView leaderboardScroller = null!;
    private Node myRankBack = null!;
    private TournamentDetailRank? myRankInLeaderboard;
    private TournamentSlot slot = new();

    private TournamentDetailRank[] OwnRows => myRankInLeaderboard is null ? [myRank] : [myRank, myRankInLeaderboard];

    public void ResetLeaderboard()
    {
        leaderboardContent.DestroyChildren();
        (myRankInLeaderboard, leaderboardScroller.Offset) = (null, 0);
    }

    public void SetLeaderboardItems(TournamentSlot tournament, List<TournamentTopRank> topRanks)
    {
        slot = tournament;
        myRank.Init(slot.myRank, slot);
        var rows = leaderboardContent.Refill(topRanks, ranked => new TournamentDetailRank().Set(row => row.Init(ranked, slot)));
        myRankInLeaderboard = rows.Find(row => row.isMe);
    }

    /// <summary>Shows the score that he saw last, and flies the rest into his row.</summary>
    public void CollectPoints(int seen)
    {
        var score = slot.myRank.score;
        Array.ForEach(OwnRows, row => row.UpdatePointParticle(seen));
        After(0.1f, () =>
        {
            var (flight, target) = (particleCollector.collectParticleUI, myRankBack.ActiveSelf ? myRank : OwnRows[^1]);
            flight.collectParticleManager.particle = TournamentPointParticle;
            (flight.count, flight.animator) = (Math.Min(score - seen, MostParticles), target.targetParticle);
            particleCollector.SetEndPosition(target.targetParticle?.Node ?? target.Node);
            particleCollector.CollectParticleByName(new CollectRewardUI { count = score - seen }, Shaking: () =>
            {
                AudioManager.Instance.Stop("SFX_CollectRewardToken");
                AudioManager.Sfx("SFX_CollectRewardToken");
                Array.ForEach(OwnRows, row => row.IncreasePointParticle(score));
            });
        });
    }

    protected override Node Build()
    {
        var shade = new Box(new Gradient(Palette.Dusk.WithAlpha(0), Palette.Dusk)).Tall(28).FillWidth().Pin(Anchor.Top);
        var dots = Kit.GapMark();
        myRankBack = Group(
            shade,
            new Box(Palette.Dusk).Fill(0, 28, 0, 0),
            dots.Pin(Anchor.Top, 0, 34),
            myRank.Pin(Anchor.Bottom).Named("MyRank"));
        return Group(
            leaderboardScroller = Kit.Scroll(leaderboardContent).Named("Leaderboard"),
            myRankBack.Tall(FootHeight).FillWidth().Pin(Anchor.Bottom).Blocking(),
            particleCollector);
    }

    protected override void OnLateFrame()
    {
        Node.SettleLayout();
        var footLine = Node.ToWorld(new Vector2(0, Node.Rect.Bottom + (BoardRow.Height / 2))).Y;
        myRankBack.SetActive(myRankInLeaderboard is null || myRankInLeaderboard.Node.WorldRect.Center.Y <= footLine);
    }

    /// <summary>A flight that another tab cuts short must not leave the old score standing.</summary>
    protected override void OnDisabled() => Array.ForEach(OwnRows, row => row.UpdatePointParticle(slot.myRank.score));

    private ImageDownloader TournamentPointParticle() => TournamentLook.PointIcon(slot.pointIconURL, 76);
}

/// <summary>A row of that ranking, on whose score the points of a battle land.</summary>
public sealed class TournamentDetailRank : TournamentBaseRank
{
    /// <summary>None until the row has been in view.</summary>
    public Animator? targetParticle { get; private set; }

    public void UpdatePointParticle(int value)
    {
        leaderBoardItemModel.Score = value;
        ShowScore();
    }

    public void IncreasePointParticle(int value) => Tween.Count(Score, value, 1, UpdatePointParticle).For(this);

    protected override bool IsOwn(TournamentTopRank ranked) => TournamentFacts.IsMe(ranked.playerId);

    protected override Node ScoreMark(float size) =>
        base.ScoreMark(size).Set(icon => targetParticle = ParticleCollector.ShakerOf(icon));
}
