using System.Text.Json.Nodes;
using Roriv.Server.Accounts;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Accounts;

public sealed class PhoneLinkTests : IDisposable
{
    private const string Number = "+98-9121234567";
    private const int Success = 0, Switchable = 1, Failed = 2, WrongCode = 4, Expired = 5, CodeSent = 6;

    private readonly TempFolder folder = new();
    private readonly TestServer server;

    public PhoneLinkTests() => server = new TestServer(folder.Path);

    private string Code => server.Core.Outbox.Latest!.Code;

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Number_is_linked_and_then_recovers_the_account_on_another_device()
    {
        var owner = server.NewPlayer();
        Assert.Equal([CodeSent, CodeSent], [Try(owner, ""), Try(owner, "")]);
        Assert.Contains(Code, Assert.Single(File.ReadAllLines(folder.File(Outbox.FileName))));
        string persian = string.Concat(Code.Select(digit => (char)(digit - '0' + '۰')));
        Assert.Equal([Success, Success], [Try(owner, persian), Try(owner, persian)]);

        var device = server.NewPlayer();
        Assert.Equal(Expired, Try(device, Code));
        Try(device, "");
        var found = Ask(device, Code);

        Assert.Equal(Switchable, (int)found["Status"]!);
        Assert.Equal(found.ToJsonString(), Ask(device, Code).ToJsonString());
        var recovered = new Credentials((string)found["Player"]!["Id"]!, "", (string)found["Player"]!["AuthCode"]!);
        Assert.All([recovered, owner.Credentials], way => Assert.Equal(Number, (string?)server.Connect(way).Ask("Login")["Tel"]));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(folder.File(Outbox.FileName)));
    }

    [Fact]
    public void Tries_belong_to_the_number_and_run_out()
    {
        var client = server.NewPlayer();
        Try(client, "");

        for (int guess = 0; guess < 5; guess++)
        {
            var guesser = server.NewPlayer();
            Assert.Equal([WrongCode, guess < 4 ? WrongCode : Expired], [Try(guesser, $"x{guess}"), Try(guesser, $"x{guess}")]);
        }

        Assert.Equal([Expired, Failed], [Try(client, Code), Try(client, "")]);
    }

    [Fact]
    public void Code_expires()
    {
        var client = server.NewPlayer();
        server.Pass((int)Ask(client, "")["ExpireTime"]!);

        Assert.Equal(Expired, Try(client, Code));
        Assert.Null(client.Stored.Phone);
    }

    private static JsonNode Ask(TestClient client, string code) =>
        client.Ask("SetPhoneNumber", new { PhoneNumber = Number, Code = code });

    private static int Try(TestClient client, string code) => (int)Ask(client, code)["Status"]!;
}
