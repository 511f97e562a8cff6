/*
 * Shows shared widgets and the engine's effects, each set in an empty game. The helpers build
 * their scenes through OnBackdrop, and what must happen afterwards, such as a click or a second
 * toast, follows on the game that it returns. Tile makes the buttons with badges for both the tab
 * bar and the drawers, and Hint makes the bubbles. The effects run by themselves once they are on
 * screen.
 */
using Roriv.Engine.Drawing.Lines;
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Unused;
using static Roriv.Tools.Tour.Stops.WidgetSheet;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The widgets that many screens share, and the kinds of effect that the engine draws.</summary>
internal sealed class FrameworkStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("widgets-toasts", Toasts) { SettleSeconds = 0.6f },
        new("widgets-tab-bar", TabBar),
        new("widgets-drawer", setup => OnBackdrop(setup, Drawers).Click("Drawer")),
        new("widgets-hint-bubble", Hints),
        new("widgets-effects", setup => OnBackdrop(setup, Effects)),
    ];

    /// <summary>
    /// Being a property, this makes a new phrase at each use, with 400 put in for the trophy mark.
    /// </summary>
    private static Phrase Unlocks => Ui("opened in trophies").With("{trophy}", 400);

    /// <summary>
    /// The view is a function so that it runs after the empty game has been made; Effects also
    /// starts a tween while it builds, which should belong to this game.
    /// </summary>
    private static Playtest OnBackdrop(Setup setup, Func<Node> view)
    {
        var game = Playtest.Empty(setup);
        game.Show(Group(Kit.Backdrop(), view()).Fill());
        return game;
    }

    private static Playtest Toasts(Setup setup)
    {
        // The scene is an empty group, so that nothing but the toasts lies on the backdrop. The
        // second toast comes 0.55 seconds after the first, and with the settle time of 0.6 the
        // picture has one toast at about 1.15 seconds of age and one at 0.6.
        var game = OnBackdrop(setup, () => Group());
        Utility.Instance.SetWarningDescription();
        game.Wait(0.55f);
        Utility.Instance.SetWarningDescription($"{Unlocks}", TextType.Confirm);
        return game;
    }

    /// <summary>
    /// Puts the badges, ranks and names side by side in their variants, with small and large
    /// numbers such as 3 and 128 or 1 and 140, to show whether the long ones still fit. The fourth
    /// tab is created with its state off, and the click at the end moves the choice to the second.
    /// </summary>
    private static Playtest TabBar(Setup setup)
    {
        var game = OnBackdrop(setup, () => Column(gap: 48,
            new PageButtonUI("Sample",
                new ButtonState("General", Ui("Confirm")),
                new ButtonState("Second", Ui("Cancel")),
                new ButtonState("Third", Ui("ExitStay")),
                new ButtonState("Quest", Ui("ExitLeave")) { state = false }),
            Row(gap: 32,
                Tile("shop", badge => badge.ShowCount(3)),
                Tile("inbox", badge => badge.ShowCount(128)),
                Tile("quests", badge => badge.ShowNew()),
                Tile("news", badge => badge.Show(NotificationType.Circle, NotificationColorType.Green, "!"))),
            Row(gap: 32, new[] { 1, 2, 3, 8, 140 }.Select(rank => new RankColor { Rank = rank })),
            Row(gap: 32, Name("battlepass-1"), Name("battlepass-2"), Name("clear")),
            Kit.Pill(56, Kit.Icon("clock", 40),
                new TimerManager(Kit.Text("")).Set(timer => timer.Show(93_784, TimerType.Auto, null, $"{Ui("New")}")))));
        return game.Click("Second");

        // The sample name mixes Latin and Persian letters, so a style is seen across both writing
        // directions. The label is registered with the shared NameGradient, which gets the style
        // by name.
        static Label Name(string style) => Kit.Title("Deniz آرش").Set(label => NameGradient.instance.Add(label, style));
    }

    /// <summary>
    /// The caller decides what the badge says: show runs on the new NotificationManager before it
    /// is pinned to the button's corner.
    /// </summary>
    private static Node Tile(string icon, Action<NotificationManager> show) =>
        Kit.IconButton(icon, null, 120).Holding(new NotificationManager().Set(show).Pin(Anchor.TopRight, -12, -12));

    /// <summary>
    /// Two equal drawers are built and the stop makes a single click on "Drawer", so an opened one
    /// can be compared with one left alone.
    /// </summary>
    private static Node Drawers() => Row(gap: 240, Enumerable.Range(0, 2).Select(_ => new AnimationController(
            Column(gap: 20,
                Tile("inbox", badge => badge.ShowCount(2)),
                Tile("news", badge => badge.ShowNew()),
                Kit.IconButton("settings", null, 120)))
        .Set(drawer => drawer.SetNotification(3)))).At(0, 260);

    private static Playtest Hints(Setup setup) => OnBackdrop(setup, () => Group(
        Hint(SideType.Up, Unlocks).At(0, -240),
        Hint(SideType.Down, Ui("ExitText")).At(0, 200),
        Hint(SideType.Right, Ui("ExitTitle")).At(-160, 0),
        Hint(SideType.Left, Ui("ExitText")).At(160, 0)));

    /// <summary>
    /// The side is set in the initialiser and so is known when Show runs.
    /// </summary>
    private static Node Hint(SideType side, Phrase text) =>
        Group(Kit.Icon("trophy", 56), new DialogBox(DialogBox.Words(text)) { side = side }.Set(hint => hint.Show()));

    private static Node Effects()
    {
        // The trail lasts 0.6 seconds and the comet takes 1.2 seconds for a turn, so the tail
        // covers half of the circle. Linear easing keeps the speed even where one turn passes into
        // the next.
        var comet = new Trail(width: 0.5f, seconds: 0.6f) { Color = Palette.Turquoise.Light };
        Tween.Value(0, 360, 1.2f, angle => comet.Node.Position = Maths.Direction(angle) * 130).Eased(Ease.Linear).Looped();
        var fan = new Mesh { Color = Palette.Cream.WithAlpha(0.4f), Edge = Palette.Cream, EdgeWidth = 4 };
        // Steps of 5 degrees from 50 to 125 give 16 triangles that meet at the centre. Each ends
        // at the angle where the next begins, so the fan has no gaps and reaches 130.
        for (var angle = 50; angle < 130; angle += 5)
            fan.AddTriangle(default, Maths.Direction(angle) * 280, Maths.Direction(angle + 5) * 280);

        // The samples differ in the options they use. The confetti draws on three pictures, is
        // thrown within 25 degrees of straight up and falls under gravity; the streaks set no
        // direction, turn with their motion and add their light to the backdrop. Of the two lines,
        // one has a plain colour and bends, while the other stretches a picture between two
        // points.
        return Group(
            new ParticleEffect("battle/fx/confetti-1", "battle/fx/confetti-2", "battle/fx/confetti-3")
            {
                Rate = 60,
                Loops = true,
                Direction = (65, 115),
                Speed = (500, 750),
                Gravity = new(0, -800),
                Size = (22, 36),
                Spin = (-300, 300),
                Lifetime = 1.4f,
                AlphaOverLife = Curve.Swell,
            }.At(-600, 60),
            new ParticleEffect("battle/fx/streak")
            {
                Rate = 90,
                Loops = true,
                Speed = (200, 400),
                Size = 70,
                Lifetime = 0.6f,
                FacesMotion = true,
                Additive = true,
                Colors = [Palette.Saffron.Light],
                EndColor = Palette.Pomegranate,
            }.At(0, 240),
            Group(comet).At(560, 240),
            fan.At(-600, -420),
            new Line(16) { Color = Palette.Saffron, Points = { new(-160, -330), new(-40, -200), new(60, -330), new(180, -220) } },
            new Line(40) { Picture = Picture.Load("battle/fx/streak"), Points = { new(-160, -430), new(180, -400) } },
            new HexagonAnimation_UI(Palette.Pistachio) { maskScale1 = 1, maskScale2 = 0.75f }.Sized(240).At(560, -280));
    }
}
