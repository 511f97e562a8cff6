using Roriv.Engine.Device;
using Roriv.Engine.Net;

namespace Roriv.Game.Battle;

/// <summary>
/// The battle scene's line to the battle server. It drains its socket once a frame and hands on what the frames say.
/// </summary>
public sealed partial class UDPClient : Component
{
    /// <summary>The index and count of a join part that was not the last.</summary>
    public Action<int, int>? OnJoinPacketComplete;

    public Action<Map, BattleInitData>? JoinComplete;
    public Action<BattleStatus>? GetStatusComplete;
    public Action<List<MovementEvent>>? GetMovementEventComplete;
    public Action<List<StatusEvent>>? ReceiveEventsComplete;
    public Action? WaitForResultComplete;

    /// <summary>Raised once and then emptied, like <see cref="EndTutorialBattle"/>.</summary>
    public Action<GameResult>? GetResultComplete;

    public Action<bool>? EndTutorialBattle;
    public Action<RestartReason>? RestartComplete;

    /// <summary>The part of the join answer to ask for next.</summary>
    public int joinBattlePacketIndex;

    /// <summary>Events up to this id have arrived.</summary>
    public uint lastEventId;

    public Map map = new();

    /// <summary>The connection was given up, which closes the send gate for good.</summary>
    public bool isDisconnect;

    private readonly FrameSplitter splitter;
    private readonly Wire outgoing = new();
    private readonly InputDatagram input = new();
    private IDatagramSocket? socket;

    public UDPClient() => splitter = new FrameSplitter(Dispatch, Report);

    public static UDPClient Instance => Existing ?? throw new InvalidOperationException("The scene has no battle transport.");

    public static UDPClient? Existing => Runtime.Local<Current>().Transport is { Exists: true } transport ? transport : null;

    /// <summary>The send gate is open: from <see cref="Connect"/> until the result or the end of a tutorial battle.</summary>
    public bool IsAvailable { get; set; }

    /// <summary>
    /// Turns the server's x values into this client's. Everything that the callbacks hand out is turned already.
    /// </summary>
    public Mirror Mirror => outgoing.Mirror;

    /// <summary>Whether this client sees the map mirrored left to right.</summary>
    public bool inverseState => Mirror.IsActive;

    private static SBattleData Store => Data.Instance.SBattleData;

    public void Connect(string ip, int port)
    {
        statistics = new PingStatistics();
        pingTime = heardAt = Clock.Uptime;
        IsAvailable = true;
        isDisconnect = false;
        socket?.Dispose();
        socket = Machine.Network.OpenDatagrams(ip, port);
        Repeat(Ping, PingInterval, PingInterval);
    }

    public void JoinBattle(string playerId, string gameId, int packetIndex) =>
        SendData(ClientDatagrams.Join(outgoing, new JoinRequest(playerId, gameId, packetIndex)));

    public void JoinBattleAsViewer(string playerId, string gameId, int packetIndex, byte pid) =>
        SendData(ClientDatagrams.Join(outgoing, new JoinRequest(playerId, gameId, packetIndex, pid)));

    /// <param name="tick">The movement sample's; 0 for a datagram that only carries a button.</param>
    public void SendInput(
        Vector2 velocity, Vector2 aimDirection, PressedButton pressedButton, bool isRevive = false, ushort tick = 0,
        float magnitude = 0, byte holdStep = 0, ReadOnlySpan<PetInput> petInput = default)
    {
        (input.velocity, input.aimDirection, input.pressedButton) = (velocity, aimDirection, pressedButton);
        (input.isRevive, input.tick, input.magnitude, input.holdStep) = (isRevive, tick, magnitude, holdStep);
        input.pets.Clear();
        input.pets.AddRange(petInput);
        SendData(ClientDatagrams.Input(outgoing, input));
    }

    /// <summary>A button on its own, without movement or aim.</summary>
    public void SendButton(PressedButton button) => SendInput(Vector2.Zero, Vector2.Zero, button);

    protected override void OnCreated()
    {
        if (Existing is null)
            Runtime.Local<Current>().Transport = this;
        else
            Remove();
    }

    protected override void OnFrame()
    {
        // Counted once, so that a flood cannot hold up the frame.
        for (var waiting = socket?.Available ?? 0; waiting > 0 && socket!.TryReceive(out var datagram); waiting--)
        {
            heardAt = Clock.Uptime;
            splitter.Feed(datagram);
        }
    }

    protected override void OnDestroyed() => socket?.Dispose();

    /// <summary>A damaged frame is the network's doing and is dropped quietly; any other failure is ours.</summary>
    private static void Report(Exception failure)
    {
        if (failure is not InvalidDataException)
            Log.Error(failure);
    }

    private void SendLastEventId() => SendData(ClientDatagrams.Acknowledge(outgoing, lastEventId));

    private void SendData(ReadOnlySpan<byte> datagram)
    {
        if (IsAvailable && !isDisconnect && socket is { IsConnected: true })
            socket.Send(datagram);
    }

    private sealed class Current
    {
        public UDPClient? Transport;
    }
}
