using System.Net;

namespace Roriv.Server.Tests.Battles;

/// <summary>Speaks to the battle server as the game does, in real bytes, and keeps all that it is told.</summary>
internal sealed class ScriptedClient
{
    private readonly BattleRig rig;
    private readonly JoinRequest request;
    private readonly FrameSplitter splitter;
    private readonly Wire wire = new();
    private readonly List<byte> joinData = [];
    private int part;
    private int steps;
    private uint lastEventId;

    public ScriptedClient(BattleRig rig, EndPoint address, SeatKey key, bool asViewer)
    {
        this.rig = rig;
        Address = address;
        request = new JoinRequest(key.PlayerId, key.GameId, 0, asViewer ? 1 : null);
        splitter = new FrameSplitter(Read, error => throw error);
    }

    public EndPoint Address { get; }
    public JoinAnswer? Answer { get; private set; }
    public List<FrameType> FrameTypes { get; } = [];
    public List<StatusFrame> Snapshots { get; } = [];
    public List<StatusEvent> Events { get; } = [];
    public List<MovementEvent> Moves { get; } = [];
    public ResultFrame? Result { get; private set; }
    public RestartReason? Restart { get; private set; }

    /// <summary>Sent with every sample.</summary>
    public InputDatagram Sticks { get; } = new();

    public bool IsSilent { get; set; }
    public bool SendsSamples { get; set; } = true;
    public BattleStatus Status => Snapshots[^1].status;

    public void Press(PressedButton button, Vector2 aim = default, float magnitude = 1, byte holdStep = 0) =>
        Send(new InputDatagram { pressedButton = button, aimDirection = aim, magnitude = magnitude, holdStep = holdStep });

    public void Send(InputDatagram input) => Send(ClientDatagrams.Input(wire, input));

    public void Send(ReadOnlySpan<byte> datagram) => rig.Post(this, datagram.ToArray());

    public void Receive(byte[] datagram) => splitter.Feed(datagram);

    public void Step()
    {
        if (IsSilent || ++steps % 4 != 0)
            return;

        Send(Answer is null ? ClientDatagrams.Join(wire, request with
        {
            Part = part,
        }) : ClientDatagrams.Acknowledge(wire, lastEventId));
        if (Answer is not null && steps % 8 == 0 && SendsSamples && request.ViewerPid is null)
        {
            Sticks.tick++;
            Send(Sticks);
        }
    }

    private void Read(FrameType type, ReadOnlyMemory<byte> body)
    {
        FrameTypes.Add(type);
        var reader = new Wire(body) { MapHeight = Answer?.map.height ?? 0 };
        if (type == FrameType.JoinPart && body.Span[0] == part)
            Collect(body.Span);
        else if (type == FrameType.Status)
            Snapshots.Add(reader.Transfer(new StatusFrame(Answer!.map.gameMode)));
        else if (type == FrameType.Events)
            Events.AddRange(EventsFrame.Read(reader, ref lastEventId));
        else if (type == FrameType.Result)
            Result = reader.Transfer(new ResultFrame());
        else if (type == FrameType.Restart)
            Restart = reader.Transfer(new RestartFrame()).Reason;

        if (type == FrameType.Movement)
        {
            List<MovementEvent> records = [];
            reader.List(records);
            Assert.Equal(records.Count, records.DistinctBy(record => record.pid).Count());
            Moves.AddRange(records);
        }
    }

    private void Collect(ReadOnlySpan<byte> body)
    {
        joinData.AddRange(body[2..]);
        if (++part < body[1])
            return;

        Answer = JoinAnswer.Read(joinData.ToArray(), mirrored: false);
        lastEventId = Answer.lastEventId;
        Sticks.tick = Answer.initialData.players.Values.Max(player => player.playerTick);
    }
}
