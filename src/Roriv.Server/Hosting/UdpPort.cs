using System.Net;
using System.Net.Sockets;

namespace Roriv.Server.Hosting;

/// <summary>The battle server's socket. One peer's errors never stop it.</summary>
internal sealed class UdpPort(IPEndPoint endPoint) : IDisposable
{
    private readonly UdpClient socket = new(endPoint);

    public int Number => ((IPEndPoint)socket.Client.LocalEndPoint!).Port;

    public void Send(IPEndPoint receiver, byte[] datagram)
    {
        try
        {
            socket.Send(datagram, receiver);
        }
        catch (SocketException)
        {
            // To the battle this is a lost datagram like any other.
        }
    }

    public async Task ReceiveAsync(Action<IPEndPoint, byte[]> take, CancellationToken stopping)
    {
        while (!stopping.IsCancellationRequested)
        {
            try
            {
                var received = await socket.ReceiveAsync(stopping);
                take(received.RemoteEndPoint, received.Buffer);
            }
            catch (Exception error) when (error is SocketException or OperationCanceledException)
            {
                // Windows reports here that an earlier datagram found its receiver gone.
            }
        }
    }

    public void Dispose() => socket.Dispose();
}
