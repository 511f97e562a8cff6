/*
 * Opens the game's parts in a fixed order, turns the loop and closes them again. Run calls Open
 * through OpenOrExplain, which turns a failure into a StartFailure, and then advances the loop
 * until it reports the end. Open pushes a closer for what it opens onto a shared stack, which
 * Dispose empties from the top. Dispose is therefore needed even when Run throws, because a failed
 * Open leaves its closers there. The practice server starts as a task beside the window, and its
 * port is waited for late.
 */
using System.Runtime.InteropServices;
using System.Text.Json;
using Roriv.Desktop.Launch;
using Roriv.Desktop.Windowing;
using Roriv.Engine.Device;
using Roriv.Engine.Net;
using Roriv.Engine.Sound;
using Roriv.Game;
using Roriv.Game.Services;
using Roriv.Game.Session;
using Roriv.Server;
using Roriv.Server.Hosting;

namespace Roriv.Desktop;

/// <summary>
/// The game in a real window, with all that it needs around it. Whatever was opened is closed in reverse order.
/// </summary>
public sealed class DesktopGame(LaunchOptions options) : IDisposable
{
    private readonly Stack<Action> closers = new();
    private Task<ServerHost>? innerServer;

    /// <summary>
    /// Blocks until the server has started, and throws if that start failed. Null before Open, with
    /// a remote server and in the hero preview.
    /// </summary>
    internal PracticeServer? Server => innerServer?.Result.Server;

    /// <summary>Plays until the player leaves.</summary>
    /// <exception cref="StartFailure">Something that the game cannot do without is missing.</exception>
    public void Run()
    {
        var loop = OpenOrExplain();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        while (loop.Advance())
            Machine.Preferences.Save();
        Runtime.Current.Quit();
        // The turn that ends the loop skips the save in its body, and Quit runs after it, so
        // whatever either changed is saved here.
        Machine.Preferences.Save();
        Log.Info("Quit");

        void End(PosixSignalContext signal)
        {
            // Without this the system's default would end the process at once, with neither the
            // last save nor the closers. Stop merely sets a volatile flag, which suits a handler
            // on another thread.
            signal.Cancel = true;
            loop.Stop();
        }
    }

    public void Dispose()
    {
        while (closers.TryPop(out var close))
            close();
    }

    /// <summary>Starts everything, and leaves it to the caller to turn the loop.</summary>
    internal GameLoop Open()
    {
        // Claimed first, so that a second copy fails before it moves the running copy's log aside.
        // Being lowest on the stack, the claim is also released last.
        var data = Own(new DataFolder(options.DataFolder));
        Own(new LogFile(data.PathOf("roriv.log")));
        var settings = ReadSettings();
        var preferences = data.OpenPreferences(options.Server);

        // Server, pictures and window each take some tenths of a second to start, so they do it side by side.
        innerServer = options.Server == null && !options.HeroPreview
            ? Task.Run(() => InnerServer.Start(data, options, settings.AllowedIds))
            : null;
        // Pushed while the server may still be starting, so a failure further down closes it too.
        // It closes after the window but before the log file.
        closers.Push(() => Close(innerServer));
        Task.Run(() => StringTable.All);
        Task.Run(() => Picture.Load("menu/splash").Prepare());
        Task.Run(() => Picture.Load("menu/logo").Prepare());
        var icon = Task.Run(WindowIcon.Draw);
        var window = Own(new Window(settings.Store.projectName, options.Size));
        WindowIcon.Set(window, icon.Result);

        settings.Store.serverIP = options.Server?.Host ?? "127.0.0.1";
        (settings.Language, settings.Link) = (options.Language, options.Link);

        var time = new WallClock();
        var runtime = Own(new Runtime(time, new Random()));
        Runtime.Provide(settings);
        Runtime.Provide(Workers.OnThreadPool);
        var network = new SystemNetwork(settings.Store.serverIP);
        Runtime.Provide(new Machine(new DesktopDevice(data.Root, window), network, preferences));
        var sound = Own(new SoundDevice(Runtime.Local<Speakers>()));
        Strings.Locale = options.Language ?? Strings.Locale;
        Screen.Size = window.PixelSize;
        Heaps.KeepSmall(sound);

        if (options.HeroPreview)
            GameStart.RunHeroPreview();
        else
            GameStart.Run();
        var loop = new GameLoop(runtime, time, window, sound, new LinkBox(data.Root));
        // Opened last and so closed first, while the runtime and window that its frames use are
        // still there.
        Own(new DragWatch(loop.PlayFrameInsidePoll));

        // The first frame is slow and calls nobody, so it need not wait for the server. Only the developer's panel shows ports.
        if (!settings.Store.developMode)
            loop.Advance();
        NameServerPorts(settings.Store);
        loop.CatchUp();
        WarmUp.StartLater().Forget();
        return loop;
    }

    private void NameServerPorts(StoreConfigs store)
    {
        // A remote server's port wins; otherwise this blocks until the inner server has one, and a
        // hero preview with neither gets 0. GetResult throws the task's own exception, not an
        // AggregateException, so a StartFailure reaches OpenOrExplain unwrapped.
        store.serverPort = options.Server?.Port ?? innerServer?.GetAwaiter().GetResult().Port ?? 0;
        if (innerServer != null)
            (store.serverTestIP, store.serverTestPort) = (store.serverIP, store.serverPort);
    }

    private GameLoop OpenOrExplain()
    {
        try
        {
            return Open();
        }
        catch (Exception failure)
        {
            // Logged before the throw, because Dispose will close the log file.
            Log.Error(failure);
            throw failure as StartFailure ?? new($"{failure.GetBaseException().Message} See roriv.log.", failure);
        }
    }

    private static BuildSettings ReadSettings()
    {
        try
        {
            return BuildSettings.Read();
        }
        catch (Exception failure) when (failure is JsonException or IOException or TypeInitializationException)
        {
            throw new StartFailure($"The build's settings cannot be read: {failure.GetBaseException().Message}", failure);
        }
    }

    private static void Close(Task<ServerHost>? server)
    {
        if (server == null)
            return;
        // WaitAny does not throw when the task has failed, as Wait would, so a server that never
        // started cannot keep the remaining closers from running.
        Task.WaitAny(server);
        if (server.IsCompletedSuccessfully)
            server.Result.DisposeAsync().AsTask().Wait();
    }

    private T Own<T>(T opened) where T : IDisposable
    {
        closers.Push(opened.Dispose);
        return opened;
    }
}
