/*
 * Checks from the outside how the server starts, talks and fails. One test plays over a real
 * WebSocket and HTTP on the loopback address, others start the server on a taken port or on a
 * database file it must refuse, and the last gives it callbacks that throw. Exchange sends one
 * frame and returns the next message through Receive, so the socket test depends on one answer
 * coming back for each frame.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Roriv.Server.Hosting;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Hosting;

public sealed class ServerHostTests
{
    private static CancellationToken Cancel => TestContext.Current.CancellationToken;

    [Fact(Timeout = 120_000)]
    public async Task Plays_over_real_sockets()
    {
        await using var host = await ServerHost.StartAsync(new ServerOptions());
        var url = new Uri($"ws://127.0.0.1:{host.Port}/socket.io/?{host.Server.AddPlayer("شیرین").Query}");
        using var socket = new ClientWebSocket { Options = { Proxy = null } };
        await socket.ConnectAsync(url, TestContext.Current.CancellationToken);

        // The server speaks first: packet 0 opens the Engine.IO session, 40 then joins the
        // Socket.IO namespace, and 42 carries an event.
        Assert.StartsWith("""0{"sid":""", await Receive(socket));
        Assert.StartsWith("""40{"sid":""", await Exchange(socket, "40"));
        Assert.Contains("\"Name\":\"شیرین\"", await Exchange(socket, """42["Login"]"""));

        // The range cuts off the leading 42, which leaves a JSON array with the event's name at 0
        // and its answer at 1.
        var news = JsonNode.Parse((await Exchange(socket, """42["GetNews",{"Page":0}]"""))[2..])!;
        using var http = new HttpClient(new HttpClientHandler { UseProxy = false });
        Assert.StartsWith("<svg", await http.GetStringAsync((string)news[1]!["Result"]![0]!["Img_1"]!, Cancel));

        // The digit is one byte in UTF-8, so the frame is over the limit by one in bytes as well
        // as in characters. Reading the reply meets the server's close, and that read moves the
        // socket to CloseReceived.
        await Exchange(socket, new string('4', Connection.MaxFrameLength + 1));
        Assert.Equal(WebSocketState.CloseReceived, socket.State);
    }

    [Fact]
    public async Task Taken_port_is_one_clear_failure()
    {
        await using var host = await ServerHost.StartAsync(new ServerOptions());

        var failure = await Assert.ThrowsAsync<StartFailure>(() => ServerHost.StartAsync(new ServerOptions(), port: host.Port));

        Assert.StartsWith($"Cannot listen on 127.0.0.1:{host.Port}", failure.Message);
    }

    [Fact]
    public async Task Unreadable_database_is_left_as_it_was()
    {
        using var folder = new TempFolder();
        string text = new('x', 5000);
        File.WriteAllText(folder.File("practice.db"), text);

        await Assert.ThrowsAsync<StartFailure>(() => ServerHost.StartAsync(new ServerOptions { DataFolder = folder.Path }));

        // Single also proves that no second file, such as a journal or a copy, was left beside the
        // first.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(folder.Path))));
    }

    /// <summary>
    /// File modes don't bind root, but SQLite opens a file only for reading whose own format, at the first place, is of the future.
    /// At the second place is the version of what we store.
    /// </summary>
    [Theory]
    [InlineData(18, "readonly")]
    [InlineData(60, "newer version")]
    public void Database_of_the_future_is_refused_and_left_as_it_was(int place, string reason)
    {
        using var folder = new TempFolder();
        new TestServer(folder.Path).Dispose();
        // One byte is overwritten in place. At 60 it is the highest of a four-byte big-endian
        // number, so the 9 makes that version at least 9 × 16,777,216 = 150,994,944.
        using (var file = File.OpenHandle(folder.File("practice.db"), access: FileAccess.Write))
            RandomAccess.Write(file, [9], place);
        byte[] before = File.ReadAllBytes(folder.File("practice.db"));

        Assert.Contains(reason, Assert.Throws<StartFailure>(() => new TestServer(folder.Path)).Message);

        Assert.Equal(before, File.ReadAllBytes(folder.File("practice.db")));
    }

    [Fact]
    public void Log_that_throws_stops_nothing()
    {
        var options = new ServerOptions { Log = _ => throw new IOException(), OnFault = _ => throw new IOException() };
        using var server = new PracticeServer(options, TimeProvider.System, new Random(1));

        // Neither this exception nor those of the two callbacks may come out of Arrange, or the
        // test would end before a player is added.
        server.Arrange(() => throw new InvalidOperationException());
        server.AddPlayer();

        Assert.Single(server.PlayerIds);
    }

    private static async Task<string> Exchange(WebSocket socket, string frame)
    {
        await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, endOfMessage: true, Cancel);
        return await Receive(socket);
    }

    private static async Task<string> Receive(WebSocket socket)
    {
        using var message = WebSocketStream.CreateReadableMessageStream(socket);
        return await new StreamReader(message).ReadToEndAsync(Cancel);
    }
}
