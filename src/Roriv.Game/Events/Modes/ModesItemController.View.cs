/*
 * Builds the look of a mode card, while the other half of the class handles its clicks and state.
 * Build creates the face, dialog box, quest button and animator, which OnCreated and the click
 * handlers then use without null checks, so it has to run first. The group decides the shape:
 * switchable modes get a narrow portrait, the others a wide banner. The animator calls back into
 * BreakLock and OnEndOfAnimation while the padlock opens.
 */
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Events.Modes;

public sealed partial class ModesItemController
{
    private const float Height = 344;
    private const float BannerWidth = 1780;

    private readonly TimerManager topTitleTimer = new(Kit.Text("", 24).Tinted(Palette.Saffron.Light));
    private readonly Image lockObject = Kit.Icon("lock", 84);
    private readonly PointingHand tutorialHandObject = new();
    /// <summary>
    /// It does not play on enabling, because the burst belongs to the moment when BreakLock calls
    /// Play.
    /// </summary>
    private readonly ParticleEffect sparkles = new("battle/fx/twinkle", "battle/fx/confetti-1")
    {
        PlaysWhenEnabled = false,
        Burst = 28,
        Direction = (0, 360),
        Speed = (200, 520),
        Size = (22, 44),
        Lifetime = 0.9f,
        Drag = 2,
        AlphaOverLife = Curve.Falling,
    };

    private Node face = null!;
    private Node questObject = null!;
    private DialogBox dialogBox = null!;
    private Animator animator = null!;

    /// <summary>
    /// An event card is saffron whatever its mode; only the other groups are coloured by mode.
    /// </summary>
    private Tone Colour => group == ModeGroup.EventMode ? Palette.Saffron : myGameMode switch
    {
        GameMode.Hunt => Palette.Turquoise,
        GameMode.KillPoint => Palette.Pomegranate,
        GameMode.Football => Palette.Pistachio,
        GameMode.CaptureTheFlag => Palette.Sky,
        GameMode.OutLast => Palette.Of(Rarity.Epic),
        _ => Palette.Saffron,
    };

    protected override Node Build()
    {
        var standsAlone = group != ModeGroup.SwitchableMode;
        // Read once while building, so the tick and the bright edge follow a later choice only
        // when the card is made anew. A saved mode that is not usable now gets no mark.
        var isChosen = IsUsable && SaveManager.Load<GameMode>("ActiveMode") == myGameMode;
        // Goes with the meaning of expireTime: the active card counts to its end, a waiting one to
        // its beginning. The stable mode has no turn, hence its own caption and no timer.
        var caption = Strings.Entry("UI", group == ModeGroup.StableMode ? "StableMode" : isActive ? "End In" : "Start In");
        dialogBox =
            new(DialogBox.Words(ModeTexts.DescriptionOf(myGameMode))) { side = standsAlone ? SideType.Right : SideType.Down };
        // The inset of 56 leaves a strip for the caption row. The padlock and buttons are siblings
        // of the face, so greying the face leaves them in colour.
        face = Group(standsAlone ? Banner() : Portrait())
            .With(new Box(new Gradient(Colour.Base, Colour.Dark), 20) { Pattern = Shapes.StarPattern, PatternAlpha = 0.08f })
            .Fill(8, 56, 8, 8).Clipped(20);
        // The padlock shakes until 0.3 seconds, then swells to 1.8 times its size and fades out by
        // 0.6. BreakLock runs as the swelling starts, and OnEndOfAnimation at 0.9, when the
        // padlock is already invisible.
        animator = new(new Clip("UnLock")
            .Rotation(lockObject, (0, 0), (0.08f, 14), (0.18f, -14), (0.3f, 0))
            .Scale(lockObject, (0.3f, 1), (0.6f, 1.8f))
            .Alpha(lockObject, (0.3f, 1), (0.6f, 0))
            .At(0.3f, BreakLock).At(0.9f, OnEndOfAnimation));
        var card = Group(
            Row(gap: 10, Kit.Text(caption, 24), group == ModeGroup.StableMode ? null : topTitleTimer).Pin(Anchor.Top, 0, 10),
            face,
            lockObject.At(0, 4),
            sparkles,
            isChosen ? RoadParts.Tick(64).Pin(Anchor.BottomRight, -10, -10) : null,
            questObject = Kit.IconButton("quests", OnQuestBtnClick, 56).Pin(Anchor.TopLeft, 18, 66).Named("Quest"),
            Kit.IconButton("info", OnInfoBoxBtnClick, 56).Pin(Anchor.TopRight, 18, 66).Named("Info")
                .Holding(dialogBox.Sorted(SortingLayer.Page, 1)),
            tutorialHandObject.Pin(Anchor.BottomRight, 50, 110));
        var ground =
            new Box(Palette.Night, 28) { Edge = isChosen ? Palette.Saffron : Palette.Edge, EdgeWidth = isChosen ? 5 : 3 };
        card.Sized(standsAlone ? BannerWidth : 340, Height);
        return Kit.Pressable(card.With(ground).With(animator).Named($"{myGameMode}Card"), OnModeBtnClick);
    }

    private Node Portrait() =>
        Column(gap: 6, Icon(170), Kit.Title(ModeTexts.NameOf(myGameMode), 40).Sized(300, 60));

    /// <summary>A card that has a line to itself has room for its description, and for a glimpse of its field.</summary>
    private Node Banner() => Row(gap: 50,
        Icon(220),
        Column(gap: 12,
            Kit.Title(ModeTexts.NameOf(myGameMode), 72).AlignedTo(TextAlign.Start).FillWidth(),
            Kit.Title(ModeTexts.DescriptionOf(myGameMode), 32).Set(text => text.Wraps = true).AlignedTo(TextAlign.Start)
                .FillWidth()).FillWidth(),
        new Image(gameModeType.modeImage) { Fit = ImageFit.Cover }.Wide(640).FillHeight()
            .Holding(new Box(Palette.Night).Wide(5).FillHeight().Pin(Anchor.Left).Mirrored())).Padded(110, 0, 0, 0).Fill();

    /// <summary>
    /// The rays mark a card that can be played now; a locked or waiting one shows the bare icon.
    /// </summary>
    private Node Icon(float size) =>
        Group(IsUsable ? Kit.Rays(Color.White.WithAlpha(0.4f), size * 3) : null, Kit.Image(gameModeType.icon, size)).Sized(size);
}
