namespace Roriv.Game;

/// <summary>The furniture that every screen is put together from. <see cref="KitSheet"/> shows all of it.</summary>
public static partial class Kit
{
    /// <summary>Nothing important lies closer than this to the screen's edge.</summary>
    public const float Margin = 40;

    /// <summary>Heavy and outlined: titles, captions of buttons, numbers, and anything that stands on a picture.</summary>
    public static Label Title(Phrase text, float size = 44) =>
        new(text, new TextStyle(size, FontWeight.Black) { Outline = 0.125f, OutlineColor = Palette.Night, Drop = 0.05f })
        {
            Color = Palette.Cream,
        };

    /// <summary>One line of plain text on a dark ground.</summary>
    public static Label Text(Phrase text, float size = 32) => new(text, new TextStyle(size)) { Color = Palette.Cream };

    /// <summary>Plain text that wraps at its own or its parent's width.</summary>
    public static Label Paragraph(Phrase text, float size = 34) =>
        new(text, new TextStyle(size) { LineHeight = 1.45f }) { Color = Palette.Cream, Wraps = true };

    /// <summary>A quieter line: a hint, a subtitle, a unit.</summary>
    public static Label Caption(Phrase text, float size = 26) => Text(text, size).Tinted(Palette.Lilac);

    /// <summary>For anything that a player wrote: tags in it do nothing, and a line that is too long is cut short.</summary>
    public static Label Verbatim(this Label label) => label.Set(_ => (label.IsVerbatim, label.MinFontSize) = (true, 18));

    public static Label AlignedTo(this Label label, TextAlign align) => label.Set(_ => label.Align = align);

    /// <summary>A star, a title and a line across the rest of the width, over a section of a page.</summary>
    public static Node Heading(Phrase text, float size = 34) =>
        Row(gap: 14, Image(Shapes.Star, 28).Tinted(Palette.Saffron), Title(text, size), Divider()).FillWidth();

    public static Node Divider() => new Box(Palette.Edge.WithAlpha(0.6f), radius: 2).Tall(3).FillWidth();

    /// <summary>One of the pictures in <c>content/pictures/menu/icons</c>.</summary>
    public static Image Icon(string name, float size) => Image(IconPicture(name), size);

    public static Picture IconPicture(string name) => Picture.Load($"menu/icons/{name}");

    public static Image Image(Picture? picture, float size) => new Image(picture).Sized(size);

    /// <summary>A turning star: something is on its way.</summary>
    public static Image Spinner(float size = 96) => Image(Shapes.StarPlate(Palette.Saffron), size).With(new Spin(-150));

    /// <summary>A slowly turning sunburst, for behind a prize or a hero.</summary>
    public static Image Rays(Color color, float size) => Image(Shapes.Rays, size).Tinted(color).With(new Spin(-10));

    public static Image Glow(Color color, float size) => Image(Shapes.Glow, size).Tinted(color);
}
