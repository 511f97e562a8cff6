using System.Diagnostics.CodeAnalysis;
using Roriv.Engine.Assets;
using Roriv.Engine.Device;
using Roriv.Engine.Sound;
using Roriv.Game;
using Roriv.Game.Framework.Pages;
using Roriv.Game.Services;
using Roriv.Game.Services.Analytics;
using Roriv.Game.Session;
using Roriv.Server;

namespace Roriv.Playtesting;

/// <summary>
/// The real client and the real practice server in one process, without a window, on a clock that moves only inside
/// this class's calls. Whatever the game would swallow fails the test. One runs on a thread at a time, unless they share a
/// <see cref="Hall"/>.
/// </summary>
public sealed partial class Playtest : IDisposable
{
    private const string EmptyScene = "Test";

    private readonly Setup setup;
    private readonly int seed;
    private readonly Action enter;
    private readonly string folder = Path.Combine(Path.GetTempPath(), $"roriv-playtest-{Guid.NewGuid():N}");
    private Runtime client;
    private int starts;

    private Playtest(Hall hall, Action enter)
    {
        (Hall, setup, this.enter) = (hall, hall.Setup, enter);
        (Wires, seed) = hall.Admit(this);
        Device = NewDevice();
        StartClient();
        Frames(2);
    }

    /// <summary>Where others can play too.</summary>
    public Hall Hall { get; }

    /// <summary>The network between the two, to watch and to spoil.</summary>
    public Wires Wires { get; }

    /// <summary>Made at its first use.</summary>
    public PracticeServer Server => Hall.Server;

    /// <summary>The clipboard, the data folder, and the addresses that were opened.</summary>
    public MemoryDevice Device { get; private set; }

    public PreferenceStore Preferences { get; private set; } = new();

    /// <summary>Whether the game has asked to end.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Of the account that entered a Hall.</summary>
    public string? Name { get; private init; }

    internal Runtime Client => client;

    /// <summary>The game from its very start, on a new device.</summary>
    public static Playtest Launch(Setup? setup = null) => new(new Hall(setup), GameStart.Run);

    /// <summary>
    /// A scene with nothing but a page manager, for a single widget or page: see <see cref="Show"/> and <see cref="Open"/>.
    /// </summary>
    public static Playtest Empty(Setup? setup = null) => new(new Hall(setup), () =>
    {
        GameStart.DefineContent();
        Data.Instance.addressableState = true;
        Stage.Define(EmptyScene, () => [new PageManager().Holding(new PhysicalBack())]);
        Stage.Load(EmptyScene);
    });

    /// <summary>Puts a widget on the page canvas, lets it wake and settle, and returns it.</summary>
    public T Show<T>(T element) where T : IElement
    {
        PageManager.Instance.Node.Add(element);
        Frames(2);
        return element;
    }

    /// <summary>Opens a page as the game would, and waits until it is on screen.</summary>
    public Playtest Open(string pageName, object? data = null, bool saveLast = true) =>
        InFrame(() => PageManager.Instance.ShowPageByName(pageName, saveLast, data)).WaitForPage(pageName);

    /// <summary>Ends the client and starts it again on the same data. A crash runs no quit hooks.</summary>
    public Playtest Restart(bool crash = false)
    {
        if (!crash)
            client.Quit();
        client.Dispose();
        Wires.HangUp();
        StartClient();
        return Frames(2);
    }

    /// <summary>The same with what the device had saved earlier, as <see cref="CopyPreferences"/> gives it.</summary>
    public Playtest RestartWith(PreferenceStore saved)
    {
        client.Quit();
        Preferences = saved;
        return Restart();
    }

    public PreferenceStore CopyPreferences()
    {
        var copy = new PreferenceStore();
        foreach (var key in Preferences.Keys)
        {
            if (Preferences.GetInt(key, int.MinValue) is not int.MinValue and var number)
                copy.SetInt(key, number);
            else
                copy.SetString(key, Preferences.GetString(key));
        }

        return copy;
    }

    /// <summary>Ends the client and starts it with nothing saved, against the same server.</summary>
    public Playtest RestartOnNewDevice()
    {
        client.Quit();
        (Device, Preferences) = (NewDevice(), new());
        return Restart();
    }

    /// <summary>Reads something off this game without taking the turn.</summary>
    public T Look<T>(Func<T> read) => Hall.Look(this, read);

    public void Dispose()
    {
        if (!Hall.Holds(this))
            return;
        Hall.As(this).client.Quit();
        Hall.Dismiss(this);
        FailOnErrors();
    }

    internal void EndClient()
    {
        client.Dispose();
        Wires.HangUp();
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    private MemoryDevice NewDevice() => new(Path.Combine(folder, $"device{starts}"));

    [MemberNotNull(nameof(client))]
    private void StartClient()
    {
        client = new Runtime(Hall.Time, new Random(seed + ++starts));
        HasQuit = false;
        client.QuitRequested += () => HasQuit = true;
        Runtime.Provide(new Machine(Device, Wires.Network, Preferences));
        Runtime.Provide<IAnalyticsOutlet>(new AnalyticsRecorder(AnalyticsCalls));
        Runtime.Local<Speakers>().Started += voice => Sounds.Add(voice.Clip.Name.Split('.')[0]);

        var settings = Runtime.Provide(BuildSettings.Read());
        settings.Language = setup.Language;
        settings.Analytics.Add(new() { type = AnalyticType.GameAnalytics });
        setup.Settings?.Invoke(settings);
        Strings.Locale = settings.Language ?? Strings.Locale;
        Screen.Size = setup.ScreenSize;
        setup.Starting?.Invoke(this);
        Log.Guard(enter);
    }
}
