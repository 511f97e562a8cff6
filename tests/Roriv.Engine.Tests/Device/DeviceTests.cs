using Roriv.Engine.Device;
using Roriv.Engine.Net;

namespace Roriv.Engine.Tests.Device;

public sealed class DeviceTests : EngineTest
{
    [Fact]
    public void Preferences_come_back_from_a_file_that_only_its_user_can_read() => WithFile(path =>
    {
        var store = new PreferenceStore(path);
        store.SetString("name", "آرش");
        store.SetInt("level", 7);
        store.SetInt("gone", 1);
        store.DeleteKey("gone");
        store.Save();

        var again = new PreferenceStore(path);
        Assert.Equal(("آرش", 7, false), (again.GetString("name"), again.GetInt("level"), again.HasKey("gone")));
        Assert.Equal((-1, "none"), (again.GetInt("name", -1), again.GetString("level", "none")));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    });

    [Fact]
    public void Preferences_that_could_not_be_written_are_reported_once_and_written_later() => WithFile(path =>
    {
        var store = new PreferenceStore(path);
        store.SetString("code", "secret");
        Directory.CreateDirectory(path);
        store.Save();
        store.Save();
        Assert.Single(TakeErrors());

        Directory.Delete(path);
        store.Save();
        Assert.Equal("secret", new PreferenceStore(path).GetString("code"));
    });

    [Fact]
    public void An_entry_that_is_no_text_costs_only_itself() => WithFile(path =>
    {
        File.WriteAllText(path, """{"\ud800": 1, "name": "\udc00", "code": "secret"}""");
        var store = new PreferenceStore(path);
        store.SetInt("level", 1);
        store.Save();
        Assert.Equal(["code", "level"], new PreferenceStore(path).Keys);
    });

    [Fact]
    public void A_servers_name_cannot_lead_out_of_the_folder() => WithFile(path =>
    {
        var store = new PreferenceStore(path).ForServer("/../../up", 80);
        store.SetInt("level", 1);
        store.Save();
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!, "preferences-*up-80.json"));
    });

    [Theory]
    [InlineData("")]
    [InlineData("""{"id": "half""")]
    [InlineData("[1]")]
    [InlineData("""{"id": 1, "id": 2}""")]
    public void A_damaged_preference_file_is_set_aside(string damaged) => WithFile(path =>
    {
        File.WriteAllText(path, damaged);
        Assert.Empty(new PreferenceStore(path).Keys);
        Assert.Equal(damaged, File.ReadAllText(path + ".damaged1"));
    });

    [Fact]
    public void Only_web_and_mail_addresses_reach_the_opener()
    {
        var device = new MemoryDevice("");
        Runtime.Provide(new Machine(device, new MemoryNetwork(), new PreferenceStore()));
        string[] harmless = ["https://roriv.example/a?b=c", "http://roriv.example", "mailto:help@roriv.example?subject=a%20b"];
        string[] others = ["file:///bin/sh", "/bin/sh", @"C:\a.exe", @"\\host\share", "javascript:go()", "market://x", ""];

        Assert.Equal(harmless, harmless.Concat(others).Where(Machine.OpenUrl));
        Assert.Equal(harmless, device.OpenedUrls);
    }

    private static void WithFile(Action<string> test)
    {
        var folder = Directory.CreateTempSubdirectory("roriv-");
        try
        {
            test(Path.Combine(folder.FullName, "preferences.json"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
