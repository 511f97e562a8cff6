using System.Net;
using Roriv.Engine.Net;
using Roriv.Rules.Datagrams;
using Roriv.Server;

namespace Roriv.Playtesting;

/// <summary>
/// The network of a <see cref="Playtest"/>. It carries the real bytes, and every address leads to the one server.
/// </summary>
public sealed partial class Wires
{
    private readonly TimeProvider time;
    private readonly Lazy<PracticeServer> server;
    private readonly Random random;
    private readonly PriorityQueue<Action, (DateTimeOffset Due, long Order)> underWay = new();
    private readonly Dictionary<IPEndPoint, MemoryDatagramSocket> sockets = [];
    private long sent;

    internal Wires(TimeProvider time, Lazy<PracticeServer> server, Random random, IPAddress address)
    {
        (this.time, this.server, this.random, Address) = (time, server, random, address);
        Network = new MemoryNetwork { ChannelOpened = Connect, DatagramsOpened = Connect, Requested = Fetch };
    }

    /// <summary>Of the device, so that the server can tell several apart.</summary>
    internal IPAddress Address { get; }

    /// <summary>Seconds for one way. With none, an answer is there in the frame after its request.</summary>
    public float Delay { get; set; }

    /// <summary>Up to this many seconds are added at random, so datagrams overtake each other. Events keep their order.</summary>
    public float Jitter { get; set; }

    /// <summary>The share of datagrams that are lost, from 0 to 1.</summary>
    public float DatagramLoss { get; set; }

    /// <summary>Those that <see cref="DatagramLoss"/> has cost so far.</summary>
    public int LostDatagrams { get; private set; }

    /// <summary>Each entry makes one datagram of the server vanish that begins with such a frame, and is then removed.</summary>
    public List<FrameType> FramesToLose { get; } = [];

    /// <summary>Movement records don't name the samples that they answer, as an older server's don't.</summary>
    public bool ServerIsOld { get; set; }

    /// <summary>The share of datagrams that arrive twice.</summary>
    public float DatagramRepeats { get; set; }

    /// <summary>Nothing gets through, and nobody is told.</summary>
    public bool IsCut { get; set; }

    /// <summary>The device knows that it has no network, and nothing gets through.</summary>
    public bool IsOffline
    {
        get => !Network.IsReachable;
        set => Network.IsReachable = !(IsCut = value);
    }

    /// <summary>Answers to HTTP GETs by path, such as "/remote/catalog.json". They go before the server's own files.</summary>
    /// <remarks>They come in two halves, a <see cref="Delay"/> apart.</remarks>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>The address of every HTTP GET.</summary>
    public List<Uri> Fetched { get; } = [];

    /// <summary>For a test that plays the far end itself.</summary>
    public MemoryNetwork Network { get; }

    internal void Deliver()
    {
        while (underWay.TryPeek(out _, out var next) && next.Due <= time.GetUtcNow())
            underWay.Dequeue()();
        ReportUnanswered();
    }

    internal void CarryToClient(IPEndPoint receiver, byte[] datagram)
    {
        if (datagram is [_, _, var type, ..] && FramesToLose.Remove((FrameType)type))
            return;
        if (ServerIsOld && datagram is [_, _, (byte)FrameType.Movement, ..])
            ForgetSamples(datagram.AsSpan(Frames.HeaderSize));
        CarryDatagram(() => sockets.GetValueOrDefault(receiver)?.Deliver([.. datagram]));
    }

    private static void ForgetSamples(Span<byte> records)
    {
        const int size = 14, flags = 2;
        for (var record = 0; record < records[0]; record++)
            records[record * size + flags] &= 0x0F;
    }

    private DateTimeOffset NextArrival() => time.GetUtcNow().AddSeconds(Delay + Jitter * random.NextSingle());

    private void Carry(DateTimeOffset due, Action arrive) => underWay.Enqueue(arrive, (due, sent++));

    private void Connect(MemoryDatagramSocket socket)
    {
        var address = new IPEndPoint(Address, 50_000 + sockets.Count);
        sockets[address] = socket;
        socket.Sent += datagram => CarryDatagram(() => server.Value.ReceiveDatagram(address, datagram));
    }

    private void CarryDatagram(Action arrive)
    {
        if (IsCut)
            return;
        if (random.NextSingle() < DatagramLoss)
        {
            LostDatagrams++;
            return;
        }

        Carry(NextArrival(), arrive);
        if (random.NextSingle() < DatagramRepeats)
            Carry(NextArrival(), arrive);
    }

    private void Fetch(Uri url, HttpTransfer transfer)
    {
        Fetched.Add(url);
        var halfway = NextArrival();
        Carry(halfway, () =>
        {
            if (!IsCut && Files.TryGetValue(url.AbsolutePath, out var file))
                transfer.ReportProgress(file.Length / 2);
        });
        Carry(halfway.AddSeconds(Delay), () =>
        {
            if (!IsCut && Files.TryGetValue(url.AbsolutePath, out var file))
                transfer.Succeed(file);
            else if (IsCut || server.Value.Get(url.AbsolutePath) is not { } answer)
                transfer.Fail(HttpResult.ConnectionError, "Nobody answers");
            else if (answer.Status == (int)HttpStatusCode.OK)
                transfer.Succeed(answer.Body);
            else
                transfer.Fail(HttpResult.ProtocolError, $"HTTP {answer.Status}");
        });
    }
}
