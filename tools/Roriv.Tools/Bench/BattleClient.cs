/*
 * Plays a battle on the one thread that calls Play, in a loop that sends a sample every 98 ms and
 * listens in between. Speak first asks for the join parts one by one, then sends inputs and
 * acknowledgements. Received datagrams go through the splitter to Read, which moves on the state
 * that Speak and the loop look at: the join part, the last event and whether the battle is over.
 * Play disposes the socket at its end, so a client plays only once.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Roriv.Rules.Datagrams;

namespace Roriv.Tools.Bench;

/// <summary>Plays one battle over a real socket, walking in circles and firing, and times the snapshots that reach it.</summary>
internal sealed class BattleClient
{
    private const int SamplesPerSide = 8, SamplesPerShot = 4;

    private static readonly TimeSpan SampleTime = TimeSpan.FromMilliseconds(98), Glance = TimeSpan.FromMilliseconds(10);

    private readonly Socket socket = new(SocketType.Dgram, ProtocolType.Udp);
    private readonly byte[] datagram = new byte[Frames.MaxDatagram];
    private readonly Wire wire = new();
    private readonly InputDatagram sticks = new() { velocity = new(1, 0), magnitude = 1 };
    private readonly JoinRequest request;
    private readonly Action<double> noteGap;
    private int part;
    /// <summary>
    /// At least one part is assumed, so that part 0 gets asked for. Its answer tells the real
    /// number.
    /// </summary>
    private int parts = 1;
    private uint lastEventId;
    private long lastSnapshot;
    private bool isOver;

    public BattleClient(int port, string playerId, string gameId, Action<double> noteGap)
    {
        (request, this.noteGap) = (new JoinRequest(playerId, gameId, Part: 0), noteGap);
        // Connecting a UDP socket sends nothing. It fixes the peer, so that Send needs no address
        // and datagrams from elsewhere are not received.
        socket.Connect(IPAddress.Loopback, port);
    }

    /// <summary>Returns when the battle is over.</summary>
    public void Play(CancellationToken leaving)
    {
        using var connection = socket;
        var splitter = new FrameSplitter(Read);
        // With spoke at 0, the elapsed time counts from the clock's origin, so the first pass
        // speaks at once.
        for (var spoke = 0L; !isOver && !leaving.IsCancellationRequested;)
        {
            if (Stopwatch.GetElapsedTime(spoke) >= SampleTime)
            {
                spoke = Stopwatch.GetTimestamp();
                Speak();
            }

            // The poll waits 10 ms at most, which bounds how late a sample or a cancellation can
            // be. Slicing an array copies it, so the next receive does not overwrite what the
            // splitter was fed.
            if (socket.Poll(Glance, SelectMode.SelectRead))
                splitter.Feed(datagram[..socket.Receive(datagram)]);
        }
    }

    private void Speak()
    {
        // The same part is asked for at each sample until its answer arrives, which makes up for
        // lost datagrams.
        if (part < parts)
        {
            socket.Send(ClientDatagrams.Join(wire, request with { Part = part }));
            return;
        }

        // Every eighth sample turns him a quarter: (1, 0) becomes (0, 1), then (-1, 0). A round
        // takes 32 samples, about 3.1 seconds.
        if (++sticks.tick % SamplesPerSide == 0)
            sticks.aimDirection = sticks.velocity = new(-sticks.velocity.Y, sticks.velocity.X);
        sticks.pressedButton = sticks.tick % SamplesPerShot == 0 ? PressedButton.Fire : PressedButton.None;
        socket.Send(ClientDatagrams.Input(wire, sticks));
        socket.Send(ClientDatagrams.Acknowledge(wire, lastEventId));
    }

    private void Read(FrameType type, ReadOnlyMemory<byte> body)
    {
        // The body starts with the part's index and the number of parts. Only the awaited part
        // counts, so a repeated answer does not skip one. With three parts, the third answer sets
        // part to 3 and Speak turns to inputs.
        if (type == FrameType.JoinPart && body.Span[0] == part)
            (part, parts) = (part + 1, body.Span[1]);
        else if (type == FrameType.Events)
            lastEventId = BinaryPrimitives.ReadUInt32LittleEndian(body.Span[^sizeof(uint)..]);
        else if (type == FrameType.Status)
            NoteSnapshot();
        isOver |= type is FrameType.Result or FrameType.Restart;
    }

    private void NoteSnapshot()
    {
        var now = Stopwatch.GetTimestamp();
        // Zero means that no snapshot has come yet, and the first one has no gap to report.
        if (lastSnapshot != 0)
            noteGap(Stopwatch.GetElapsedTime(lastSnapshot, now).TotalMilliseconds);
        lastSnapshot = now;
    }
}
