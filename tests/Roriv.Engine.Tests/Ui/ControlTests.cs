namespace Roriv.Engine.Tests.Ui;

public sealed class ControlTests : EngineTest
{
    private readonly Node canvas;
    private readonly InputFeed feed;
    private readonly List<string> clicks = [];

    public ControlTests() => (Screen.Size, canvas, feed) = (Canvas.ReferenceSize, Stage.Add(new Canvas()), InputFeed.Current);

    [Fact]
    public void A_click_goes_to_what_is_drawn_on_top()
    {
        var high = Stage.Add(new Canvas(SortingLayer.Exit)).Node.Add(Clickable("high").Hidden());
        var low = canvas.Add(Clickable("low"));
        var cover = canvas.Add(new Node().Fill().Blocking());

        Click(low);
        cover.IgnoresPointer = true;
        Click(low);
        high.SetActive(true);
        Click(low);

        Assert.Equal(["low", "high"], clicks);
    }

    [Theory]
    [InlineData(false, new[] { 0, 150 }, "first first")]
    [InlineData(false, new[] { 0, 2, 150 }, "first first")]
    [InlineData(true, new[] { 0, 150 }, "first")]
    [InlineData(true, new[] { 0, 2, 150, 152 }, "first")]
    [InlineData(true, new[] { 0, 150, 300 }, "first new")]
    [InlineData(true, new[] { 0, 600 }, "first new")]
    public void An_echo_is_no_click_and_a_second_click_misses_what_has_just_appeared(bool appears, int[] stamps, string expected)
    {
        var first = canvas.Add(Clickable("first"));
        var late = canvas.Add(Clickable("new").Hidden());
        feed.MouseMove(first.Node.ScreenRect().Center);

        foreach (var milliseconds in stamps)
        {
            feed.MouseButton(Key.MouseLeft, isDown: true, TimeSpan.FromMilliseconds(milliseconds));
            feed.MouseButton(Key.MouseLeft, isDown: false, TimeSpan.FromMilliseconds(milliseconds));
            Frames();
            late.SetActive(appears);
        }

        Assert.Equal(expected, string.Join(' ', clicks));
    }

    [Fact]
    public void Dragging_a_list_scrolls_it_instead_of_clicking_and_rows_outside_cannot_be_hit()
    {
        var list = canvas.Add(
            new ScrollView(Column(gap: 0, Enumerable.Range(0, 10).Select(i => Clickable($"row {i}")))).Sized(200, 300));
        var changes = 0;
        list.Changed += _ => changes++;
        Frames(5);
        Assert.Equal((1, 0), (list.NormalizedPosition, changes));

        Click(list.Content.Children[4]);
        var start = list.Node.ScreenRect().Center;
        feed.TouchDown(0, start);
        feed.TouchMove(0, start + new Vector2(0, 400));
        Frames();
        feed.TouchUp(0);
        Seconds(3);
        Assert.Empty(clicks);
        Assert.Equal(0, list.NormalizedPosition, 0.001f);

        Click(list.Content.Children[9]);
        Assert.Equal(["row 9"], clicks);
    }

    [Fact]
    public void Two_fingers_work_at_once_and_losing_the_focus_releases_them_without_a_click()
    {
        var (slider, button) = (canvas.Add(new Slider().Sized(400, 50).At(-500, 0)), canvas.Add(Clickable("button")));
        feed.TouchDown(0, slider.Node.ScreenRect().Center);
        feed.TouchDown(1, button.Node.ScreenRect().Center);
        feed.TouchMove(0, new(1900, 10));
        Frames();
        Assert.Equal((1, true), (slider.Value, button.IsPressed));

        feed.LoseFocus();
        Frames();
        Assert.False(button.IsPressed);
        Assert.Empty(clicks);
    }

    [Fact]
    public void A_field_edits_within_its_limit_and_does_not_submit_half_composed_text()
    {
        var field = canvas.Add(
            new InputField(new Label("", new(30)), Color.White, Color.White, 0) { CharacterLimit = 5 }.Sized(400, 60));
        field.Submitted += clicks.Add;
        Click(field);

        feed.Type("سلام\nabc");
        Tap(Key.Backspace);
        Tap(Key.Home);
        feed.Compose("é");
        Tap(Key.Enter);
        feed.Type("é");
        Tap(Key.Enter);
        Frames();

        Assert.Equal(["éسلام"], clicks);
    }

    [Fact]
    public void Pasted_lines_and_cells_do_not_run_together()
    {
        var field = canvas.Add(new InputField(new Label("", new(30)), Color.White, Color.White, 0).Sized(400, 60));
        Click(field);

        feed.Type("one\r\ntwo\nthree\tfour\a");
        Frames();

        Assert.Equal("one two three four", field.Text);
    }

    [Theory]
    [InlineData("lantern ")]
    [InlineData("فانوس ")]
    public void In_a_wrapping_field_the_arrows_and_a_click_find_their_line(string word)
    {
        var field = canvas.Add(new InputField(new Label("", new(30)), Color.White, Color.White, 0, wraps: true).Sized(150, 400));
        Click(field);
        feed.Type(word + word + word);
        Tap(Key.Home);
        Tap(Key.Down);
        feed.Type(".");
        Frames();
        Assert.Equal($"{word}.{word}{word}", field.Text);

        // The field's middle lies below the last line.
        Click(field);
        feed.Type("!");
        Frames();
        Assert.InRange(field.Text.IndexOf('!'), 2 * word.Length + 2, 3 * word.Length + 1);
    }

    private Button Clickable(string name) => new Button(() => clicks.Add(name)).Sized(100);

    private void Click(IElement element)
    {
        Frames();
        feed.MouseMove(element.Node.ScreenRect().Center);
        Tap(Key.MouseLeft);
        Frames();
    }

    private void Tap(Key key)
    {
        feed.KeyDown(key);
        feed.KeyUp(key);
    }
}
