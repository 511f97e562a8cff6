using System.Text;
using Roriv.Server.Accounts;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Accounts;

public sealed class SignInTests : IDisposable
{
    private static readonly object Guest = new { GMail = "", GId = "", Name = "Guest" };
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Repeated_sign_up_makes_one_account()
    {
        var client = server.Connect();

        Assert.Equal(client.Ask("Signup", Guest).ToJsonString(), client.Ask("Signup", Guest).ToJsonString());
        Assert.Single(server.Core.PlayerIds);
    }

    [Fact]
    public void Account_outlives_the_process_and_its_code_is_kept_nowhere()
    {
        using var folder = new TempFolder();
        using var first = new TestServer(folder.Path);
        var made = first.Connect().Ask("Signup", Guest);
        var credentials = new Credentials((string)made["Id"]!, "", (string)made["AuthCode"]!);
        first.Connect(credentials).Ask("Rename", new { Name = "شیرین" });

        // The first server is never shut down, as if it had been killed.
        using var second = new TestServer(folder.Path);

        Assert.Equal("شیرین", (string?)second.Connect(credentials).Ask("Login")["Name"]);
        Assert.DoesNotContain(first.Log, line => line.Contains(credentials.Code));
        foreach (string path in Directory.GetFiles(folder.Path, "*.db*").Where(path => !path.EndsWith("shm")))
        {
            var shared = new FileStreamOptions { Share = FileShare.ReadWrite };
            using var file = new StreamReader(path, Encoding.Latin1, false, shared);
            Assert.DoesNotContain(credentials.Code, file.ReadToEnd(), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void Only_login_with_wrong_credentials_is_reset()
    {
        var real = server.Core.AddPlayer();
        var other = server.Core.AddPlayer();

        Credentials[] wrongs = [real with { Code = other.Code }, real with { Code = "" }, real with { PlayerId = "'; --" }];
        foreach (var wrong in wrongs)
        {
            var client = server.Connect(wrong);
            Assert.Null(client.Send("GetPlayerData"));
            client.Ask("GetHeroes");
            Assert.Equal("ResetComplete", (string?)client.Send("Login")![0]);
        }

        Assert.Null(server.Connect().Send("Login"));
    }

    [Theory]
    [InlineData("ab")]
    [InlineData("fifteen letters")]
    [InlineData("<#f00>Red")]
    [InlineData("two\nlines")]
    [InlineData("smile😀")]
    [InlineData("turned\u202E")]
    public void Bad_name_gets_no_answer(string name) => Assert.Null(server.NewPlayer().Send("Rename", new { Name = name }));

    [Fact]
    public void Rename_waits_and_charges_once()
    {
        var client = server.NewPlayer(player => player.Gems = 100);
        Assert.Equal(30, (int)client.Ask("Rename", new { Name = "Dara" })["NextRenameCost"]!);
        Assert.Null(client.Send("Rename", new { Name = "Kian" }));

        server.Pass(TimeSpan.FromDays(1));

        for (int i = 0; i < 3; i++)
            Assert.Equal(70, (int)client.Ask("Rename", new { Name = " Kian " })["Gem"]!);
    }

    [Fact]
    public void Ban_answers_everything_until_it_ends()
    {
        var client = server.NewPlayer();
        server.Core.Ban(client.Stored.Id, SignInErrorReason.Cheat, TimeSpan.FromMinutes(2));
        Assert.Equal("""42["GetBanReasonComplete",{"Reason":"Cheat","Time":"0-00:02:00"}]""", client.Frames[^1]);

        server.Pass(119.5);
        Assert.Equal("0-00:00:01", (string?)client.Send("Login")![1]!["Time"]);
        Assert.Equal("GetBanReasonComplete", (string?)client.Send("GetPlayerData")![0]);

        server.Pass(0.5);
        client.Ask("Login");
    }

    [Fact]
    public void Veteran_owns_every_hero_and_feature()
    {
        using var veterans = new TestServer(startAs: StartAs.Veteran);
        var client = veterans.NewPlayer();

        Assert.Equal(client.Ask("GetHeroes")["data"]!.AsObject().Count, client.Stored.Heroes.Count);
        Assert.All(client.Ask("GetPlayerData")["UnlockedEvents"]!.AsObject(), feature => Assert.True((bool)feature.Value!));
    }

    [Theory]
    [InlineData("-۱۲٫۵", "-12.5")]
    [InlineData("1,5E-05", "0.000015")]
    [InlineData("NaN", null)]
    [InlineData("1.2.3", null)]
    public void Control_layout_is_stored_only_in_a_form_that_login_can_read(string x, string? stored)
    {
        var client = server.NewPlayer();
        var fire = new { Position = new { X = x, Y = "3" }, Scale = "1", Type = 2, Side = 1 };

        client.Send("SaveJoystickConfig", new { AutoFire = true, Buttons = new { Fire = fire } });

        Assert.Equal(stored, (string?)client.Ask("Login")["JoystickConfig"]?["Buttons"]!["Fire"]!["Position"]!["X"]);
    }
}
