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
    /// <param name="log">Every event of the battle as bytes; the one at index i has the id i + 1.</param>
    /// <param name="isNeeded">Says of an index whether this client is to hear of that event.</param>
    public static void Write(Wire wire, IReadOnlyList<byte[]> log, uint acknowledged, Predicate<int> isNeeded)
    {
        var (first, end, count) = ((int)acknowledged, (int)acknowledged, 0);
        for (var room = Frames.MaxDatagram - Overhead; end < log.Count; end++)
        {
            if (!isNeeded(end))
                continue;
            if (log[end].Length > room)
                break;
            room -= log[end].Length;
            count++;
        }

        var start = wire.BeginFrame(FrameType.Events);
        wire.Count(count);
        for (var i = first; i < end; i++)
        {
            if (isNeeded(i))
                wire.Write(log[i]);
        }

        var trailer = (uint)end;
        wire.UInt32(ref trailer);
        wire.EndFrame(start);
    }
}
