using System.Buffers.Binary;

namespace Roriv.Rules.Status;

/// <summary>The state of a battle at one moment.</summary>
public struct BattleStatus()
{
    public float gameTime;
    public bool gameEndState;
    public byte playerCount;
    public Dictionary<byte, BattlePlayer> players = [];
    public Dictionary<byte, BattlePlayer> pets = [];

    /// <summary>Null in a mode without scores.</summary>
    public List<TeamData>? points;

    public List<Tower> towers = [];

    /// <summary>The receiver's newest movement sample that the server has applied; 0 when there is none.</summary>
    public ushort playerTick;
}

/// <summary>A snapshot: the battle's state, and what only the feeds and the mode's objects need.</summary>
/// <param name="mode">Decides the layout of the scores.</param>
public sealed class StatusFrame(GameMode mode) : IWireRecord
{
    private const int TickOffset = 5;

    public BattleStatus status = new();
    public ushort tick;

    /// <summary>The countdown to a win in Fuse, or to the kick-off in Football.</summary>
    public bool countdownStarted;

    public int countdownValue;
    public readonly List<DeathLog> deaths = [];
    public readonly List<ReviveLog> revives = [];
    public readonly List<FuseData> fuses = [];
    public readonly List<BallData> balls = [];

    /// <summary>Lets a late snapshot be dropped without reading it.</summary>
    public static ushort TickOf(ReadOnlySpan<byte> body) => body.Length >= TickOffset + sizeof(ushort)
        ? BinaryPrimitives.ReadUInt16LittleEndian(body[TickOffset..])
        : throw new InvalidDataException("The snapshot ends before its tick.");

    public void Transfer(Wire wire)
    {
        wire.Float(ref status.gameTime);
        wire.Spare(1);
        wire.Flag(ref status.gameEndState);
        wire.Spare(6);
        wire.UInt16(ref tick);
        status.playerCount = TransferBodies(wire, status.players, pets: false);
        TransferScores(wire);
        wire.List(deaths);
        wire.List(revives);
        Tower.TransferGroups(wire, status.towers, inJoin: false);
        wire.List(fuses);
        wire.List(balls);
        wire.UInt16(ref status.playerTick);
        TransferBodies(wire, status.pets, pets: true);
    }

    private static byte TransferBodies(Wire wire, Dictionary<byte, BattlePlayer> bodies, bool pets)
    {
        var count = wire.Count(bodies.Count);
        if (wire.IsReading)
        {
            bodies.EnsureCapacity(count);
            for (var i = 0; i < count; i++)
            {
                var body = Transfer(default);
                bodies[body.pid] = body;
            }
        }
        else
        {
            foreach (var body in bodies.Values)
                Transfer(body);
        }

        return (byte)count;

        BattlePlayer Transfer(BattlePlayer body)
        {
            if (pets)
                body.TransferAsPet(wire);
            else
                body.TransferAsHero(wire);
            return body;
        }
    }

    private void TransferScores(Wire wire)
    {
        var hasCountdown = mode is GameMode.Fuse or GameMode.Football;
        var ranked = ModeRules.PlayedAs(mode) == GameMode.Hunt;
        var scored =
            mode is GameMode.KillPoint or GameMode.CaptureTheFlag or GameMode.Tutorial1 or GameMode.Tutorial2 or GameMode.Try;
        if (!hasCountdown && !ranked && !scored)
        {
            wire.Spare(8);
            return;
        }

        foreach (ref var team in wire.Entries(status.points ??= []))
        {
            wire.Byte(ref team.teamid);
            if (ranked)
                wire.Byte(ref team.rank);
            wire.Byte(ref team.point);
        }

        if (hasCountdown)
        {
            wire.Bits(ref countdownValue, 7);
            wire.Flag(ref countdownStarted);
        }
    }
}
