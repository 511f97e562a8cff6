using SkiaSharp;

namespace Roriv.Engine.Tests.Drawing;

/// <summary>The screen is as large as the canvas, so a unit is a pixel.</summary>
public sealed class BatchTests : EngineTest
{
    private static readonly Color Red = new(1, 0, 0);
    private static readonly Color Blue = new(0, 0, 1);

    private readonly Node canvas;

    public BatchTests()
    {
        Screen.Size = Canvas.ReferenceSize;
        Camera.Main.Background = Color.Black;
        canvas = Stage.Add(new Canvas()).Node;
    }

    [Theory]
    [InlineData(0, 0, 0xFFFF0000)]
    [InlineData(93, 0, 0xFFFF0000)]
    [InlineData(97, 0, 0xFF0000FF)]
    [InlineData(101, 0, 0xFF000000)]
    [InlineData(0, -48, 0xFF0000FF)]
    [InlineData(96, 46, 0xFF000000)]
    public void A_rounded_box_has_its_fill_its_edge_and_no_corners(int x, int y, uint colour)
    {
        canvas.Add(new Box(Red, radius: 30) { Edge = Blue, EdgeWidth = 5 }.Sized(200, 100));

        Assert.Equal(colour, PixelAt(x, y));
    }

    [Theory]
    [InlineData(0, 0, 130, 0xFFFF0000)]
    [InlineData(0, 120, 120, 0xFF000000)]
    [InlineData(40, 0, 130, 0xFF000000)]
    public void A_turned_mask_clips_by_its_turned_shape(float radius, int x, int y, uint colour)
    {
        canvas.Add(Group(new Box(Red).Fill(-100)).Sized(200).Turned(45).Clipped(radius));

        Assert.Equal(colour, PixelAt(x, y));
    }

    [Fact]
    public void A_picture_keeps_its_pixels_while_the_shared_pages_fill_up_and_are_given_up()
    {
        canvas.Add(new Image(Square(SKColors.Lime)).Sized(100));
        var passing = canvas.Add(Group().At(600, 0));
        for (var round = 0; round < 600; round++)
        {
            passing.DestroyChildren();
            passing.Add(new Image(Square(SKColors.Red)).Sized(200));
            if (round % 30 == 0)
                Assert.Equal((SKColors.Lime, SKColors.Lime, SKColors.Red), (PixelAt(-49, 49), PixelAt(48, -48), PixelAt(600, 0)));
            using var nowhere = new SKNoDrawCanvas(1920, 1080);
            Renderer.Draw(nowhere);
            Seconds(0.25f);
        }

        static Picture Square(SKColor colour) => Picture.Drawn(Vector2.One, canvas => canvas.DrawColor(colour));
    }

    [Theory]
    [InlineData("1480")]
    [InlineData("+12/30")]
    public void A_number_of_single_digits_is_as_wide_as_the_shaped_text(string number)
    {
        var (digits, shaped) = (new Label(number, new(60)), new Label($"<#FFFFFF>{number}</color>", new(60)));

        Assert.Equal(shaped.PreferredSize.X, digits.PreferredSize.X, tolerance: 4);
    }

    private static SKColor PixelAt(int x, int y)
    {
        using var image = Renderer.Capture();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelColor(960 + x, 540 - y);
    }
}
