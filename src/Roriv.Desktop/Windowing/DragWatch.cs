using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Roriv.Desktop.Windowing;

/// <summary>
/// On Windows and macOS the poll for events does not return while the window is dragged or resized. The system then asks
/// for frames from inside it, and only an event watch hears that.
/// </summary>
internal sealed unsafe class DragWatch : IDisposable
{
    private const int LiveResize = 1;

    private GCHandle<Action> playFrame;

    public DragWatch(Action playFrame)
    {
        this.playFrame = new(playFrame);
        SDL_AddEventWatch(&Watch, GCHandle<Action>.ToIntPtr(this.playFrame));
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle<Action>.ToIntPtr(playFrame));
        playFrame.Dispose();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint playFrame, SDL_Event* news)
    {
        if (news->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && news->window.data1 == LiveResize && SDL_IsMainThread())
            Log.Guard(GCHandle<Action>.FromIntPtr(playFrame).Target);
        return true;
    }
}
