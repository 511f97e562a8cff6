using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Hosting;

public sealed class ConnectionTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("42")]
    [InlineData("42[]")]
    [InlineData("42{}")]
    [InlineData("42[7]")]
    [InlineData("""42["NoSuchRequest"]""")]
    [InlineData("""42["\ud800"]""")]
    [InlineData("""42["Rename"]""")]
    [InlineData("""42["Rename",{"Name":"\ud800abc"}]""")]
    [InlineData("""42["Rename",{"\ud800Name":1}]""")]
    [InlineData("""42["Rename",{"Name":"Dara","Deep":[[[[[[[[[[]]]]]]]]]]}]""")]
    [InlineData("""42["UpgradeHero",{"HeroId":1,"Level":"2","UseGem":false}]""")]
    [InlineData("""42["UpgradeHero",{"HeroId":1,"Level":1e40,"UseGem":false}]""")]
    [InlineData("""42["ClaimTrophyRoadReward",{"Milestone":10}]""")]
    [InlineData("""42["Signup",{"Name":"Twice"}]""")]
    public void Bad_input_is_dropped_and_changes_nothing(string frame)
    {
        var client = server.NewPlayer(player => (player.Trophies, player.Heroes[1].Cards) = (50, 50));
        string before = client.Snapshot();
        client.Frames.Clear();

        client.Connection.Receive(frame);

        Assert.Empty(client.Frames);
        Assert.Equal(before, client.Snapshot());
        client.Ask("GetPlayerData");
    }

    [Fact]
    public void Only_the_connection_that_ignores_pings_is_ended()
    {
        var (alive, silent) = (server.Connect(), server.Connect());
        silent.AnswersPings = false;
        server.Pass(25);
        server.Core.Tick();
        Assert.Equal("2", silent.Frames[^1]);

        server.Pass(20);
        server.Core.Tick();

        Assert.Equal([true, false], [alive.Connection.IsOpen, silent.Connection.IsOpen]);
    }

    [Theory]
    [InlineData("/pictures/news.svg?v=2", 200)]
    [InlineData("/heroes.json", 404)]
    [InlineData("/pictures/../heroes.json", 404)]
    [InlineData("/pictures/%2e%2e%2fheroes.json", 404)]
    [InlineData("/pictures", 404)]
    public void Only_public_files_are_served(string path, int status) => Assert.Equal(status, server.Core.Get(path)!.Status);
}
