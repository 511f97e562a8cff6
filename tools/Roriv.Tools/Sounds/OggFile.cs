using NVorbis;
using OggVorbisEncoder;

namespace Roriv.Tools.Sounds;

/// <summary>Writes waves as Ogg Vorbis, and reads them back with the decoder that the game uses.</summary>
internal static class OggFile
{
    private const float Quality = 0.3f;
    private const int Chunk = 1024;

    public static void Write(string path, Wave[] channels)
    {
        // The encoder's mono files are faulty, and two equal channels take hardly more room than one.
        channels = [channels[0], channels[^1]];
        using var file = File.Create(path);
        var info = VorbisInfo.InitVariableBitRate(channels.Length, Wave.Rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(stream, file, force: true);

        var encoder = ProcessingState.Create(info);

        // The encoder swallows its first chunk. Feeding it the sound's own end there also keeps a loop's seam smooth.
        float[][] samples = [.. channels.Select(channel => channel.Samples[^Chunk..].Concat(channel.Samples).ToArray())];
        for (var at = 0; at < samples[0].Length; at += Chunk)
        {
            encoder.WriteData(samples, Math.Min(Chunk, samples[0].Length - at), at);
            WritePackets(encoder, stream, file);
        }

        encoder.WriteEndOfStream();
        WritePackets(encoder, stream, file);
        WritePages(stream, file, force: true);
    }

    public static Wave[] Read(string path)
    {
        using var reader = new VorbisReader(path);
        var all = new List<float>();
        var buffer = new float[Chunk * reader.Channels];
        while (reader.ReadSamples(buffer, 0, buffer.Length) is > 0 and var count)
        {
            all.AddRange(buffer.AsSpan(0, count));
        }

        var channels = reader.Channels;
        return [.. Enumerable.Range(0, channels).Select(channel => new Wave([.. all.Where((_, i) => i % channels == channel)]))];
    }

    private static void WritePackets(ProcessingState encoder, OggStream stream, Stream file)
    {
        while (!stream.Finished && encoder.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, force: false);
        }
    }

    private static void WritePages(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
