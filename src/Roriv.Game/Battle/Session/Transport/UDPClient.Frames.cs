namespace Roriv.Game.Battle;

// The join, the events, and the frames that end a battle.
public sealed partial class UDPClient
{
    private const float AcknowledgementsPerInterval = 2.2f;

    private readonly List<byte> joinData = [];

    private void Dispatch(FrameType type, ReadOnlyMemory<byte> body)
    {
        var wire = new Wire(body) { Mirror = Mirror, MapHeight = map.height };
        switch (type)
        {
            case FrameType.Pong:
                OnPong();
                break;
            case FrameType.JoinPart:
                OnJoinPart(index: wire.Count(0), count: wire.Count(0), wire.Unread.Span);
                break;
            case FrameType.Status when GetStatusComplete is not null:
                OnStatus(wire);
                break;
            case FrameType.Movement when GetMovementEventComplete is not null:
                List<MovementEvent> records = [];
                wire.List(records);
                GetMovementEventComplete(records);
                break;
            case FrameType.Events when ReceiveEventsComplete is not null:
                if (EventsFrame.Read(wire, ref lastEventId) is [_, ..] fresh)
                    AnnounceEvents(fresh);
                break;
            case FrameType.WaitForResult:
                CancelCall(SendLastEventId);
                statistics.Abandon();
                WaitForResultComplete?.Invoke();
                break;
            case FrameType.Result:
                OnResult(wire);
                break;
            case FrameType.EndTutorialBattle:
                OnEndTutorialBattle(wire);
                break;
            case FrameType.Restart:
                OnRestart(wire.Transfer(new RestartFrame()).Reason);
                break;
        }
    }

    private void OnJoinPart(int index, int count, ReadOnlySpan<byte> chunk)
    {
        if (index != joinBattlePacketIndex || index >= count)
            return;

        if (index == 0)
            joinData.Clear();
        joinData.AddRange(chunk);
        joinBattlePacketIndex++;
        if (index < count - 1)
            OnJoinPacketComplete?.Invoke(index, count);
        else if (JoinComplete is not null)
            CompleteJoin();
    }

    private void CompleteJoin()
    {
        try
        {
            var mirrored = Store.myTeamid == 1 && ModeRules.Of(Store.matchMake.mode).Mirrored;
            var answer = JoinAnswer.Read(joinData.ToArray(), mirrored);
            (map, lastEventId, lastTick) = (answer.map, answer.lastEventId, 0);
            told = (answer.initialData.gameTime, Clock.UtcNow);
            outgoing.Mirror = new Mirror(mirrored, map.width);
            Repeat(SendLastEventId, 0, answer.initialData.interpolationInterval / AcknowledgementsPerInterval);
            JoinComplete?.Invoke(map, answer.initialData);
        }
        catch (Exception failure)
        {
            joinBattlePacketIndex = 0;
            Report(failure);
        }
    }

    private void OnResult(Wire wire)
    {
        CancelCall(SendLastEventId);
        if (GetResultComplete is null)
            return;

        statistics.Abandon();
        GetResultComplete(GameResult.From(wire.Transfer(new ResultFrame()), Store.myPid));
        GetResultComplete = null;
        IsAvailable = false;
    }

    private void OnEndTutorialBattle(Wire wire)
    {
        CancelCall(SendLastEventId);
        if (EndTutorialBattle is null)
            return;

        EndTutorialBattle(wire.Transfer(new TutorialEndFrame()).IsWin);
        EndTutorialBattle = null;
        IsAvailable = false;
        Data.Instance.SetSocketState(SocketTypes.None, socketIOFullEnable: false);
    }

    private void OnRestart(RestartReason reason)
    {
        // The battle goes on after a reason that this version does not know, so its events must still be acknowledged.
        if (Enum.IsDefined(reason))
            CancelCall(SendLastEventId);
        if (RestartComplete is not null && reason == RestartReason.Disconnect)
            statistics.Report();
        RestartComplete?.Invoke(reason);
    }
}
