using Roriv.Game.Progression.Roads;
using Roriv.Game.Progression.Trophies.Arenas;

namespace Roriv.Game.Progression.Trophies;

public sealed partial class TrophyRoadManager
{
    private const float StripHeight = 606;

    private readonly Image avatar = new();
    private Node? trophyRoad;
    private RoadScroll trophyScroll = null!;
    private RoadBar trophyProgress = null!, highestTrophyProgress = null!;
    private Node trophyItemsContent = null!, marksContent = null!, currentTrophy = null!, arenaHeroRoot = null!;
    private Node moveToTargetIconLeft = null!, moveToTargetIconRight = null!;
    private Node nextArenaObject = null!, previousArenaObject = null!;
    private Image oldArenaBannerImage = null!, newArenaBannerImage = null!, openNewArenaAnimationImage = null!;
    private Label trophyCount = null!, arenaIndexText = null!, arenaTrophyCountText = null!, arenaNameText = null!;
    private ArenaHeroContentController[] arenaContentsList = [];
    private TimerManager timer = null!;
    private Animator trophyRoadAnimator = null!, bannerAnimator = null!;

    private static Phrase Text(string key) => Strings.Entry("TrophyRoad", key);

    private static Image Banner() => new Image { Fit = ImageFit.Cover }.Fill();

    private Node BuildRoadView()
    {
        var (header, strip) = (BuildHeader(), BuildStrip());
        var burst = Sparkle.Burst(Palette.Saffron, count: 70, atOnce: false);
        var cover = openNewArenaAnimationImage.Node;
        trophyRoadAnimator = new Animator(
            new Clip("OpenTrophyRoadPage").Alpha(strip, (0, 0), (0.2f, 1)).At(0.1f, MoveToTargetByAnimationEvent),
            new Clip("ChangeArenaAnimation")
                .At(0, ChangeArenaSpriteInAnimation).At(0.15f, () => Sparkle.Flash(header)).At(0.15f, burst.Play)
                .Alpha(cover, (0.15f, 1), (0.6f, 0))
                .At(0.9f, EndOfChangeToNewArenaAnimationEvent));

        return Group(
            Kit.Backdrop(),
            header.Holding(burst),
            new Image(Picture.Load("progress/tile-band")) { Fit = ImageFit.Tile }
                .Tall(28).FillWidth().Pin(Anchor.Bottom, 0, StripHeight - 6),
            strip,
            BuildHeroes(),
            Row(gap: 28, Kit.BackButton(Back), Kit.Title(Text("Title"), 50)).Unmirrored()
                .Pin(Anchor.TopLeft, Kit.Margin, Kit.Margin),
            BuildSeason()).Fill().With(trophyRoadAnimator);
    }

    private Node BuildHeader()
    {
        (oldArenaBannerImage, newArenaBannerImage) = (Banner(), Banner().Faded(0));
        bannerAnimator = new Animator(new Clip("ChangeSpriteAnimation").Alpha(newArenaBannerImage, (0, 0), (0.3f, 1)));
        previousArenaObject = RoadParts.ArrowButton(TargetSide.Left, Palette.Iris, MovePreviousWorldBtnClick)
            .Named("PreviousArena");
        nextArenaObject = RoadParts.ArrowButton(TargetSide.Right, Palette.Iris, MoveToNextWorldBtnClick).Named("NextArena");
        arenaNameText = Kit.Title("", 56).Sized(400, 84).Named("ArenaName");
        openNewArenaAnimationImage = Banner().Named("NewArenaCover").Blocking().Hidden().Holding(
            Kit.Rays(Palette.Cream.WithAlpha(0.5f), 900),
            Kit.Ribbon(Text("NewArena"), Palette.Pomegranate, height: 124).Throbbing());

        return Group(
            oldArenaBannerImage,
            newArenaBannerImage,
            Kit.Ribbon(arenaNameText, Palette.Saffron, height: 100).Pin(Anchor.Top, 0, 84),
            RoadParts.Tag(Palette.Saffron, 48, arenaIndexText = Kit.Text("", 26).Tinted(Palette.Saffron.Light))
                .Pin(Anchor.Top, 0, 30),
            Kit.Pill(46, Kit.Icon("trophy", 32), arenaTrophyCountText = Kit.Text("", 28).Tinted(Palette.Saffron.Light))
                .Pin(Anchor.Top, 0, 196),
            previousArenaObject.Pin(Anchor.Top, -400, 118),
            nextArenaObject.Pin(Anchor.Top, 400, 118),
            openNewArenaAnimationImage).Fill(0, 0, 0, StripHeight).Clipped().With(bannerAnimator);
    }

