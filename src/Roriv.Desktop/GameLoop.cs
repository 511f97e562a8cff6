using System.Diagnostics;
using Roriv.Desktop.Launch;
using Roriv.Desktop.Windowing;
using Roriv.Game.Lobby;
using Roriv.Game.Services.Notifications;
using SDL;
using static SDL.SDL3;

namespace Roriv.Desktop;

/// <summary>Takes the window's events, steps the game and draws it. While minimised it only waits.</summary>
internal sealed unsafe class GameLoop
{
    private const int BackgroundWaitMilliseconds = 500;

    /// <summary>
    /// Some drivers promise vertical sync and never wait. No frame is shorter than this share of the display's.
    /// </summary>
    private const double ShortestSyncedFrame = 0.75;

    /// <summary>No frame takes this long: the machine was asleep.</summary>
    private static readonly TimeSpan Sleep = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan LookAroundInterval = TimeSpan.FromSeconds(0.4);

    private readonly Runtime runtime;
    private readonly WallClock time;
    private readonly Window window;
    private readonly SoundDevice sound;
    private readonly LinkBox links;
    private readonly InputEvents input;
    private DateTimeOffset lastAwake;
    private long lastFrame = Stopwatch.GetTimestamp();
    private long lastLookAround;
    private bool isPolling;
    private bool isMinimised;
    private volatile bool isStopped;

    public GameLoop(Runtime runtime, WallClock time, Window window, SoundDevice sound, LinkBox links)
    {
        (this.runtime, this.time, this.window, this.sound, this.links) = (runtime, time, window, sound, links);
        input = new InputEvents(window);
        lastAwake = time.GetUtcNow();
        runtime.QuitRequested += Stop;
    }

    public Window Window => window;

    /// <summary>How much of the last frame went into drawing and showing it.</summary>
    public TimeSpan DrawingTime { get; private set; }

    /// <summary>Switched off, frames follow each other as fast as they can.</summary>
    public bool KeepsPace { get; set => window.HasVerticalSync = field = value; } = true;

    /// <summary>Safe from any thread.</summary>
    public void Stop() => isStopped = true;

    /// <summary>
    /// Gives the game the time since its last frame, however long. A step takes only so much, and start-up's waits would stand
    /// still while the first frame is drawn.
    /// </summary>
    public void CatchUp()
    {
        var now = Stopwatch.GetTimestamp();
        for (var late = Stopwatch.GetElapsedTime(lastFrame, now).TotalSeconds; late > 0; late -= Runtime.LongestFrame)
            runtime.Step((float)late);
        lastFrame = now;
    }

    /// <summary>One turn of the loop; false once the game is to end.</summary>
    public bool Advance()
    {
        if (isMinimised)
            SDL_WaitEventTimeout(null, BackgroundWaitMilliseconds);
        SDL_Event news;
        isPolling = true;
        while (SDL_PollEvent(&news))
            Handle(news);
        isPolling = false;
        LookAround();

        // Nobody tells a program that the machine is about to sleep, so the game learns of its departure afterwards.
        if (time.GetUtcNow() - lastAwake > Sleep)
            time.AsOf(lastAwake, () => runtime.SetBackground(true));
        lastAwake = time.GetUtcNow();
        if (runtime.InBackground != isMinimised)
            Log.Info(isMinimised ? "Background" : "Foreground");
        runtime.SetBackground(isMinimised);
        sound.IsPaused = isMinimised;

        if (isMinimised)
            NotificationCenter.Current.ShowDue();
        else
            PlayFrame(mayRest: KeepsPace);
        return !isStopped;
    }

    /// <summary>For the <see cref="DragWatch"/>. The system sets the pace.</summary>
    public void PlayFrameInsidePoll()
    {
        if (!isPolling || isMinimised)
            return;
        isPolling = false;
        lastAwake = time.GetUtcNow();
        PlayFrame(mayRest: false);
        isPolling = true;
    }

    /// <summary>For what no event tells of.</summary>
    private void LookAround()
    {
        if (Stopwatch.GetElapsedTime(lastLookAround) < LookAroundInterval)
            return;
        lastLookAround = Stopwatch.GetTimestamp();
        if (links.Take() is not { } link)
            return;
        window.ComeToFront();
        runtime.Post(() => DeepLinkManager.Receive(link));
    }

    private void PlayFrame(bool mayRest)
    {
        var start = Stopwatch.GetTimestamp();
        Screen.Size = window.PixelSize;
        runtime.Step((float)Stopwatch.GetElapsedTime(lastFrame, start).TotalSeconds);
        lastFrame = start;
        input.FollowFocusedField();
        var stepped = Stopwatch.GetTimestamp();
        window.Draw(Renderer.Draw);
        DrawingTime = Stopwatch.GetElapsedTime(stepped);
        if (mayRest)
            RestSince(start);
    }

    private void RestSince(long start)
    {
        var shortest = window.RefreshInterval * (window.HasVerticalSync ? ShortestSyncedFrame : 1);
        if (shortest - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } rest)
            SDL_DelayNS((ulong)rest.TotalNanoseconds);
    }

    private void Handle(in SDL_Event news)
    {
        switch (news.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Stop();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                isMinimised = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                isMinimised = false;
                window.EndAttention();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when news.key.scancode == SDL_Scancode.SDL_SCANCODE_F11:
                if (!news.key.repeat)
                    window.ToggleFullScreen();
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                sound.Connect();
                break;
            default:
                input.Handle(news);
                break;
        }
    }
}
