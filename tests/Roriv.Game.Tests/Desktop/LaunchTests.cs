/*
 * Checks the desktop start against a real temporary folder: the command line, the data folder with
 * its preferences, the links passed to a running copy, and the log. xUnit makes a new instance for
 * each test case, so each gets a folder of its own, which Dispose deletes. An open DataFolder
 * holds the folder, and several tests depend on when it is opened and disposed. Read gives the
 * options that a command line would start the game with.
 */
using Roriv.Desktop.Launch;
using Roriv.Server;

namespace Roriv.Game.Tests.Desktop;

public sealed class LaunchTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("roriv-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("--language de")]
    [InlineData("--size 100x100")]
    [InlineData("--size 1280")]
    [InlineData("--server localhost")]
    [InlineData("--server ../up:80")]
    [InlineData("--server localhost:70000")]
    [InlineData("--start-as veteran --server localhost:80")]
    [InlineData("--link nowhere")]
    [InlineData("--data")]
    [InlineData("--unknown")]
    public void A_bad_option_gets_one_line_and_no_game(string arguments)
    {
        // The start callback would return 0, so a result of 2 also shows that it was not called.
        // The single line must name the first option given, even where two options only clash with
        // each other.
        var errors = new StringWriter();
        Assert.Equal(2, CommandLine.Run(arguments.Split(' '), _ => 0, errors));
        Assert.Contains(arguments.Split(' ')[0], Assert.Single(errors.ToString().Trim().Split('\n')));
    }

    [Fact]
    public void Each_server_address_has_its_own_preferences()
    {
        using var data = new DataFolder(folder);
        // Upper and lower case of the host make no difference, but another port does, and so does
        // giving no server.
        var store = data.OpenPreferences(Read("--server", "Localhost:7350").Server);
        store.SetInt("id", 1);
        store.Save();

        Assert.True(data.OpenPreferences(Read("--server", "localhost:7350").Server).HasKey("id"));
        Assert.False(data.OpenPreferences(Read("--server", "localhost:7351").Server).HasKey("id"));
        Assert.False(data.OpenPreferences(Read().Server).HasKey("id"));
    }

    [Fact]
    public void A_data_folder_must_be_writable_and_serves_one_copy_at_a_time()
    {
        using (new DataFolder(folder))
            Assert.Contains("already running", Assert.Throws<StartFailure>(() => new DataFolder(folder)).Message);
        new DataFolder(folder).Dispose();

        // in-use.lock is a file that outlasts the DataFolder, so no folder can be created beneath
        // it on any system, whatever the user's rights.
        var belowAFile = Path.Combine(folder, "in-use.lock", "data");
        Assert.Contains("cannot be written", Assert.Throws<StartFailure>(() => new DataFolder(belowAFile)).Message);
    }

    /// <summary>As a virus scanner may hold it.</summary>
    [Fact]
    public async Task The_note_of_the_last_port_may_be_in_use()
    {
        using var data = new DataFolder(folder);
        Directory.CreateDirectory(data.PathOf("server"));
        // FileShare.None keeps the server from reading or writing the note while it starts. It
        // must start and stop all the same.
        await using (File.Open(data.PathOf("server/last-port.txt"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
            await (await InnerServer.Start(data, Read(), [])).DisposeAsync();
    }

    [Fact]
    public void A_link_is_left_only_for_a_running_copy_and_taken_once()
    {
        var box = new LinkBox(folder);
        // Without a running copy nobody would take the link, so it is refused, even where the
        // folder does not exist yet.
        Assert.False(box.TryLeave("first"));
        Assert.False(new LinkBox(Path.Combine(folder, "new")).TryLeave("first"));

        using var running = new DataFolder(folder);
        Assert.True(box.TryLeave("second"));
        // The refused "first" must not turn up here, and taking the link empties the box.
        Assert.Equal(("second", null), (box.Take(), box.Take()));
    }

    [Fact]
    public void A_log_survives_an_old_one_that_cannot_be_moved_a_broken_text_and_a_full_disk()
    {
        var path = Path.Combine(folder, "roriv.log");
        File.WriteAllText(path, "old");
        // A folder under the name of the previous log keeps the old log from being moved there.
        // The text below holds half a surrogate pair, which has no valid UTF-8 form.
        Directory.CreateDirectory(Path.Combine(folder, "roriv.previous.log"));
        using (new LogFile(path))
            Log.Info("half \ud800 a pair");
        Assert.Contains("a pair", File.ReadAllText(path));

        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a device that is always full.");
        File.Delete(path);
        // Each write to /dev/full fails for lack of space. The test passes if neither logging nor
        // closing the log throws.
        File.CreateSymbolicLink(path, "/dev/full");
        using (new LogFile(path))
            Log.Info("lost");
    }

    /// <summary>
    /// Catches the options in the start callback instead of starting a game. The callback is not
    /// reached for bad arguments, so pass only valid ones.
    /// </summary>
    private static LaunchOptions Read(params string[] arguments)
    {
        LaunchOptions? options = null;
        CommandLine.Run(arguments, given =>
        {
            options = given;
            return 0;
        });
        return options!;
    }
}
