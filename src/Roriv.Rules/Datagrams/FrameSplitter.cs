using System.Buffers.Binary;

namespace Roriv.Rules.Datagrams;

/// <summary>
/// Cuts the server's datagrams into frames. What is left after the last whole frame waits for the next datagram.
/// </summary>
/// <param name="dispatch">Gets each frame's type and body. If it throws, the rest of the datagram is dropped.</param>
/// <param name="onError">Hears why a datagram was cut short.</param>
public sealed class FrameSplitter(Action<FrameType, ReadOnlyMemory<byte>> dispatch, Action<Exception>? onError = null)
{
    private const int LengthSize = sizeof(ushort);

    public ReadOnlyMemory<byte> remainData;

    /// <param name="datagram">Must not be changed afterwards: a tail is kept without copying.</param>
    public void Feed(ReadOnlyMemory<byte> datagram)
    {
        try
        {
            Split(remainData.IsEmpty ? datagram : (byte[])[.. remainData.Span, .. datagram.Span]);
        }
        catch (Exception error)
        {
            remainData = default;
            onError?.Invoke(error);
        }
    }

    private void Split(ReadOnlyMemory<byte> buffer)
    {
        if (buffer.Length < LengthSize)
            throw new InvalidDataException("The datagram is too short for a frame.");

        remainData = buffer;
        int length = BinaryPrimitives.ReadUInt16LittleEndian(buffer.Span);
        while (buffer.Length >= length + LengthSize)
        {
            var frame = buffer.Slice(LengthSize, length);
            remainData = buffer = buffer[(LengthSize + length)..];
            length = buffer.Length > LengthSize ? BinaryPrimitives.ReadUInt16LittleEndian(buffer.Span) : 0;
            if (length > buffer.Length + LengthSize)
                remainData = default;
            if (frame.IsEmpty)
                throw new InvalidDataException("A frame has no type.");

            dispatch((FrameType)frame.Span[0], frame[1..]);
        }
    }
}
