using Roriv.Engine.Net;
using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Battle;

/// <summary>The test plays the battle server itself.</summary>
public sealed class TransportTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();
    private readonly List<byte[]> sent = [];
    private readonly UDPClient transport;
    private MemoryDatagramSocket socket = null!;

    public TransportTests()
    {
        game.Wires.Network.DatagramsOpened = opened => (socket = opened).Sent += sent.Add;
        transport = game.Show(new UDPClient());
        transport.JoinComplete = (_, _) => { };
        transport.GetStatusComplete = _ => { };
        transport.Connect("127.0.0.1", 9000);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_join_takes_its_parts_in_order_and_starts_afresh_after_a_bad_one()
    {
        var (store, joins) = (Data.Instance.SBattleData, 0);
        (store.myTeamid, store.matchMake.mode) = (1, GameMode.KillPoint);
        transport.JoinComplete = (_, _) => joins++;
        Deliver(FrameType.JoinPart, [0, 1, 200, 200]);
        Assert.Equal(0, transport.joinBattlePacketIndex);

        var answer = Answer(GameMode.KillPoint);
        byte[][] parts = [[0, 2, .. answer[..9]], [1, 2, .. answer[9..]]];
        foreach (var part in (int[])[1, 0, 0, 1, 1])
            Deliver(FrameType.JoinPart, parts[part]);
        Assert.Equal((1, true, 7u), (joins, transport.inverseState, transport.lastEventId));

        transport.SendInput(Vector2.UnitX, default, PressedButton.None);
        Assert.Equal(-1, BitConverter.ToSingle(sent[^1], 3));
    }

    [Fact]
    public void The_socket_is_closed_with_its_scene()
    {
        transport.Node.Destroy();
        game.Frames();
        Assert.False(socket.IsConnected);
    }

    [Fact]
    public void Late_snapshots_are_dropped_and_objects_announced_only_when_they_change()
    {
        List<string> heard = [];
        transport.GetStatusComplete = _ => heard.Add("status");
        transport.onFuseCountdownUpdatedAct = (started, value) => heard.Add($"{started} {value}");
        transport.onPachinkoTowersUpdateAct = _ => heard.Add("tower");
        transport.onFuseDataUpdatedAct = fuses =>
        {
            heard.Add("fuses");
            fuses[0] = fuses[0] with { idx = 5 };
        };
        Join(GameMode.Fuse);

        foreach (var (tick, countdown) in new[] { (5, 6), (5, 6), (4, 3), (6, 5) })
        {
            var frame =
                new StatusFrame(GameMode.Fuse) { tick = (ushort)tick, countdownStarted = true, countdownValue = countdown };
            frame.fuses.Add(new FuseData { ownerPid = 1 });
            frame.status.towers.Add(new Tower { towerType = TowerType.Pachinko, count = (byte)tick });
            Deliver(FrameType.Status, Wire.ToBytes(frame));
        }

        Assert.Equal(["True 6", "tower", "fuses", "status", "status", "True 5", "tower", "status"], heard);
    }

    [Theory]
    [InlineData(1234, true)]
    [InlineData(28780, false)]
    public void Only_a_known_restart_stops_the_acknowledgements(int reason, bool goOn)
    {
        Join(GameMode.Hunt);
        Deliver(FrameType.Restart, BitConverter.GetBytes((ushort)reason));
        sent.Clear();
        game.Wait(0.2f);
        Assert.Equal(goOn, sent.Exists(datagram => datagram is [3, 4, 0, 7, 0, 0, 0]));
    }

    [Fact]
    public void The_result_is_delivered_once_and_closes_the_gate()
    {
        List<GameResult> results = [];
        transport.GetResultComplete = results.Add;
        Data.Instance.SBattleData.myPid = 2;
        var rewards = new PlayerRewards { Quests = [default], Tournament = new(1, 1, "", "cup", 60, """{"FA":"جام"}""") };
        var team =
            new TeamResult { teamid = 1, players = [new() { pid = 1, rewards = rewards }, new() { pid = 2, rewards = rewards }] };
        var body = Wire.ToBytes(new ResultFrame { teams = { team } });
        foreach (var bytes in (byte[][])[body[..^3], body, body])
            Deliver(FrameType.Result, bytes);

        var players = Assert.Single(results).Teams[0].players;
        Assert.Equal([0, 1], players.Select(player => player.quests.Count));
        Assert.Equal(
            (1, ChestType.None, "جام"),
            (players[1].teamid, players[1].chestType, players[1].tournamentResultData.tournamentName.FA));
        transport.SendButton(PressedButton.Reload);
        Assert.Empty(sent);

        transport.Node.Destroy();
        game.Frames();
        Assert.False(socket.IsConnected);
    }

    [Fact]
    public void Ten_silent_seconds_lose_the_connection_but_a_pause_does_not()
    {
        game.Wait(8.5f).Skip(TimeSpan.FromSeconds(30)).Wait(8);
        Assert.False(transport.isDisconnect);

        game.WaitForText(Strings.Get("Kicked", "Connection Lost"), seconds: 5);
        sent.Clear();
        game.Wait(3);
        Assert.Empty(sent);
    }

    [Fact]
    public void Pings_are_reported_once_after_twenty_seconds()
    {
        var statistics = new PingStatistics();
        statistics.Add(5);
        statistics.Open();
        Array.ForEach([80, 120, 100, 90, 110, 300], statistics.Add);
        game.Skip(TimeSpan.FromSeconds(21));
        Array.ForEach([95, 95], statistics.Add);

        Assert.Equal(
            ["Ping:Minimum 80", "Ping:Maximum 300", "Ping:Average 127", "Ping:Jitter 22"],
            game.AnalyticsCalls.Where(call => call.Name.StartsWith("Ping"))
                .Select(call => $"{call.Name} {call.Values.Single().Value}"));
    }

    [Fact]
    public void At_most_three_samples_wait_and_each_is_predicted_once()
    {
        var history = MovementStatus.Instance;
        history.Init(() => Vector2.UnitX, tick: 65534);
        Assert.Equal([(65535, false), (1, false), (2, false), (2, true)], Take(4));

        foreach (var acknowledged in (ushort[])[0, 77, 1])
        {
            Data.Instance.SBattleData.battleStatus.playerTick = acknowledged;
            history.SyncJoystickStatus();
        }

        Assert.Equal([(3, false), (4, false), (4, true)], Take(3));

        List<(int, bool)> Take(int count) =>
            Enumerable.Range(0, count)
                .Select(_ => history.GetJoystickStatus())
                .Select(next => ((int)next.Sample.tick, next.WasPredicted))
                .ToList();
    }

    private static byte[] Answer(GameMode mode) => Wire.ToBytes(new JoinAnswer
    {
        map = new Map { width = 3, height = 2, gameMode = mode, blocks = new MapBlock[3, 2] },
        initialData = new BattleInitData { interpolationInterval = 0.098f },
        lastEventId = 7,
    });

    private void Join(GameMode mode) => Deliver(FrameType.JoinPart, [0, 1, .. Answer(mode)]);

    private void Deliver(FrameType type, byte[] body)
    {
        socket.Deliver([.. BitConverter.GetBytes((ushort)(body.Length + 1)), (byte)type, .. body]);
        game.Frames();
    }
}
