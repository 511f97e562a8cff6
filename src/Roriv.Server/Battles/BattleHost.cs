using System.Net;

namespace Roriv.Server.Battles;

/// <summary>Puts one datagram on the wire. The bytes are only valid during the call.</summary>
public delegate void SendDatagram(EndPoint to, ReadOnlySpan<byte> datagram);

/// <summary>The battle server without its socket: takes bytes and time, gives bytes. Call it from one thread at a time.</summary>
/// <param name="contentFolder">The folder that holds heroes.json, bullets.json and maps/.</param>
public sealed class BattleHost(string contentFolder, TimeProvider time, Random random, SendDatagram send, SettleBattle settle)
{
    private readonly List<Battle> battles = [];

    /// <summary>How often <see cref="Advance"/> should be called.</summary>
    public static TimeSpan Pace { get; } = TimeSpan.FromMilliseconds(10);

    /// <summary>The battles that have not ended yet.</summary>
    public IEnumerable<Battle> Running => battles;

    public Battle Start(BattleSetup setup)
    {
        _ = (contentFolder, time, random, send, settle);
        var battle = new Battle(setup);
        battles.Add(battle);
        return battle;
    }

    /// <summary>The running battle in which this player has a seat that he may join or rejoin.</summary>
    public Battle? RunningBattleOf(string playerId) =>
        Running.FirstOrDefault(battle => battle.Setup.Seats.Any(seat => seat.Key?.PlayerId == playerId));

    /// <summary>Takes one datagram from a client. Anything malformed is dropped.</summary>
    public void Receive(EndPoint from, ReadOnlySpan<byte> datagram)
    {
    }

    /// <summary>Plays every battle up to the present moment.</summary>
    public void Advance()
    {
    }
}
