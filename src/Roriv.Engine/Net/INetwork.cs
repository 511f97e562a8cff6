namespace Roriv.Engine.Net;

/// <summary>Everything that leaves the process. Nothing here blocks or calls back: owners poll on the main thread.</summary>
public interface INetwork
{
    /// <summary>Whether a connection to the game's server has a chance; always true for a server on this machine.</summary>
    bool IsReachable { get; }

    /// <summary>Starts opening a WebSocket.</summary>
    ITextChannel OpenChannel(Uri url);

    /// <summary>Opens a UDP socket to one peer. A socket that could not be opened is simply never connected.</summary>
    IDatagramSocket OpenDatagrams(string host, int port);

    /// <summary>Starts an HTTP GET, which fails once the body grows beyond <paramref name="maxBytes"/>.</summary>
    HttpTransfer Get(Uri url, long maxBytes);
}
