namespace Roriv.Tools.Lines;

/// <summary>A player's way to the server and back.</summary>
/// <param name="Ping">In milliseconds, as the game would show it.</param>
/// <param name="Loss">Percent of the datagrams.</param>
/// <param name="Jitter">Each datagram may take so many milliseconds longer.</param>
internal sealed record Line(int Ping, int Loss, int Jitter)
{
    /// <summary>Even on the shortest wire an answer waits for the next frame.</summary>
    private const int ShortestPing = 16;

    private static readonly int[] pings = [16, 60, 120, 200, 300], losses = [0, 2, 5];

    /// <summary>Those whose figures we know apart.</summary>
    public static (int Ping, int Loss)[] Kinds { get; } = [.. from loss in losses from ping in pings select (ping, loss)];

    /// <summary>The longest that a question and its answer take.</summary>
    public float TripSeconds => (Ping + 2 * Jitter) / 1000f;

    public void Spoil(Wires wires)
    {
        wires.Delay = (Ping - ShortestPing) / 2000f;
        wires.Jitter = Jitter / 1000f;
        wires.DatagramLoss = Loss / 100f;
    }

    public override string ToString() => $"ping {Ping} ms, loss {Loss} %, jitter {Jitter} ms";
}
