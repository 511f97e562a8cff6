using System.Diagnostics.CodeAnalysis;

namespace Roriv.Engine.Net;

/// <summary>A UDP socket tied to one peer. Datagrams queue up until they are taken; socket errors are swallowed.</summary>
public interface IDatagramSocket : IDisposable
{
    bool IsConnected { get; }

    /// <summary>How many datagrams wait to be taken.</summary>
    int Available { get; }

    void Send(ReadOnlySpan<byte> datagram);

    bool TryReceive([NotNullWhen(true)] out byte[]? datagram);
}
