using System.Buffers.Binary;
using System.Net;
using Roriv.Server.Battles.Clients;

namespace Roriv.Server.Battles;

/// <summary>Puts one datagram on the wire. The bytes are only valid during the call.</summary>
public delegate void SendDatagram(EndPoint to, ReadOnlySpan<byte> datagram);

/// <summary>The battle server without its socket: takes bytes and time, gives bytes. Call it from one thread at a time.</summary>
/// <param name="contentFolder">The folder that holds heroes.json, companions.json, bullets.json, levels.json and maps/.</param>
public sealed class BattleHost(string contentFolder, TimeProvider time, Random random, SendDatagram send, SettleBattle settle)
{
    private readonly List<(Battle Battle, long StartedAt)> battles = [];

    /// <summary>How often <see cref="Advance"/> should be called.</summary>
    public static TimeSpan Pace { get; } = TimeSpan.FromMilliseconds(10);

    public BattleContent Content => field ??= new BattleContent(contentFolder);

    /// <summary>The battles that have not ended yet, oldest first.</summary>
    public IEnumerable<Battle> Running => battles.Select(entry => entry.Battle).Where(battle => !battle.IsOver);

    public Battle Start(BattleSetup setup)
    {
        var rules = ModeRules.Of(setup.Mode);
        var teams = setup.Seats.CountBy(seat => seat.Team).ToList();
        if (teams.Count == 0 || teams.Exists(team => team.Key < 0 || team.Key >= rules.Teams || team.Value > rules.TeamSize))
            throw new ArgumentException($"{setup.Mode} takes {rules.Teams} teams of up to {rules.TeamSize}.");

        var maps = Content.Maps.Where(map => map.Mode == rules.Mode && (setup.Map ?? map.Name) == map.Name).ToList();
        if (maps.Count == 0)
            throw new ArgumentException($"{setup.Mode} has no map {setup.Map}.");

        // Each battle draws from a source of its own, so that it replays alike whatever else the server does.
        var world = new World(Content, maps[random.Next(maps.Count)], setup, new Random(random.Next()));
        var battle = new Battle(setup, world, send, settle);
        battles.Add((battle, time.GetTimestamp()));
        return battle;
    }

    /// <summary>The running battle in which this player has a seat that he may join or rejoin.</summary>
    public Battle? RunningBattleOf(string playerId) => Running.LastOrDefault(battle => battle.Seats(playerId));

    /// <summary>
    /// Takes one datagram from a client. Anything malformed, or from an endpoint that has not joined, is dropped.
    /// </summary>
    public void Receive(EndPoint from, ReadOnlySpan<byte> datagram)
    {
        if (!ClientDatagrams.TryOpen(datagram, out var type, out var payload))
            return;

        var client = battles.Select(entry => entry.Battle.ClientAt(from)).FirstOrDefault(found => found is not null);
        if (type is DatagramType.Join or DatagramType.JoinAsViewer)
        {
            Join(from, JoinRequest.Parse(payload, asViewer: type == DatagramType.JoinAsViewer), client);
            return;
        }

        client?.HeardAt = client.Battle.Age;
        if (type == DatagramType.Ping)
            client?.Send(FrameType.Pong);
        else if (type == DatagramType.Acknowledge && payload.Length == sizeof(uint))
            client?.Acknowledge(BinaryPrimitives.ReadUInt32LittleEndian(payload));
        else if (type == DatagramType.Input && client is not null && InputDatagram.Parse(payload) is { } input)
            client.Battle.Take(client, input);
    }

    /// <summary>
    /// Plays every battle up to the present moment. A battle that fails is given up before the failure is passed on.
    /// </summary>
    public void Advance()
    {
        for (var i = battles.Count - 1; i >= 0; i--)
        {
            var (battle, startedAt) = battles[i];
            try
            {
                battle.AdvanceTo(time.GetElapsedTime(startedAt).TotalSeconds);
            }
            catch
            {
                battles.RemoveAt(i);
                battle.Abort();
                throw;
            }

            if (battle.IsFinished)
                battles.RemoveAt(i);
        }
    }

    private void Join(EndPoint from, JoinRequest? request, BattleClient? earlier)
    {
        if (request is null)
            return;

        var joined = battles.Select(entry => entry.Battle.Join(from, request)).FirstOrDefault(client => client is not null);
        if (joined is not null && joined != earlier)
            earlier?.Battle.Forget(earlier);
    }
}
