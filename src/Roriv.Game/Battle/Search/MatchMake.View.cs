namespace Roriv.Game.Battle;

public sealed partial class MatchMake
{
    private const int Seats = 6;
    private const float SeatPitch = 272;
    private const float VersusRoom = 216;
    private const float RowY = 24;
    private const float LoadingSeconds = 3;

    private readonly Node seats = Group().At(0, RowY);
    private readonly Box versusLine = new(Palette.Saffron) { Edge = Palette.Night, EdgeWidth = 3 };
    private readonly Image modeIcon = Kit.Image(null, 84);
    private readonly Label modeName = Kit.Title("", 48);
    private readonly Label playerFound_Text = Kit.Title("", 44).Named("Found");
    private readonly Label playerRequired_Text = Kit.Title("", 44).Named("Required");
    private readonly TimerManager waitingTime = new(Kit.Title("", 32).Wide(76).Named("WaitingTime"));
    private readonly Label tipsDescription = Kit.Text("", 28).WideBetween(0, 1000);
    private readonly ProgressBar progressBar = new(Palette.Saffron, height: 48);
    private Node content = null!;
    private Node divide = null!;
    private Node versus = null!;
    private Node modePlate = null!;
    private Node timer = null!;
    private Node tip = null!;
    private Node exitButton = null!;

    protected override Node Build() => new Canvas(SortingLayer.Overlay, order: -10).Holding(content = Group(
        new Box(new Gradient(Color.Hex(0x12587A), Color.Hex(0x1A2458))).Fill(),
        divide = Group(Group(
            new Box(new Gradient(Color.Hex(0x8E1A44), Color.Hex(0x2E1448))).Sized(2400, 2000).At(1200, 0),
            versusLine.Sized(14, 2000)).Turned(-8)),
        new Box(Color.Clear) { Pattern = Shapes.StarPattern, PatternAlpha = 0.035f }.Fill(),
        versus = Group(
            Kit.Rays(Palette.Cream.WithAlpha(0.22f), 1300),
            Kit.Glow(Palette.Saffron.Base.WithAlpha(0.6f), 420),
            Kit.Image(Shapes.Star, 244).Tinted(Palette.Night),
            Kit.Image(Shapes.Star, 228).Tinted(Palette.Saffron.Dark),
            Kit.Image(Shapes.Star, 216).Tinted(Palette.Saffron).At(0, 4),
            Kit.Image(Shapes.StarPlate(Palette.Indigo), 172),
            Kit.Title("VS", 72)),
        seats,
        modePlate = Plate(modeIcon, modeName).Tall(108).Pin(Anchor.Top, 0, Kit.Margin),
        Plate(
            Kit.Text(Strings.Entry("UI", "PlayersFound"), 30),
            Row(gap: 2, playerFound_Text, playerRequired_Text).Unmirrored(),
            timer = Row(gap: 10, new Box(Palette.Edge).Sized(2, 46), Space(6), Kit.Icon("clock", 40), waitingTime))
            .Tall(88).Pin(Anchor.Bottom, 0, 130),
        tip = Kit.Pill(60, Kit.Icon("info", 40), tipsDescription).Pin(Anchor.Bottom, 0, Kit.Margin),
        progressBar.Wide(800).Pin(Anchor.Bottom, 0, Kit.Margin + 6),
        exitButton = Kit.DangerButton(Strings.Entry("UI", "Cancel"), Exit)
            .Wide(260).Pin(Anchor.BottomLeft, Kit.Margin, Kit.Margin).Named("CancelSearch"))
        .Fill().Blocking().Hidden());

    private static Node Plate(params IElement[] parts) =>
        Row(gap: 24, parts).Padded(36, 0).WideBetween(460, 1200).With(Kit.PanelGround());

    private static float SeatX(int index, int teamSize) =>
        (index - (Seats - 1) / 2f) * SeatPitch + (index < teamSize ? -VersusRoom : VersusRoom) / 2;

    private static float VersusX(int teamSize) => (SeatX(teamSize - 1, teamSize) + SeatX(teamSize, teamSize)) / 2;

    private void ShowEmptyScreen(bool isAlone)
    {
        content.KillTweens();
        content.Alpha = 1;
        seats.DestroyChildren();
        versusLine.Fill = isAlone ? Palette.Pomegranate.Light : Palette.Saffron.Base;
        divide.X = VersusX(TeamSize);
        versus.At(divide.X, RowY);
        (playerFound_Text.Text, playerRequired_Text.Text) = ("", "");
        modePlate.SetActive(false);
        tip.SetActive(false);
        progressBar.SetActive(false);
        exitButton.SetActive(true);
        timer.SetActive(true);

        // Without the head start, a tick that comes a hair early would show the same second twice.
        waitingTime.Show(Clock.Now.AddSeconds(-0.25), TimerType.S);
    }

    private void ShowMode()
    {
        modePlate.SetActive(activeMode != GameMode.None);
        if (activeMode == GameMode.None)
            return;
        modeIcon.Picture = VisualDataMenu.Instance.GameModesData.GetGameModeIcon(activeMode);
        modeName.Phrase = ModeTexts.NameOf(activeMode);
        modePlate.Scaled(0).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    private void ShowCount(int found, int required)
    {
        playerFound_Text.Text = $"{Math.Min(found, required)}" % Colorize.Orange;
        playerRequired_Text.Text = $"/{required}";
    }

    /// <summary>The empty seats, which the cards will cover.</summary>
    private List<Node> PlaceSeats()
    {
        divide.MoveXTo(VersusX(TeamSize), 0.3f);
        versus.MoveXTo(VersusX(TeamSize), 0.3f);
        return seats.Refill(Enumerable.Range(0, Seats), index => Group(Vacancy(index)).At(SeatX(index, TeamSize), 0));
    }

    private Node Vacancy(int index) => Group(
        MatchPlayer.Layer("card-empty").Tinted(index < TeamSize ? Palette.Turquoise.Light : Palette.Pomegranate.Light),
        Kit.Image(Picture.Load("menu/match/searching"), 150).With(new Spin(-120)).At(0, 40),
        Kit.Text(Strings.Entry("UI", "SearchingSeat"), 26).Sized(220, 40).At(0, -80));

    private void HideSearching()
    {
        timer.SetActive(false);
        exitButton.SetActive(false);
        tip.SetActive(false);
    }

    private void ShowFound()
    {
        versus.PunchScale(0.25f, 0.6f, vibrato: 5);
        progressBar.SetActive(true);
        progressBar.KillTweens();
        Tween.Count(0, 100, LoadingSeconds, ShowPercent).Eased(Ease.Linear).For(progressBar);
        ShowPercent(0);
    }

    private void ShowPercent(int percent)
    {
        progressBar.Value = percent / 100f;
        progressBar.Label.Text = $"{percent}%";
    }
}
