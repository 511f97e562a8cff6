using System.Runtime.InteropServices;
using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>A corner of a quadrilateral: where it lies on the device, where in the texture, and what tints it.</summary>
internal readonly record struct Corner(Vector2 Place, Vector2 Texel, SKColor Tint);

/// <summary>
/// Gathers textured quadrilaterals and hands them to Skia in one piece. Pictures, texts and boxes all come this way, so they
/// share one shader program: changing programs costs far more than the pixels of a small thing do.
/// </summary>
internal sealed class QuadBatch
{
    private const int MostQuads = 1024;
    private const string Skia = "libSkiaSharp";

    private static readonly ushort[] Indices =
        [.. Enumerable.Range(0, MostQuads).SelectMany(quad => new[] { 0, 1, 2, 0, 2, 3 }.Select(i => (ushort)(4 * quad + i)))];

    private readonly Vector2[] places = new Vector2[4 * MostQuads];
    private readonly Vector2[] texels = new Vector2[4 * MostQuads];
    private readonly uint[] tints = new uint[4 * MostQuads];
    private readonly SKPaint paint = new();
    private (Texture? Texture, SKColorFilter? Filter, SKBlendMode Blend) source;
    private int count;

    public SKCanvas Canvas { get; set; } = null!;

    /// <summary>What the following quadrilaterals are drawn with.</summary>
    public void Use(Texture texture, SKColorFilter? filter, SKBlendMode blend)
    {
        if (source.Texture == texture && source.Filter == filter && source.Blend == blend)
            return;
        Flush();
        source = (texture, filter, blend);
    }

    /// <summary>The corners go round it, either way.</summary>
    public void Add(in Corner a, in Corner b, in Corner c, in Corner d)
    {
        if (count == places.Length)
            Flush();
        Add(a);
        Add(b);
        Add(c);
        Add(d);
    }

    /// <summary>Comes before anything else is done to the canvas.</summary>
    public void Flush()
    {
        if (count == 0)
            return;
        (paint.Shader, paint.ColorFilter, paint.BlendMode) = (source.Texture!.Shader, source.Filter, source.Blend);
        var vertices = MakeVertices(SKVertexMode.Triangles, count, places, texels, tints, count / 4 * 6, Indices);
        Canvas.ResetMatrix();
        DrawVertices(Canvas.Handle, vertices, SKBlendMode.Modulate, paint.Handle);
        ReleaseVertices(vertices);
        (paint.Shader, count) = (null, 0);
    }

    private void Add(in Corner corner)
    {
        (places[count], texels[count], tints[count]) = (corner.Place, corner.Texel, (uint)corner.Tint);
        count++;
    }

    // Skia's managed wrapper takes whole arrays only, and makes an object for every call. These are the functions behind it.
    [DllImport(Skia, EntryPoint = "sk_vertices_make_copy")]
    private static extern nint MakeVertices(
        SKVertexMode mode, int count, Vector2[] places, Vector2[] texels, uint[] tints, int indexCount, ushort[] indices);

    [DllImport(Skia, EntryPoint = "sk_canvas_draw_vertices")]
    private static extern void DrawVertices(nint canvas, nint vertices, SKBlendMode tinting, nint paint);

    [DllImport(Skia, EntryPoint = "sk_vertices_unref")]
    private static extern void ReleaseVertices(nint vertices);
}
