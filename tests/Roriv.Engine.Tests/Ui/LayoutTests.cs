namespace Roriv.Engine.Tests.Ui;

public sealed class LayoutTests : EngineTest
{
    private readonly Node canvas;

    public LayoutTests() => (Screen.Size, canvas) = (Canvas.ReferenceSize, Stage.Add(new Canvas()));

    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(1024, 768, 1920, 1440)]
    [InlineData(5040, 2160, 2520, 1080)]
    public void The_canvas_holds_the_reference_box_and_pins_follow_its_corners(
        int width, int height, float unitsWide, float unitsHigh)
    {
        var pinned = canvas.Add(new Node().Sized(100).Pin(Anchor.TopRight, 40, 30));
        Screen.Size = new(width, height);

        var corner = pinned.ScreenRect().Max / Canvas.ScaleFactor;
        Assert.Equal(unitsWide - 40, corner.X, 0.01f);
        Assert.Equal(unitsHigh - 30, corner.Y, 0.01f);
    }

    [Fact]
    public void Nested_rows_and_columns_settle_in_one_pass_and_mirror_in_Persian()
    {
        var (first, rest, hidden) = (new Node().Sized(100, 40), new Node().Tall(60).FillWidth(), new Node().Sized(500).Hidden());
        var column = canvas.Add(Column(gap: 10, Row(gap: 20, first, hidden, rest).FillWidth(), new Node().Sized(400, 30))
            .Padded(5).Pin(Anchor.BottomLeft));

        column.SettleLayout();
        Assert.Equal(new Vector2(410, 110), column.Size);
        Assert.Equal((new Rect(5, 55, 100, 40), new Rect(125, 45, 280, 60)), (first.ScreenRect(), rest.ScreenRect()));

        Strings.Locale = Locale.Persian;
        column.SettleLayout();
        Assert.Equal((305, 5), (first.ScreenRect().Left, rest.ScreenRect().Left));
    }

    [Fact]
    public void A_grid_takes_as_many_columns_as_fit_and_grows_downwards()
    {
        var grid = canvas.Add(Grid(columns: 0, gap: 10, Enumerable.Range(0, 7).Select(_ => new Node().Sized(100)))
            .Wide(320).Pin(Anchor.BottomLeft));

        grid.SettleLayout();

        Assert.Equal(320, grid.Height);
        Assert.Equal(new Rect(110, 110, 100, 100), grid.Children[4].ScreenRect());
    }

    [Fact]
    public void A_long_text_wraps_in_a_column_and_gives_way_in_a_row()
    {
        const string words = "one two three four five six seven eight nine ten";
        var (wrapped, squeezed) = (new Label(words, new(30)) { Wraps = true }, new Label(words, new(30)));
        var column = canvas.Add(Column(gap: 0, wrapped, Row(gap: 0, new Node().Sized(100), squeezed)).Wide(300));

        column.SettleLayout();

        Assert.Equal(3 * 39, wrapped.Node.Height, 0.1f);
        Assert.Equal(200, squeezed.Node.Width, 0.1f);
        Assert.Equal((false, true), (wrapped.Overflows, squeezed.Overflows));
    }
}
