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
    private volatile bool isDisposed;

    /// <summary>A host's name may take seconds to look up. What is sent meanwhile is lost, as any datagram may be.</summary>
    public UdpSocket(string host, int port)
    {
        if (IPAddress.TryParse(host, out var address))
            Connect(address, port);
        _ = Task.Run(async () =>
        {
            if (address is null)
                await LookUp(host, port);
            await Receive();
        });
    }

    public bool IsConnected => socket != null;

    public int Available => incoming.Count;

    public void Send(ReadOnlySpan<byte> datagram) => socket?.Send(datagram, SocketFlags.None, out _);

    public bool TryReceive([NotNullWhen(true)] out byte[]? datagram) => incoming.TryDequeue(out datagram);

    public void Dispose()
    {
        isDisposed = true;
        Close();
    }

    private void Close()
    {
        var closing = socket;
        socket = null;
        closing?.Dispose();
    }

    private async Task LookUp(string host, int port)
    {
        try
        {
            var addresses = await Dns.GetHostAddressesAsync(host);
            var address = addresses.MinBy(found => found.AddressFamily != AddressFamily.InterNetwork)
                ?? throw new SocketException((int)SocketError.HostNotFound);
            Connect(address, port);
            if (isDisposed)
                Close();
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            Log.Warning($"No datagram socket to {host}: {error.Message}");
        }
    }

    private void Connect(IPAddress address, int port)
    {
        var opened = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            if (address.AddressFamily == AddressFamily.InterNetwork)
            {
                opened.DontFragment = true;
                opened.EnableBroadcast = false;
                opened.MulticastLoopback = false;
            }

            opened.Connect(address, port);
            socket = opened;
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            Log.Warning($"No datagram socket to {address}:{port}: {error.Message}");
            opened.Dispose();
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
