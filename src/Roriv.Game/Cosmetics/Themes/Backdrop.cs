using System.Xml.Linq;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>A theme's painted scenery, for every shape of window.</summary>
public static class Backdrop
{
    private static readonly Vector2 PictureSize = Canvas.ReferenceSize;

    /// <summary>From a folder of <c>content/pictures/themes</c>, with the colours above and below the picture.</summary>
    public static Node Of(string folder, uint above, uint below) =>
        Around(PictureIn(folder), Picture.Load($"themes/{folder}/horizon"), above, below);

    /// <summary>The picture keeps its size. Beside it the horizon goes on, above it the sky and below it the ground.</summary>
    public static Node Around(Picture picture, Picture horizon, uint above, uint below)
    {
        Image Horizon() => new(horizon) { Fit = ImageFit.Stretch };
        return Group(
            Beyond(new Box(Color.Hex(above)), from: new(0, 0.5f), to: new(1, 1)).Set(sky => sky.Y += PictureSize.Y / 4),
            Beyond(new Box(Color.Hex(below)), from: new(0, 0), to: new(1, 0.5f)).Set(ground => ground.Y -= PictureSize.Y / 4),
            Beyond(Horizon(), from: new(0, 0.5f), to: new(0.5f, 0.5f)).Set(left => left.X -= PictureSize.X / 4),
            Beyond(Horizon(), from: new(0.5f, 0.5f), to: new(1, 0.5f)).Set(right => right.X += PictureSize.X / 4),
            new Image(picture).Sized(PictureSize.X, PictureSize.Y)).Fill();
    }

    /// <summary>
    /// The near scenery once more, down to that line, to cover what drifts behind it. A whole second layer would cost as much
    /// to draw as the backdrop itself.
    /// </summary>
    public static Image Foreground(string folder, int bottom)
    {
        var strip = PictureIn(folder).Edited($"front-{bottom}", svg =>
        {
            svg.Elements().Where(group => (string?)group.Attribute("id") is "sky" or "distance" or "ground").Remove();
            svg.SetAttributeValue("viewBox", $"0 0 {PictureSize.X} {bottom}");
        });
        return new Image(strip).Sized(PictureSize.X, bottom).At(0, (PictureSize.Y - bottom) / 2);
    }

    /// <summary>Specks of light that come and go within an area.</summary>
    public static ParticleEffect Glimmer(string picture, Vector2 area, float rate, float size, float speed) =>
        new($"battle/fx/{picture}")
        {
            Rate = rate,
            Loops = true,
            Prewarms = true,
            Area = area,
            Direction = (0, 360),
            Speed = speed,
            Sway = speed,
            Lifetime = (2.5f, 4.5f),
            Size = (size * 0.6f, size),
            AlphaOverLife = Curve.Arc,
        };

    private static Picture PictureIn(string folder) => Picture.Load($"themes/{folder}/backdrop");

    /// <summary>
    /// A half of the screen less the picture's half. It reaches a little under the picture, so that no seam shows.
    /// </summary>
    private static Node Beyond(Node strip, Vector2 from, Vector2 to)
    {
        const float overlap = 4;
        (strip.AnchorMin, strip.AnchorMax, strip.AutoSize) = (from, to, Axes.None);
        strip.SizeDelta = from.Y == to.Y ? new(overlap - PictureSize.X / 2, PictureSize.Y) : new(0, overlap - PictureSize.Y / 2);
        return strip;
    }
}
