using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Roriv.Desktop.Windowing;

/// <summary>Draws into the window through OpenGL.</summary>
internal sealed unsafe class GlSurface : IWindowSurface
{
    private const int StencilBits = 8;
    private const uint GlVersion = 0x1F02;

    /// <summary>A spare texture that has not been needed for this long is given back.</summary>
    private const long UnusedMilliseconds = 1000;

    /// <summary>Room for the stencil and for layers. Our own pictures are not counted here, and Skia would keep 256 MB.</summary>
    private const int SpareScreens = 3;
    private const int SmallScreen = 1280 * 720;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* gl;
    private readonly GRContext context;
    private readonly delegate* unmanaged<uint> getResetStatus;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    private GlSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context, bool reportsResets)
    {
        this.window = window;
        this.gl = gl;
        this.context = context;
        Renderer.Use(context);
        HasVerticalSync = true;
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        if (reportsResets && SDL_GL_ExtensionSupported("GL_ARB_robustness"))
            getResetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB");
        Description = $"OpenGL {Marshal.PtrToStringUTF8(getString(GlVersion))}";
    }

    public string Description { get; }

    public bool HasVerticalSync { get; set => field = SDL_GL_SetSwapInterval(value ? 1 : 0) && value; }

    private bool IsLost => context.IsAbandoned || (getResetStatus != null && getResetStatus() != 0);

    /// <summary>Comes before the window is made.</summary>
    public static void AskForFormat()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
    }

    /// <summary>Only a context that asked for it is told of a driver's reset, and not every driver can be asked.</summary>
    public static GlSurface? TryCreate(SDL_Window* window) =>
        TryCreate(window, reportsResets: true) ?? TryCreate(window, reportsResets: false);

    public bool TryDraw(SKSizeI size, Action<SKCanvas> draw)
    {
        if (IsLost)
            return false;
        if (surface == null || target?.Size != size)
        {
            DropSurface();
            context.SetResourceCacheLimit(SpareScreens * sizeof(uint) * Math.Max((long)size.Width * size.Height, SmallScreen));
            var framebuffer = new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat());
            target = new GRBackendRenderTarget(size.Width, size.Height, 0, StencilBits, framebuffer);
            surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }

        if (surface == null)
            return false;
        draw(surface.Canvas);
        context.Flush();
        context.PurgeUnusedResources(UnusedMilliseconds);
        SDL_GL_SwapWindow(window);
        return true;
    }

    public void Dispose()
    {
        DropSurface();
        context.AbandonContext(releaseResources: !IsLost);
        Renderer.Use(null);
        context.Dispose();
        SDL_GL_DestroyContext(gl);
    }

    private static GlSurface? TryCreate(SDL_Window* window, bool reportsResets)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, reportsResets ? 1 : 0);
        var gl = SDL_GL_CreateContext(window);
        if (gl == null)
            return null;

        // Some drivers hand out an address for any name, and Skia would then call EGL functions that do not exist.
        using var functions = GRGlInterface.Create(
            name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (functions != null && GRContext.CreateGl(functions) is { } context)
            return new GlSurface(window, gl, context, reportsResets);
        SDL_GL_DestroyContext(gl);
        return null;
    }

    private void DropSurface()
    {
        surface?.Dispose();
        target?.Dispose();
    }
}
