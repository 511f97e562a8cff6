namespace Roriv.Game.Battle;

/// <summary>Keeps the balls as snapshots and events say, and tells who has one.</summary>
public sealed class BallManager : Component
{
    public Action<PlayerManager>? OnPlayerGetBall;
    public Action<PlayerManager>? OnPlayerLoseBall;

    private readonly Dictionary<int, BallController> _ballItemLookUp = [];

    /// <summary>From a goal to the kick-off, when the server lets nobody act.</summary>
    public bool IsPlayStopped { get; private set; }

    private static BattleManager Battle => BattleManager.Instance;

    private PoolSystem<BallController> Pool =>
        field ??= PoolManager.Instance.CreatePoolSystem<BallController>(Battle.mapParent, count: 1)!;

    public void Init()
    {
        this.Listen(UDPClient.Instance, client => ref client.onBallDataUpdatedAct, OnBallDataUpdated);
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
        this.Listen(UDPClient.Instance, client => ref client.onFootballCountdownUpdatedAct, (_, _) => IsPlayStopped = true);
        this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, WatchForKickOff);
    }

    public void OnBallDataUpdated(List<BallData> datas, float time)
    {
        if (_ballItemLookUp.Count == 0)
            datas.ForEach(data => AddBall(data, time));

        foreach (var data in datas)
        {
            if (BallOf(data.idx, time) is not { } ball)
                continue;

            if (data.isOnGround)
            {
                Release(ball, data, time);
            }
            else if (Battle.GetPlayerByPId(data.ownerPid) is { } carrier)
            {
                TakeAway(ball, heir: carrier);
                ball.UpdataBallData(data, time);
                OnPlayerGetBall?.Invoke(carrier);
                carrier.ChangePlayerBallState(true);
            }
        }
    }

    private void WatchForKickOff() =>
        IsPlayStopped &= Battle.GetPlayerStatus(Battle.Store.myPid) is not { state: PlayerStatusType.Alive, displacement: false };

    /// <summary>None for news that a later report has overtaken on the way.</summary>
    private BallController? BallOf(int id, float newsTime) =>
        _ballItemLookUp.GetValueOrDefault(id) is { } ball && newsTime >= ball.ReportedAt ? ball : null;

    private void AddBall(BallData data, float time)
    {
        var ball = _ballItemLookUp[data.idx] = Pool.GetItem();
        ball.SetActive(true);
        ball.UpdataBallData(data, time);
        ball.Node.Add(new BallIndicator(ball.Node));
    }

    private void OnReceiveEventsComplete()
    {
        foreach (var battleEvent in Data.Instance.SBattleData.gameEvents)
        {
            IsPlayStopped |= battleEvent is FootballGoalScoreEvent;
            if (battleEvent is BallChangeStatusEvent change && BallOf(change.ballId, change.eventTime) is { } ball)
                OnBallChanged(ball, change);
        }
    }

    private void OnBallChanged(BallController ball, BallChangeStatusEvent change)
    {
        var data = new BallData { idx = change.ballId, ownerPid = change.owner, friction = ball.friction };
        if (change.owner == 0)
        {
            (data.xPos, data.yPos) = (change.position.X, change.position.Y);
            (data.xVel, data.yVel) = (change.velocity.X, change.velocity.Y);
            Release(ball, data, change.eventTime);
        }
        else if (Battle.GetPlayerByPId(change.owner) is { } carrier)
        {
            TakeAway(ball, heir: carrier);
            if (ball.ballData.ownerPid != change.owner)
                OnPlayerGetBall?.Invoke(carrier);
            ball.UpdataBallData(data, change.eventTime);
            carrier.ChangePlayerBallState(true);
        }
    }

    private void Release(BallController ball, BallData data, float time)
    {
        TakeAway(ball);
        if (data.xVel != 0 || data.yVel != 0)
            ball.Carrier?.NoteKick();
        ball.UpdataBallData(data, time);
    }

    /// <summary>Who had it may have lost it unheard, and another has it by now.</summary>
    private void TakeAway(BallController ball, PlayerManager? heir = null)
    {
        if (ball.Carrier is not { } carrier || carrier == heir)
            return;
        OnPlayerLoseBall?.Invoke(carrier);
        carrier.ChangePlayerBallState(false);
    }
}
