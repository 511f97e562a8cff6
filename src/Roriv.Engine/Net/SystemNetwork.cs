using System.Net;
using System.Net.NetworkInformation;

namespace Roriv.Engine.Net;

/// <summary>The machine's real network.</summary>
public sealed class SystemNetwork(string serverHost) : INetwork
{
    private static readonly TimeSpan TransferTimeLimit = TimeSpan.FromMinutes(10);

    private static readonly Lazy<HttpClient> Direct = new(() => CreateClient(useProxy: false));
    private static readonly Lazy<HttpClient> Proxied = new(() => CreateClient(useProxy: true));

    public bool IsReachable => IsLoopback(serverHost) || NetworkInterface.GetIsNetworkAvailable();

    public ITextChannel OpenChannel(Uri url) => new WebSocketChannel(url);

    public IDatagramSocket OpenDatagrams(string host, int port) => new UdpSocket(host, port);

    public HttpTransfer Get(Uri url, long maxBytes)
    {
        var transfer = new HttpTransfer(maxBytes);
        _ = Task.Run(() => Fetch(url, transfer));
        return transfer;
    }

    private static bool IsLoopback(string host) =>
        host == "localhost" || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));

    private static HttpClient CreateClient(bool useProxy) =>
        new(new SocketsHttpHandler { UseProxy = useProxy, UseCookies = false }) { Timeout = TimeSpan.FromSeconds(30) };

    private static async Task Fetch(Uri url, HttpTransfer transfer)
    {
        try
        {
            using var limit = new CancellationTokenSource(TransferTimeLimit);
            var client = url.IsLoopback ? Direct.Value : Proxied.Value;
            using var answer = await client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            if (answer.IsSuccessStatusCode)
                await ReadBody(await answer.Content.ReadAsStreamAsync(limit.Token), transfer, limit.Token);
            else
                transfer.Fail(HttpResult.ProtocolError, $"HTTP {(int)answer.StatusCode}");
        }
        catch (Exception error)
        {
            transfer.Fail(HttpResult.ConnectionError, error.Message);
        }
    }

    private static async Task ReadBody(Stream source, HttpTransfer transfer, CancellationToken cancel)
    {
        using var body = new MemoryStream();
        var buffer = new byte[64 * 1024];
        while (await source.ReadAsync(buffer, cancel) is > 0 and var count)
        {
            body.Write(buffer, 0, count);
            if (!transfer.ReportProgress(body.Length))
                return;
        }

        transfer.Succeed(body.ToArray());
    }
}
