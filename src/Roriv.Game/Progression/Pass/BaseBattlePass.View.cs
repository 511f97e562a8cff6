/*
 * Builds the node tree of the battle pass: a banner with the season's name, number and countdown,
 * above a scrolling road of tiers. Layout joins BuildBanner and BuildRoad, which also fill the
 * fields that the rest of the class works on, so the layout must exist before SetBattlePass runs.
 * Texts, picture and tier layers start out empty; Init and SetBattlePass fill them from the stored
 * season.
 */
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Pass;

public abstract partial class BaseBattlePass
{
    private const float BannerHeight = 190;
    private const float Gap = 26;

    private static readonly Color PaidGround = Color.Hex(0x8A3490), FreeGround = Color.Hex(0x263A86);

    protected RoadBar battlePassProgress = null!;

    private Node backsContent = null!, tierContent = null!, rewardContent = null!, currentTokenObject = null!;
    private TargetTypeSetter moveToTargetIconLeft = null!, moveToTargetIconRight = null!;
    private ImageDownloader imageDownloader = null!;
    private Label seasonName = null!, seasonNumber = null!;
    private TimerManager timer = null!;

    public RoadScroll battlePassScroll { get; private set; } = null!;

    protected virtual Phrase SeasonTitle => Strings.Entry("UI", "Season").With("{number}", Season.Id);

    protected static Phrase PassText(string key) => Strings.Entry("BattlePass", key);

    /// <summary>A dark plate with a coloured rim.</summary>
    protected static Box Plate(Color rim) =>
        new(new Gradient(Palette.Indigo, Palette.Dusk), radius: 26) { Edge = rim, EdgeWidth = 4 };

    /// <summary>
    /// The banner over the road, with room for something on the banner's right and for a column left of the road.
    /// </summary>
    protected Node Layout(IElement? onBanner = null, Node? side = null) => Group(
        BuildBanner().Holding(onBanner?.Pin(Anchor.Right, 28)),
        Row(gap: Gap, side?.FillHeight(), BuildRoad().Fill()).Unmirrored().Fill(0, BannerHeight + Gap, 0, 0)).Fill().Hidden();

    /// <summary>
    /// Stretches a node between two heights given as shares of its parent, 0 at the bottom and 1 at
    /// the top. Just the Y anchors change, so a Fill made before still rules the width.
    /// </summary>
    private static Node Half(Node node, float from, float to) =>
        node.Set(_ => (node.AnchorMin, node.AnchorMax) = (node.AnchorMin with { Y = from }, node.AnchorMax with { Y = to }));

    /// <summary>
    /// Centred on the tier's x, so that neighbouring columns meet. With the default step of 240, a
    /// tier at x = 400 gets a column from 280 to 520, and its separator stands at 520, halfway to
    /// the next tier. The tint covers the upper, paid half alone.
    /// </summary>
    private static Node ColumnBack(bool isPlus, float x)
    {
        var width = Settings.roadStepLenght;
        var plus = isPlus ? Half(new Box(new Gradient(Palette.Of(Rarity.Mythic), PaidGround)).Fill(), 0.5f, 1) : null;
        var tierSeparator = new Box(Palette.Night.WithAlpha(0.25f)).Wide(3).FillHeight().Pin(Anchor.Right);
        return Group(plus, tierSeparator).Wide(width).FillHeight().Pin(Anchor.Left, x - width / 2);
    }

    private Node BuildBanner()
    {
        imageDownloader = new ImageDownloader(new Image { Fit = ImageFit.Cover }.Fill());
        timer = new TimerManager(Kit.Title("", 24));
        var shade = new Box(new Gradient(Palette.Night.WithAlpha(0.85f), Palette.Night.WithAlpha(0), IsHorizontal: true));
        // The content is inset by 4 and clipped with a radius of 24, so the rim around it takes 24
        // + 4 = 28 to keep the curves parallel.
        return Group(
            Group(new Box(Palette.Dusk).Fill(), imageDownloader, shade.Wide(720).FillHeight().Pin(Anchor.Left)).Fill(4)
                .Clipped(24),
            new Box(Color.Clear, radius: 28) { Edge = Palette.Edge, EdgeWidth = 5 }.Fill(),
            Column(gap: 2,
                    seasonNumber = Kit.Title("", 28).Tinted(Palette.Saffron.Light).Named("SeasonNumber"),
                    seasonName = Kit.Title("", 54).WideBetween(0, 500),
                    RoadParts.Tag(Palette.Violet, 46, Kit.Icon("clock", 28), Kit.Text(PassText("EndsIn"), 22), timer))
                .Aligned(Align.Start).Pin(Anchor.Left, 40, 2)).Tall(BannerHeight).FillWidth().Pin(Anchor.Top);
    }

    private Node BuildRoad()
    {
        currentTokenObject = Group(Kit.Glow(Palette.Sky.Light.WithAlpha(0.7f), 190), Kit.Icon("pass-token", 68));
        // The layers run from back to front. Init empties the three groups for a new season, while
        // the bar and the token lie beside them and stay.
        battlePassScroll = new RoadScroll(Group(
            backsContent = Group().Fill(),
            battlePassProgress = new RoadBar(Palette.Sky),
            rewardContent = Group().Fill(),
            currentTokenObject.OnRoad(0, 0),
            tierContent = Group().Fill())).Fill().Named("Road");
        battlePassScroll.Changed += _ => OnScroll();

        // The tags and arrows are siblings of the clipped group, not children, so its rounded clip
        // can't cut them where they reach over the edge. The rim's radius is again the clip's plus
        // the inset: 24 + 3 = 27.
        return Group(
            Group(
                Half(new Box(new Gradient(PaidGround, PaidGround.Darker(0.25f))).Fill(), 0.5f, 1),
                Half(new Box(new Gradient(FreeGround, Palette.Dusk)).Fill(), 0, 0.5f),
                battlePassScroll).Fill(3).Clipped(24),
            new Box(Color.Clear, radius: 27) { Edge = Palette.Edge, EdgeWidth = 4 }.Fill(),
            LineTag(PassText("Premium"), Palette.Saffron).Pin(Anchor.TopLeft, 20, -20),
            LineTag(PassText("Free"), Palette.Sky).Pin(Anchor.BottomLeft, 20, -20),
            moveToTargetIconLeft = new(TargetSide.Left, () => MoveToTargetLocation(TargetSide.Left)),
            moveToTargetIconRight = new(TargetSide.Right, () => MoveToTargetLocation(TargetSide.Right)));

        static Node LineTag(Phrase name, Tone tone) => RoadParts.Tag(tone, 42, Kit.Text(name, 22).Tinted(tone.Light));
    }
}
