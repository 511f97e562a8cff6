using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Roriv.Rules.Datagrams;

/// <summary>The first byte of a client's datagram.</summary>
public enum DatagramType
{
    Ping = 0,
    Join = 1,
    Input = 2,
    Acknowledge = 3,
    JoinAsViewer = 4,
}

/// <summary>Asks for one part of the join answer.</summary>
/// <param name="ViewerPid">The participant whom a viewer follows; null for a player.</param>
public sealed record JoinRequest(string PlayerId, string GameId, int Part, byte? ViewerPid = null)
{
    /// <summary>Null when the text is not a request of this kind.</summary>
    public static JoinRequest? Parse(ReadOnlySpan<byte> payload, bool asViewer)
    {
        var fields = Encoding.ASCII.GetString(payload).Split(',');
        if (fields.Length != (asViewer ? 4 : 3) || Number(fields[2]) is not { } part)
            return null;

        var request = new JoinRequest(fields[0], fields[1], part);
        return !asViewer ? request : Number(fields[3]) is { } pid ? request with { ViewerPid = pid } : null;
    }

    private static byte? Number(string text) => byte.TryParse(text, NumberStyles.None, null, out var number) ? number : null;
}

/// <summary>
/// The client's datagrams: a type byte and, for all but the ping, a 16-bit length and the payload. What a writer returns is valid
/// until the next datagram is written to the same stream.
/// </summary>
public static class ClientDatagrams
{
    private const int HeaderSize = 3;

    public static ReadOnlySpan<byte> Ping => [(byte)DatagramType.Ping];

    public static ReadOnlySpan<byte> Join(Wire wire, JoinRequest request)
    {
        var text = $"{request.PlayerId},{request.GameId},{request.Part}";
        Begin(wire, request.ViewerPid is null ? DatagramType.Join : DatagramType.JoinAsViewer);
        wire.Write(Encoding.ASCII.GetBytes(request.ViewerPid is { } pid ? $"{text},{pid}" : text));
        return End(wire);
    }

    public static ReadOnlySpan<byte> Input(Wire wire, InputDatagram input)
    {
        Begin(wire, DatagramType.Input);
        input.Transfer(wire);
        return End(wire);
    }

    public static ReadOnlySpan<byte> Acknowledge(Wire wire, uint lastEventId)
    {
        Begin(wire, DatagramType.Acknowledge);
        wire.UInt32(ref lastEventId);
        return End(wire);
    }

    /// <summary>False when the datagram's length field does not match its size.</summary>
    public static bool TryOpen(ReadOnlySpan<byte> datagram, out DatagramType type, out ReadOnlySpan<byte> payload)
    {
        type = datagram.IsEmpty ? default : (DatagramType)datagram[0];
        payload = datagram.Length > HeaderSize ? datagram[HeaderSize..] : default;
        return type == DatagramType.Ping
            ? datagram.Length == 1
            : datagram.Length >= HeaderSize && BinaryPrimitives.ReadUInt16LittleEndian(datagram[1..]) == payload.Length;
    }

    private static void Begin(Wire wire, DatagramType type)
    {
        wire.Rewind();
        wire.Write([(byte)type, 0, 0]);
    }

    private static ReadOnlySpan<byte> End(Wire wire)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(wire.Written[1..], (ushort)(wire.Position - HeaderSize));
        return wire.Written;
    }
}
