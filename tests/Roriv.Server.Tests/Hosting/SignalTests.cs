/*
 * Checks how signals reach players: at once over the connection, and again through the CheckSignal
 * poll if nobody acknowledged them. The tests move a simulated clock with Pass and compare what
 * TakeSignals received with the ids that Poll lists.
 */
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Hosting;

public sealed class SignalTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_signal_reaches_its_player_once()
    {
        var (arash, sara) = (server.NewPlayer(), server.NewPlayer());

        server.Core.Signal(sara.Id, SignalType.NewFriendRequest, arash.Id);

        var (type, data) = Assert.Single(sara.TakeSignals());
        Assert.Equal((SignalType.NewFriendRequest, arash.Id), (type, (string?)data));
        // An unacknowledged signal would be listed from the fifth second on, so an empty poll at
        // six shows that taking it settled it.
        server.Pass(6);
        Assert.Empty(Poll(sara));
        Assert.Empty(Poll(arash));
        Assert.Empty(arash.TakeSignals());
    }

    [Fact]
    public void The_poll_lists_what_went_unacknowledged_until_it_lapses()
    {
        var (arash, sara) = (server.NewPlayer(), server.NewPlayer());
        server.Core.Signal(sara.Id, SignalType.ClanChanged);
        server.Core.Signal(sara.Id, SignalType.TeamUpInvite, mayBeLate: false);

        server.Pass(4);
        Assert.Empty(Poll(sara));
        server.Pass(1);
        // The invitation may not be late, so the poll leaves it out and one id remains.
        string id = Assert.Single(Poll(sara));
        Assert.Empty(Poll(sara));

        // An acknowledgement from another player must not count. The signal is listed at 5 and 30
        // seconds and has lapsed at 35.
        arash.Send("AckSignal", new { Id = id });
        server.Pass(25);
        Assert.Equal([id], Poll(sara));
        server.Pass(5);
        Assert.Empty(Poll(sara));
    }

    [Fact]
    public void An_absent_player_is_owed_nothing_and_ids_differ_after_a_restart()
    {
        var sara = server.NewPlayer();
        string before = MissOne(sara);

        server.Core.Stop();
        server.Core.Start();
        server.Core.Signal(sara.Id, SignalType.TeamUpChange);
        sara.Reconnect();
        // The reconnect itself brings one TeamUpChange. A second would mean that the one sent in
        // her absence had been kept.
        Assert.Single(sara.TakeSignals(), signal => signal.Type == SignalType.TeamUpChange);

        Assert.NotEqual(before, MissOne(sara));
    }

    private static List<string> Poll(TestClient client) =>
        [.. client.Send("CheckSignal")![1]!["Signals"]!.AsArray().Select(signal => (string)signal!["Id"]!)];

    /// <summary>
    /// Leaves the signal untaken for the five seconds after which the poll lists it, and returns
    /// its id.
    /// </summary>
    private string MissOne(TestClient client)
    {
        server.Core.Signal(client.Id, SignalType.ClanChanged);
        server.Pass(5);
        return Assert.Single(Poll(client));
    }
}
