using System.Net;
using System.Net.Sockets;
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
    private readonly UdpPort battlePort;
    private readonly WebApplication web;
    private Task loops = Task.CompletedTask;

    private ServerHost(PracticeServer server, UdpPort battlePort, IPEndPoint endPoint)
    {
        Server = server;
        this.battlePort = battlePort;

        // The empty builder reads no settings from files or the environment, and starts several times faster.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(endPoint));
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        web = builder.Build();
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
        try
        {
            battlePort = new UdpPort(endPoint);
            var random = new Random(System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
            host = new ServerHost(new PracticeServer(options, TimeProvider.System, random), battlePort, endPoint);
            await host.ListenAsync().ConfigureAwait(false);
            return host;
        }
        catch (Exception error)
        {
            if (host != null)
                await host.DisposeAsync().ConfigureAwait(false);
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

    private async Task ListenAsync()
    {
        Server.BattlePort = battlePort.Number;
        Server.SendDatagram = battlePort.Send;
        await web.StartAsync().ConfigureAwait(false);
        Server.HttpPort = new Uri(web.Urls.First()).Port;
        var receiving = Task.Run(() => battlePort.ReceiveAsync(Server.ReceiveDatagram, stopping.Token));
        loops = Task.WhenAll(receiving, Task.Run(TickAsync));
    }

    private async Task TickAsync()
    {
        using var timer = new PeriodicTimer(TickInterval);
        while (!stopping.IsCancellationRequested && await timer.WaitForNextTickAsync())
            Server.Tick();
    }

    private async Task Serve(HttpContext http)
    {
        if (http.WebSockets.IsWebSocketRequest && http.Request.Path.StartsWithSegments("/socket.io"))
        {
            await WebSocketWire.CarryAsync(http, Server, stopping.Token);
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
