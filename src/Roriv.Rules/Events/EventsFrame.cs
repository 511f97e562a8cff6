namespace Roriv.Rules.Events;

/// <summary>A count, that many events in the order of their ids, and the id that the client is to acknowledge.</summary>
public static class EventsFrame
{
    private const int Overhead = Frames.HeaderSize + sizeof(byte) + sizeof(uint);

    /// <summary>
    /// Returns the events newer than lastEventId, and raises that to the frame's trailer once all of it has been read.
    /// </summary>
    public static List<StatusEvent> Read(Wire wire, ref uint lastEventId)
    {
        List<StatusEvent> fresh = [];
        for (var left = wire.Count(0); left > 0; left--)
        {
            if (StatusEvent.Read(wire) is { } read && read.eventId > lastEventId)
                fresh.Add(read);
        }

        uint trailer = 0;
        wire.UInt32(ref trailer);
        lastEventId = Math.Max(lastEventId, trailer);
        return fresh;
    }

    /// <summary>Writes a frame with as many of the events after the acknowledged one as fit a datagram.</summary>
    /// <param name="log">
    /// Every event of the battle as bytes; the one at index i has the id i + 1. What is empty is left out.
    /// </param>
    public static void Write(Wire wire, IReadOnlyList<byte[]> log, uint acknowledged)
    {
        var first = (int)acknowledged;
        var end = first;
        for (var room = Frames.MaxDatagram - Overhead; end < log.Count && log[end].Length <= room; end++)
            room -= log[end].Length;

        var start = wire.BeginFrame(FrameType.Events);
        wire.Count(log.Skip(first).Take(end - first).Count(static entry => entry.Length > 0));
        for (var i = first; i < end; i++)
            wire.Write(log[i]);
        var trailer = (uint)end;
        wire.UInt32(ref trailer);
        wire.EndFrame(start);
    }
}
