using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;

namespace Roriv.Engine.Net;

/// <summary>A real UDP socket that receives on a worker thread.</summary>
internal sealed class UdpSocket : IDatagramSocket
{
    /// <summary>Nobody takes datagrams while the game is in the background; the queue must not grow without end.</summary>
    private const int MaxWaiting = 8192;

    private readonly ConcurrentQueue<byte[]> incoming = new();
    private volatile Socket? socket;

    public UdpSocket(string host, int port)
    {
        try
        {
            socket = Connect(host, port);
            _ = Task.Run(Receive);
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            Log.Warning($"No datagram socket to {host}:{port}: {error.Message}");
        }
    }

    public bool IsConnected => socket != null;

    public int Available => incoming.Count;

    public void Send(ReadOnlySpan<byte> datagram) => socket?.Send(datagram, SocketFlags.None, out _);

    public bool TryReceive([NotNullWhen(true)] out byte[]? datagram) => incoming.TryDequeue(out datagram);

    public void Dispose()
    {
        var closing = socket;
        socket = null;
        closing?.Dispose();
    }

    private static Socket Connect(string host, int port)
    {
        var address = Dns.GetHostAddresses(host).MinBy(found => found.AddressFamily != AddressFamily.InterNetwork)
            ?? throw new SocketException((int)SocketError.HostNotFound);
        var peer = new IPEndPoint(address, port);
        var opened = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            if (address.AddressFamily == AddressFamily.InterNetwork)
            {
                opened.DontFragment = true;
                opened.EnableBroadcast = false;
                opened.MulticastLoopback = false;
            }

            opened.Connect(peer);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    private async Task Receive()
    {
        var buffer = new byte[ushort.MaxValue];
        while (socket is { } open)
        {
            try
            {
                var count = await open.ReceiveAsync(buffer, SocketFlags.None);
                if (incoming.Count < MaxWaiting)
                    incoming.Enqueue(buffer[..count]);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // A datagram that met a closed port comes back as an error of the next receive; later ones may get through.
            }
        }
    }
}
