using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>One shared texture. Newcomers move in between frames, and are drawn from their own until then.</summary>
internal sealed class AtlasPage(GRContext? graphics, int side) : IDisposable
{
    private readonly SKSurface surface = NewSurface(graphics, new(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
    private readonly FreeSpace free = new(side);
    private readonly List<(Raster Raster, Vector2 Corner)> newcomers = [];
    private readonly Texture texture = new(isShared: true);

    public int Area => side * side;

    public bool Holds(Raster raster) => raster.Texture == texture;

    public bool TryAdd(Raster raster)
    {
        if (free.Take((int)raster.Size.X + 2, (int)raster.Size.Y + 2) is not { } place)
            return false;
        newcomers.Add((raster, new(place.X + 1, place.Y + 1)));
        return true;
    }

    public void Commit()
    {
        if (newcomers.Count == 0)
            return;

        // While a snapshot lives, drawing on its surface would copy all of it first.
        texture.Dispose();
        foreach (var (raster, corner) in newcomers)
            MoveIn(raster, corner);
        newcomers.Clear();
        texture.Image = surface.Snapshot();
    }

    public void Dispose()
    {
        texture.Dispose();
        surface.Dispose();
    }

    /// <summary>A graphics card that is full or lost makes none.</summary>
    private static SKSurface NewSurface(GRContext? graphics, SKImageInfo format) =>
        (graphics is null ? null : SKSurface.Create(graphics, budgeted: false, format, sampleCount: 0, GRSurfaceOrigin.TopLeft))
        ?? SKSurface.Create(format);

    /// <summary>The edge pixels are repeated once all round, so that tiles meet without a seam.</summary>
    private void MoveIn(Raster raster, Vector2 corner)
    {
        var (from, shift) = (raster.Texture, corner - raster.Corner);
        using var shader = from.Image.ToShader(
            SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(shift.X, shift.Y));
        using var replacing = new SKPaint { BlendMode = SKBlendMode.Src, Shader = shader };
        surface.Canvas.DrawRect(new Rect(corner, raster.Size).Grown(1).ToSkia(), replacing);
        (raster.Texture, raster.Corner) = (texture, corner);
        if (!from.IsShared)
            from.Dispose();
    }
}
