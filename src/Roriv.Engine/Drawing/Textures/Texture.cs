using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>Pixels to draw from.</summary>
internal sealed class Texture(SKImage image) : IDisposable
{
    private SKShader? shader;

    public SKImage Image => image;

    public SKShader Shader =>
        shader ??= image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));

    public void Dispose()
    {
        shader?.Dispose();
        image.Dispose();
    }
}
