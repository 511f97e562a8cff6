namespace Roriv.Game.Tests.Completeness;

public sealed class RequestListTests
{
    [Fact]
    public void The_server_handles_exactly_the_requests_that_the_client_can_send()
    {
        using var game = Playtest.Empty();
        var sent = GameSource.Under("Messages/").ArgumentsAfter(@"\bSend\(");

        Assert.Empty(sent.Except(game.Server.Requests));
        Assert.Empty(game.Server.Requests.Except(sent));
    }
}
