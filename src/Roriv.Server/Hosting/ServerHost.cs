using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Roriv.Server.Hosting;

/// <summary>The thin shell that gives a <see cref="PracticeServer"/> real sockets and the real clock.</summary>
public sealed class ServerHost : IAsyncDisposable
{
    private static readonly TimeSpan TickInterval = TimeSpan.FromMilliseconds(5);

    private readonly CancellationTokenSource stopping = new();

    /// <summary>Clients' requests come in one after the other, so that none of them holds a thread while it waits.</summary>
    private readonly SemaphoreSlim turns = new(1);

    private readonly UdpPort battlePort;
    private readonly WebApplication web;
    private Task loops = Task.CompletedTask;

    private ServerHost(PracticeServer server, UdpPort battlePort, WebApplication web)
    {
        (Server, this.battlePort, this.web) = (server, battlePort, web);
        web.UseWebSockets();
        web.Run(Serve);
    }

    public PracticeServer Server { get; }

    /// <summary>The TCP port of the event connection and the files.</summary>
    public int Port => Server.HttpPort;

    /// <summary>Starts listening, by default on loopback. Port 0 takes free ports; any other is used for TCP and UDP.</summary>
    /// <exception cref="StartFailure">The port is taken, or the database or the content cannot be read.</exception>
    public static async Task<ServerHost> StartAsync(ServerOptions options, IPAddress? address = null, int port = 0)
    {
        var endPoint = new IPEndPoint(address ?? IPAddress.Loopback, port);
        UdpPort? battlePort = null;
        ServerHost? host = null;

        // The web server and the content each take some tenths of a second, so they are made side by side.
        var web = Task.Run(() => BuildWeb(endPoint));
        try
        {
            battlePort = new UdpPort(endPoint);
            var random = new Random(System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
            var server = new PracticeServer(options, TimeProvider.System, random);
            host = new ServerHost(server, battlePort, await web.ConfigureAwait(false));
            await host.ListenAsync().ConfigureAwait(false);
            return host;
        }
        catch (Exception error)
        {
            if (host != null)
                await host.DisposeAsync().ConfigureAwait(false);
            else
                await (await web.ConfigureAwait(false)).DisposeAsync().ConfigureAwait(false);
            battlePort?.Dispose();

            if (error is IOException or SocketException)
                throw new StartFailure($"Cannot listen on {endPoint}: {error.GetBaseException().Message}", error);
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        Server.Stop();
        await stopping.CancelAsync().ConfigureAwait(false);
        await loops.ConfigureAwait(false);
        await web.StopAsync().ConfigureAwait(false);
        await web.DisposeAsync().ConfigureAwait(false);
        battlePort.Dispose();
        Server.Dispose();
    }

    private static WebApplication BuildWeb(IPEndPoint endPoint)
    {
        // The empty builder reads no settings from files or the environment, and starts several times faster.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(endPoint));
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        return builder.Build();
    }

    /// <summary>Reading nothing has an account's many classes looked over, which the first login would wait for.</summary>
    private static void PrepareAccounts() => JsonSerializer.Deserialize<Accounts.Player>("null", Json.Stored);

    private async Task ListenAsync()
    {
        Server.BattlePort = battlePort.Number;
        Server.SendDatagram = battlePort.Send;
        await web.StartAsync().ConfigureAwait(false);
        Server.HttpPort = new Uri(web.Urls.First()).Port;
        var receiving = Task.Run(() => battlePort.ReceiveAsync(Server.ReceiveDatagram, stopping.Token));
        loops = Task.WhenAll(receiving, Repeat(Server.TickBattles), Repeat(Server.TickLobby), Task.Run(PrepareAccounts));
    }

    /// <summary>On a thread of its own, since the shared ones may all be busy, as with the game's pictures.</summary>
    private Task Repeat(Action tick) => Task.Factory.StartNew(
        () =>
        {
            while (!stopping.Token.WaitHandle.WaitOne(TickInterval))
                tick();
        },
        TaskCreationOptions.LongRunning);

    private async Task Serve(HttpContext http)
    {
        if (http.WebSockets.IsWebSocketRequest && http.Request.Path.StartsWithSegments("/socket.io"))
        {
            await WebSocketWire.CarryAsync(http, Server, turns, stopping.Token);
            return;
        }

        var answer = (HttpMethods.IsGet(http.Request.Method) ? Server.Get(http.Request.Path) : null) ?? HttpAnswer.NotFound;
        http.Response.StatusCode = answer.Status;
        http.Response.ContentType = answer.ContentType;
        http.Response.ContentLength = answer.Body.Length;
        await http.Response.Body.WriteAsync(answer.Body);
    }

    /// <summary>Leaves Ctrl+C to the program that owns the host; the default would swallow it inside the game.</summary>
    private sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
