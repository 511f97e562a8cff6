using Roriv.Engine.Device;

namespace Roriv.Engine.Tests.Ui;

public sealed class ShortcutTests : EngineTest
{
    [Theory]
    [InlineData(Key.V, 'c', "typed", "typed")] // Turkish F
    [InlineData(null, 'x', "", "typed")]
    [InlineData(Key.X, 'ö', "typed", "copied")]
    [InlineData(Key.V, 'ر', "copied", "copied")] // Persian
    public void Editing_goes_by_the_letter_and_by_the_place_only_without_Latin_ones(
        Key? place, char character, string text, string clipboard)
    {
        var field = Stage.Add(new Canvas()).Node.Add(
            new InputField(new Label("", new(30)), Color.White, Color.White, 0) { Text = "typed" }.Sized(400, 60));
        field.Focus();
        Machine.Clipboard = "copied";

        InputFeed.Current.KeyDown(Key.Control);
        InputFeed.Current.KeyDown(Key.A);
        InputFeed.Current.KeyDown(place, character);
        Frames();

        Assert.Equal((text, clipboard), (field.Text, Machine.Clipboard));
    }
}
