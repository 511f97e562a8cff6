using System.Xml.Linq;

namespace Roriv.Game.Cosmetics.Preview;

public sealed partial class ColorPaletteController
{
    private const float SegmentsPerTurn = TotalNumberOfColors / WheelsCount;

    /// <summary>A twelfth of a ring, around its right.</summary>
    private static readonly Picture Wedge = Picture.FromSvg(XElement.Parse("""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 -56 200 112">
          <path d="M187,-48A193,193 0 0 1 187,48L102,25A105,105 0 0 0 102,-25Z" fill="#FFFFFF"/>
        </svg>
        """));

    private readonly Image[] wedges =
        [.. Enumerable.Range(0, TotalNumberOfColors).Select(_ => Image.InWorld(Wedge, 1, origin: Vector2.Zero))];

    private readonly Box pickedColorImage = new(Color.White, Box.Round) { Edge = Palette.Cream, EdgeWidth = 6 };

    protected override Node Build()
    {
        var area = new PointerArea();
        area.Pressed += _ => (dragging, omega, turnedNow) = (true, 0, 0);
        area.Dragged += Drag;
        area.Released += _ => dragging = false;
        var picker = new Box(Color.Clear, Box.Round) { Edge = Palette.Cream, EdgeWidth = 7 }.Sized(54).At(0, 150);
        return Group(Group(wedges), pickedColorImage.Sized(150), picker).Sized(2 * PaletteRadius).Named("Palette")
            .With(new Box(Palette.Night, Box.Round) { Edge = Palette.Cream, EdgeWidth = 6 }).With(area);
    }

    /// <summary>Only the hues within half a turn of the picker are on the wheel.</summary>
    private void Paint()
    {
        pickedColorImage.Fill = selectedColor;
        foreach (var (segment, wedge) in wedges.Index())
        {
            var turns = (segment + 0.5f) / SegmentsPerTurn - Hue;
            var fromPicker = MathF.IEEERemainder(turns - PickerHueOffset, WheelsCount);
            wedge.SetActive(fromPicker is > -0.5f and <= 0.5f);
            (wedge.Node.Rotation, wedge.Color) = (turns * 360, ColorOf(segment));
        }
    }
}
