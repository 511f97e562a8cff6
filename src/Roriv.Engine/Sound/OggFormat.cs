using System.Buffers.Binary;

namespace Roriv.Engine.Sound;

/// <summary>What an Ogg Vorbis file holds, read from its two ends. Opening a decoder for it would hold up a frame.</summary>
internal readonly record struct OggFormat(int Channels, int SampleRate, long Frames)
{
    private const int LargestPage = 65_307;

    public static OggFormat Read(string path)
    {
        using var file = File.OpenHandle(path);
        Span<byte> buffer = stackalloc byte[LargestPage];

        // The first page holds nothing but the identification header.
        var header = buffer[..RandomAccess.Read(file, buffer[..64], 0)];
        header = header[header.IndexOf("vorbis"u8)..];
        var (channels, sampleRate) = (header[10], BinaryPrimitives.ReadInt32LittleEndian(header[11..]));

        // The last page says how many frames have passed at its end.
        var end = buffer[..RandomAccess.Read(file, buffer, Math.Max(0, RandomAccess.GetLength(file) - LargestPage))];
        return new(channels, sampleRate, BinaryPrimitives.ReadInt64LittleEndian(end[(end.LastIndexOf("OggS\0"u8) + 6)..]));
    }
}
