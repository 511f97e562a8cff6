using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>Pixels to draw from: those of one raster, or of a page that many share.</summary>
internal sealed class Texture(bool isShared) : IDisposable
{
    private SKShader? shader;

    public bool IsShared => isShared;

    public SKImage Image { get; set; } = null!;

    public SKShader Shader =>
        shader ??= Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));

    /// <summary>It can be given a new image afterwards.</summary>
    public void Dispose()
    {
        shader?.Dispose();
        shader = null;
        Image?.Dispose();
    }
}
