using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Roriv.Rules.Datagrams;

/// <summary>Something with a layout on the wire.</summary>
public interface IWireRecord
{
    /// <summary>
    /// Names the fields in wire order. The one description both reads and writes, so the two cannot drift apart.
    /// </summary>
    void Transfer(Wire wire);
}

/// <summary>
/// A little-endian byte stream that either fills the fields handed to it or writes them out. A number too large for its field is
/// written as the nearest that fits; reading past the end throws <see cref="InvalidDataException"/>.
/// </summary>
public sealed partial class Wire
{
    private readonly ReadOnlyMemory<byte> source;
    private byte[] buffer = [];
    private int bitByte;
    private int bitsUsed;

    /// <summary>A stream that writes.</summary>
    public Wire()
    {
    }

    /// <summary>A stream that reads these bytes.</summary>
    public Wire(ReadOnlyMemory<byte> source)
    {
        this.source = source;
        IsReading = true;
    }

    public bool IsReading { get; }
    public int Position { get; private set; }
    public Mirror Mirror { get; set; }

    /// <summary>Needed to turn a tile's index into its column and row.</summary>
    public int MapHeight { get; set; }

    /// <summary>What has been written, valid until the next write.</summary>
    public Span<byte> Written => buffer.AsSpan(0, Position);

    /// <summary>What has not been read yet.</summary>
    public ReadOnlyMemory<byte> Unread => source[Position..];

    public static byte[] ToBytes(IWireRecord record)
    {
        var wire = new Wire();
        record.Transfer(wire);
        return wire.Written.ToArray();
    }

    /// <summary>Fills the record from this stream, or writes it out.</summary>
    public T Transfer<T>(T record) where T : IWireRecord
    {
        record.Transfer(this);
        return record;
    }

    /// <summary>Forgets everything written from this position on.</summary>
    public void Rewind(int position = 0) => (Position, bitsUsed, bitByte) = (position, 0, 0);

    public void Write(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Reserve(bytes.Length));

    public void Byte<T>(ref T value) where T : IBinaryInteger<T> => Integer<T, byte>(ref value);

    public void UInt16<T>(ref T value) where T : IBinaryInteger<T> => Integer<T, ushort>(ref value);

    public void Int16<T>(ref T value) where T : IBinaryInteger<T> => Integer<T, short>(ref value);

    public void UInt32(ref uint value) => Integer<uint, uint>(ref value);

    public void Int32(ref int value) => Integer<int, int>(ref value);

    public void Float(ref float value)
    {
        if (IsReading)
            value = BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)));
        else
            BinaryPrimitives.WriteSingleLittleEndian(Reserve(sizeof(float)), value);
    }

    /// <summary>A whole byte, where anything but 0 is true.</summary>
    public void Bool(ref bool value)
    {
        var number = value ? 1 : 0;
        Byte(ref number);
        value = number != 0;
    }

    /// <summary>An enumeration in one byte, or in some of its bits. Unnamed values pass unchanged.</summary>
    public void Enum<T>(ref T value, int bits = 8) where T : struct, Enum
    {
        var number = Unsafe.BitCast<T, int>(value);
        Bits(ref number, bits);
        value = Unsafe.BitCast<int, T>(number);
    }

    /// <summary>The next bits of a byte, from bit 0 up. The bit fields of one byte must add up to eight.</summary>
    public void Bits(ref int value, int count)
    {
        var mask = (1 << count) - 1;
        if (IsReading)
        {
            if (bitsUsed == 0)
                bitByte = Take(1)[0];
            value = bitByte >> bitsUsed & mask;
        }
        else
        {
            if (bitsUsed == 0)
                Reserve(1).Clear();
            buffer[Position - 1] |= (byte)(Math.Clamp(value, 0, mask) << bitsUsed);
        }

        bitsUsed = (bitsUsed + count) % 8;
    }

    public void Flag(ref bool value)
    {
        var bit = value ? 1 : 0;
        Bits(ref bit, 1);
        value = bit != 0;
    }

    /// <summary>Bits that carry nothing.</summary>
    public void Spare(int bits)
    {
        var nothing = 0;
        Bits(ref nothing, bits);
    }

    /// <summary>A count byte: returns the one read, or writes and returns the one given.</summary>
    public int Count(int count)
    {
        Byte(ref count);
        return Math.Min(count, byte.MaxValue);
    }

    /// <summary>A count, one byte or two, and then the entries, which the caller transfers in place.</summary>
    public Span<T> Entries<T>(List<T> list, bool longCount = false)
    {
        var count = list.Count;
        if (longCount)
            UInt16(ref count);
        else
            count = Count(count);
        if (IsReading)
            CollectionsMarshal.SetCount(list, count);
        return CollectionsMarshal.AsSpan(list)[..count];
    }

    /// <summary>A count byte and that many records.</summary>
    public void List<T>(List<T> list) where T : IWireRecord, new()
    {
        foreach (ref var entry in Entries(list))
        {
            if (IsReading)
                entry = new T();
            entry.Transfer(this);
        }
    }

    /// <summary>A length, one byte or two, and the text.</summary>
    public void Text(ref string value, Encoding encoding, bool longLength = false)
    {
        var bytes = new List<byte>(encoding.GetBytes(value));
        foreach (ref var letter in Entries(bytes, longLength))
            Byte(ref letter);
        value = encoding.GetString(CollectionsMarshal.AsSpan(bytes));
    }

    private void Integer<T, TWire>(ref T value) where T : IBinaryInteger<T> where TWire : IBinaryInteger<TWire>
    {
        var size = Unsafe.SizeOf<TWire>();
        if (IsReading)
            value = T.CreateTruncating(TWire.ReadLittleEndian(Take(size), isUnsigned: !TWire.IsNegative(TWire.AllBitsSet)));
        else
            TWire.CreateSaturating(value).TryWriteLittleEndian(Reserve(size), out _);
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (Position + count > source.Length)
            throw new InvalidDataException($"The frame ends after {source.Length} bytes.");

        Position += count;
        return source.Span.Slice(Position - count, count);
    }

    private Span<byte> Reserve(int count)
    {
        if (Position + count > buffer.Length)
            Array.Resize(ref buffer, Math.Max(64, 2 * (Position + count)));
        Position += count;
        return buffer.AsSpan(Position - count, count);
    }
}
