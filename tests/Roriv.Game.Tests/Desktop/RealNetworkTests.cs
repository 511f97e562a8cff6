/*
 * Runs the client's own network code against a server and UDP peers on this machine, in real time
 * and with real threads. Each test has its own SystemNetwork and a host started in
 * InitializeAsync, whose port goes into the addresses. Nothing here can step time forward, so each
 * result is awaited through Until.
 */
using System.Net;
using System.Net.Sockets;
using Roriv.Engine.Assets;
using Roriv.Engine.Device;
using Roriv.Engine.Net;
using Roriv.Server;
using Roriv.Server.Hosting;

namespace Roriv.Game.Tests.Desktop;

/// <summary>The client's real sockets, over loopback.</summary>
public sealed class RealNetworkTests : IAsyncLifetime
{
    private readonly SystemNetwork network = new("127.0.0.1");
    private ServerHost host = null!;

    public async ValueTask InitializeAsync() =>
        host = await ServerHost.StartAsync(new ServerOptions { ContentFolder = Content.PathOf("server") });

    public ValueTask DisposeAsync() => host.DisposeAsync();

    [Fact]
    public void An_event_sent_before_the_connection_stands_is_answered_on_the_main_thread()
    {
        using var runtime = new Runtime(TimeProvider.System, new Random(1));
        // The event socket has no network passed to it, so the Machine must be provided before the
        // socket is made.
        Runtime.Provide(new Machine(new MemoryDevice(""), network, new PreferenceStore()));
        using var socket = new EventSocket(new Uri($"ws://127.0.0.1:{host.Port}/socket.io/?EIO=4&transport=websocket"));
        int? answeredOn = null;
        socket.On("Pong", _ => answeredOn = Environment.CurrentManagedThreadId);
        socket.Emit("SendPing", """{"i":0}""");

        // SpinUntil calls Poll on this very thread, so an answer handled on a network thread would
        // show another thread id.
        Until(() => answeredOn != null, socket.Poll);
        Assert.Equal(Environment.CurrentManagedThreadId, answeredOn);
        host.Server.Stop();
        Until(() => !socket.IsConnected, socket.Poll);
    }

    /// <summary>
    /// A body longer than maxBytes ends like a missing page, with ProtocolError. Only the
    /// successful transfer may leave a body that parses as a catalogue.
    /// </summary>
    [Theory]
    [InlineData("/remote/catalog.json", 1_000_000, HttpResult.Success)]
    [InlineData("/remote/catalog.json", 3, HttpResult.ProtocolError)]
    [InlineData("/remote/missing", 1_000_000, HttpResult.ProtocolError)]
    public void A_get_ends_with_its_result(string path, long maxBytes, HttpResult expected)
    {
        var transfer = network.Get(new Uri($"http://127.0.0.1:{host.Port}{path}"), maxBytes);
        Until(() => transfer.IsDone);
        Assert.Equal(expected, transfer.Result);
        Assert.Equal(expected == HttpResult.Success, RemoteCatalog.Parse(transfer.Body) != null);
    }

    [Fact]
    public void Datagrams_go_both_ways_but_come_from_the_peer_only()
    {
        // Port 0 lets the system pick a free port. The timeout turns a lost datagram into a
        // failure instead of an endless wait.
        using var peer = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0)) { Client = { ReceiveTimeout = 120_000 } };
        using var socket = network.OpenDatagrams("localhost", ((IPEndPoint)peer.Client.LocalEndPoint!).Port);
        Until(() => socket.IsConnected);
        socket.Send([1, 2]);
        IPEndPoint? sender = null;
        // Receive also fills in the client's address, which both senders below need.
        Assert.Equal([1, 2], peer.Receive(ref sender));

        using var stranger = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        // The stranger sends first, so if its datagram were let through, [9] would be counted or
        // read before [3].
        stranger.Send([9], sender);
        peer.Send([3], sender);
        Until(() => socket.Available == 1);
        Assert.True(socket.TryReceive(out var datagram));
        Assert.Equal([3], datagram);
    }

    /// <summary>
    /// Polls before each look at the condition and fails after two minutes, a limit meant for slow
    /// machines and not for measuring speed.
    /// </summary>
    private static void Until(Func<bool> condition, Action? poll = null) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            poll?.Invoke();
            return condition();
        },
        TimeSpan.FromMinutes(2)));
}
