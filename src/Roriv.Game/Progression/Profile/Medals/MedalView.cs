using System.Collections.Concurrent;
using SkiaSharp;

namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>The medals' pictures: locked, bronze, silver and gold. A hero's has his face in it.</summary>
public static class MedalView
{
    private const float Side = 128, FaceRadius = 34;

    private static readonly Vector2 FaceCentre = new(64, 58);
    private static readonly string[] Metals = ["locked", "bronze", "silver", "gold"];
    private static readonly string[] General = ["Win", "Kill", "MVP", "Trophy"];
    private static readonly ConcurrentDictionary<(int HeroId, string Metal), Picture> HeroMedals = [];

    /// <summary>Each medal stretches over the node that it is put under.</summary>
    public static List<AchievementVisualDataModel> Catalogue() =>
    [
        .. General.Select(id => new AchievementVisualDataModel(id, AchievementType.General,
            level => new Image(Picture.Load($"medals/{id.ToLowerInvariant()}-{MetalOf(level)}")).Fill())),
        .. Cast.Playable.Select(hero => new AchievementVisualDataModel($"HeroWin_{hero.Id}", AchievementType.Fighters,
            level => new Image(HeroMedals.GetOrAdd((hero.Id, MetalOf(level)), key => Draw(hero, key.Metal))).Fill())),
    ];

    /// <summary>A medal of that size; an empty place for an id that has none.</summary>
    public static Node Of(string achievementId, int level, float size) =>
        Group().Sized(size).Set(place => VisualDataMenu.Instance.achievements.CloneMedal(achievementId, level, place));

    /// <summary>The light that suits a level's metal.</summary>
    public static Color GlowOf(int level) => level switch
    {
        <= 1 => Color.Hex(0xFF9A5C),
        2 => Palette.Sky.Light,
        _ => Palette.Saffron,
    };

    private static string MetalOf(int level) => Metals[Math.Clamp(level, 0, Metals.Length - 1)];

    // One picture rather than three nodes and a mask, because a board shows medals by the dozen.
    private static Picture Draw(Character hero, string metal)
    {
        var (back, front, face) = (Without("front"), Without("back"), hero.Icon());
        return Picture.Drawn(new(Side), canvas =>
        {
            back.DrawOn(canvas);
            DrawFace(canvas, face, isLocked: metal == Metals[0]);
            front.DrawOn(canvas);
        });

        Picture Without(string group) => Picture.Load($"medals/hero-{metal}")
            .Edited($"no-{group}", svg => svg.Elements().First(part => (string?)part.Attribute("id") == group).Remove());
    }

    private static void DrawFace(SKCanvas canvas, Picture face, bool isLocked)
    {
        using var dull = SKColorFilter.CreateColorMatrix(
            [0.15f, 0.3f, 0.05f, 0, 0.1f, 0.15f, 0.3f, 0.05f, 0, 0.09f, 0.15f, 0.3f, 0.05f, 0, 0.2f, 0, 0, 0, 1, 0]);
        using var paint = new SKPaint { ColorFilter = isLocked ? dull : null };
        var box = SKRect.Create(FaceCentre.X - FaceRadius, FaceCentre.Y - FaceRadius, 2 * FaceRadius, 2 * FaceRadius);
        using var window = new SKRoundRect(box, FaceRadius);
        canvas.SaveLayer(paint);
        canvas.ClipRoundRect(window, antialias: true);
        canvas.DrawColor(Palette.Turquoise.Base.ToSkia(), SKBlendMode.SrcOver);
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / face.Size.X);
        face.DrawOn(canvas);
        canvas.Restore();
    }
}
