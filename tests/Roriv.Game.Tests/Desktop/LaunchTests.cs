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
        var errors = new StringWriter();
        Assert.Equal(2, CommandLine.Run(arguments.Split(' '), _ => 0, errors));
        Assert.Contains(arguments.Split(' ')[0], Assert.Single(errors.ToString().Trim().Split('\n')));
    }

    [Fact]
    public void Each_server_address_has_its_own_preferences()
    {
        using var data = new DataFolder(folder);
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

        var belowAFile = Path.Combine(folder, "in-use.lock", "data");
        Assert.Contains("cannot be written", Assert.Throws<StartFailure>(() => new DataFolder(belowAFile)).Message);
    }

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
