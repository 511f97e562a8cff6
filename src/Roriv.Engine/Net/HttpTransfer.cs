namespace Roriv.Engine.Net;

public enum HttpResult
{
    InProgress,
    Success,

    /// <summary>No complete answer came.</summary>
    ConnectionError,

    /// <summary>The server answered with an error status, or with more than was allowed.</summary>
    ProtocolError,
}

/// <summary>An HTTP GET under way. The network fills it in from any thread; its owner polls it.</summary>
public sealed class HttpTransfer(long maxBytes)
{
    private volatile HttpResult result;
    private long receivedBytes;

    public HttpResult Result => result;

    public bool IsDone => result != HttpResult.InProgress;

    public long ReceivedBytes => Interlocked.Read(ref receivedBytes);

    public byte[] Body { get; private set; } = [];

    public string Error { get; private set; } = "";

    public static HttpTransfer Failed(string error)
    {
        var transfer = new HttpTransfer(0);
        transfer.Fail(HttpResult.ConnectionError, error);
        return transfer;
    }

    /// <summary>Notes how much has arrived. Too much fails the transfer and gives false.</summary>
    public bool ReportProgress(long bytes)
    {
        Interlocked.Exchange(ref receivedBytes, bytes);
        if (bytes > maxBytes)
            Fail(HttpResult.ProtocolError, $"The answer is longer than {maxBytes} bytes");
        return bytes <= maxBytes;
    }

    public void Succeed(byte[] body)
    {
        if (!ReportProgress(body.Length))
            return;
        Body = body;
        result = HttpResult.Success;
    }

    public void Fail(HttpResult failure, string error)
    {
        Error = error;
        result = failure;
    }
}
