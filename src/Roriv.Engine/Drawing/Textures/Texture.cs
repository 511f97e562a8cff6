using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>Pixels to draw from: those of one raster, or of a page that many share.</summary>
internal sealed class Texture(bool isShared) : IDisposable
{
    private SKShader? shader;
    private Dictionary<(Rect Tile, SKFilterMode Filter), SKShader>? patterns;

    public bool IsShared => isShared;

    public SKImage Image { get; set; } = null!;

    public SKShader Shader =>
        shader ??= Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));

    /// <summary>One copy covers the tile. A shader holds on to the pixels, so it is kept here, to go with them.</summary>
    public SKShader Repeating(Rect tile, SKFilterMode filter) =>
        (patterns ??= []).GetValueOrDefault((tile, filter)) ?? (patterns[(tile, filter)] = Image.ToShader(
            SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(filter),
            SKMatrix.CreateScaleTranslation(tile.Width / Image.Width, -tile.Height / Image.Height, tile.Left, tile.Top)));

    /// <summary>Drawing would copy the pixels there anyway, and leave them here as well. A full card leaves them here.</summary>
    public void MoveTo(GRContext? graphics)
    {
        if (graphics is null || Image.ToTextureImage(graphics, mipmapped: false, budgeted: false) is not { } moved)
            return;
        Dispose();
        Image = moved;
    }

    /// <summary>It can be given a new image afterwards.</summary>
    public void Dispose()
    {
        shader?.Dispose();
        patterns?.Values.ToList().ForEach(pattern => pattern.Dispose());
        (shader, patterns) = (null, null);
        Image?.Dispose();
    }
}
