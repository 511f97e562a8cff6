namespace Roriv.Game;

/// <summary>The chunky, outlined block of buttons, tabs and ribbons: a lit face on a darker lip.</summary>
public sealed class Slab(Tone tone) : Graphic
{
    public const float Lip = 6;
    public const float Outline = 4;

    public Tone Tone { get; set; } = tone;

    /// <summary>By default a quarter of the height, within limits.</summary>
    public float? Radius { get; set; }

    /// <summary>Sunk down by its lip.</summary>
    public bool IsDown { get; set; }

    /// <summary>Above 0 lighter, below 0 darker.</summary>
    public float Light { get; set; }

    /// <summary>Grey and flat.</summary>
    public bool IsDull { get; set; }

    protected override Rect? Bounds => Node.Rect.Grown(Lip);

    protected override void Draw(Painter painter)
    {
        var box = Node.Rect;
        var radius = Math.Min(Radius ?? Math.Min(box.Height / 4, 34), box.Height / 2);
        var lip = IsDown || IsDull ? 0 : Lip;
        if (lip > 0)
            painter.FillBox(box.Moved(0, -Lip), radius, Palette.Shadow);
        else
            box = box with { Size = box.Size - new Vector2(0, Lip) };

        var inside = box.Grown(-Outline);
        var face = new Rect(inside.Left, inside.Bottom + lip, inside.Width, inside.Height - lip);
        painter.FillBox(box, radius, Palette.Night);
        if (lip > 0)
            painter.FillBox(inside, radius - Outline, Tone.Dark);
        var lit = Light < 0 ? Tone.Face.Darker(-Light) : Tone.Face.Lighter(Light);
        painter.FillBox(face, radius - Outline, IsDull ? Palette.Slate : lit);

        var shine = face.Width - 1.7f * radius;
        if (!IsDull && shine > face.Width / 3)
            painter.FillBox(
                Rect.Around(new(face.Center.X, face.Top - 5), new(shine, 2)), 1, Color.White.WithAlpha(IsDown ? 0.3f : 0.6f));
    }
}