    private Node BuildHeroes()
    {
        arenaContentsList = [new(contentIsAvaialbe: true), new(contentIsAvaialbe: false)];
        var note = Column(gap: 0, Kit.Icon("chest-small", 56), Kit.Paragraph(Text("InChests"), 22).Sized(124, 66))
            .Padded(6).With(new Box(Palette.Night.WithAlpha(0.75f), radius: 20));
        arenaHeroRoot = Group([note.At(0, 112), .. arenaContentsList]);

        // They stand on the band, outside the header's mask, and must not show through the celebration's cover.
        var heroes = Group(arenaHeroRoot).Pin(Anchor.Bottom, 0, StripHeight + 8);
        return heroes.With(new Following(() => heroes.Alpha =
            openNewArenaAnimationImage.Node is { ActiveSelf: true } cover ? 1 - cover.Alpha : 1));
    }

    private Node BuildSeason()
    {
        var info = new DialogBox(DialogBox.Words(Settings.WithCap(Text("TrophyRoadInfoBoxMessage")), 26).Wide(400))
        {
            side = SideType.Up,
        };
        timer = new TimerManager(Kit.Title("", 28));
        return Row(gap: 16,
            Row(gap: 14, Kit.Icon("clock", 44), Column(gap: -4, Kit.Caption(Text("SeasonEndsIn"), 21), timer)
                .Aligned(Align.Start))
                .Padded(20, 0).Sized(290, 76).Justified(Align.Start).With(new Box(Palette.Night.WithAlpha(0.85f), radius: 20))
                .Holding(Group(info).Pin(Anchor.Bottom)),
            Kit.Pressable(Kit.Icon("info", 64).Named("Info"), info.Play)).Unmirrored().Pin(Anchor.TopRight, Kit.Margin, 44);
    }

    private Node BuildStrip()
    {
        var barY = Settings.barYPosition;
        trophyScroll = new RoadScroll(Group(
            highestTrophyProgress = new RoadBar(Palette.Of(Rarity.Epic)).At(0, barY),
            trophyProgress = new RoadBar(Palette.Saffron, hasGroove: false).At(0, barY),
            marksContent = Group().Fill(),
            trophyItemsContent = Group().Fill(),
            currentTrophy = BuildMarker().OnRoad(0, barY))).Fill().Named("Road");
        trophyScroll.Changed += _ => OnScroll();
        return Group(
            trophyScroll,
            moveToTargetIconLeft = BackToPlayer(TargetSide.Left),
            moveToTargetIconRight = BackToPlayer(TargetSide.Right)).Tall(StripHeight).FillWidth().Pin(Anchor.Bottom);

        Node BackToPlayer(TargetSide side) =>
            RoadParts.EdgeButton(side, MoveToTargetLocation, Kit.Icon("trophy", 52)).Set(button => button.Node.Y = barY).Hidden();
    }

    private Node BuildMarker() => Group(
        Kit.Glow(Palette.Saffron.Light.WithAlpha(0.6f), 220),
        new Box(Palette.Cream, radius: 4).Sized(26).Turned(45).At(0, -56),
        Row(gap: 6, Kit.Icon("trophy", 38), trophyCount = Kit.Text("", 32).Tinted(Palette.Night).Named("TrophyCount"))
            .Padded(26, 0).Tall(56).At(0, -82).With(new Box(Palette.Cream, radius: 22)),
        new Box(Palette.Cream, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }.Sized(96),
        Group(avatar.Fill()).Sized(78).Clipped(39));

    private sealed class Following(Action follow) : Component
    {
        protected override void OnLateFrame() => follow();
    }
}
