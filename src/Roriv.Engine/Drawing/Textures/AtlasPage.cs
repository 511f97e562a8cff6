using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>One shared texture, filled shelf by shelf. Newcomers are drawn from their own until they have moved in.</summary>
internal sealed class AtlasPage : IDisposable
{
    private const int Side = 1024;

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
    private readonly List<SKRectI> shelves = [];
    private readonly List<(Raster Raster, Vector2 Corner)> newcomers = [];
    private Texture? texture;

    public HashSet<Raster> Rasters { get; } = [];

    public bool HasNewcomers => newcomers.Count > 0;

    public bool TryAdd(Raster raster)
    {
        var (width, height) = ((int)raster.Size.X + 2, (int)raster.Size.Y + 2);
        var index = shelves.FindIndex(free => free.Width >= width && free.Height >= height && free.Height <= height * 3 / 2 + 8);
        if (index < 0)
        {
            var top = shelves.Count > 0 ? shelves[^1].Bottom : 0;
            if (top + height > Side)
                return false;
            index = shelves.Count;
            shelves.Add(SKRectI.Create(0, top, Side, height));
        }

        var shelf = shelves[index];
        newcomers.Add((raster, new(shelf.Left + 1, shelf.Top + 1)));
        shelves[index] = shelf with { Left = shelf.Left + width };
        return Rasters.Add(raster);
    }

    public void Commit()
    {
        texture?.Dispose();
        foreach (var (raster, corner) in newcomers)
            MoveIn(raster, corner);
        newcomers.Clear();
        texture = new Texture(surface.Snapshot());
        foreach (var raster in Rasters)
            raster.Texture = texture;
    }

    public void Dispose()
    {
        newcomers.ForEach(newcomer => newcomer.Raster.Texture.Dispose());
        texture?.Dispose();
        surface.Dispose();
    }

    /// <summary>The edge pixels are repeated once all round, so that tiles meet without a seam.</summary>
    private void MoveIn(Raster raster, Vector2 corner)
    {
        using var own = raster.Texture;
        using var shader = own.Image.ToShader(
            SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(corner.X, corner.Y));
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawRect(new Rect(corner, raster.Size).Grown(1).ToSkia(), paint);
        raster.Corner = corner;
    }
}
