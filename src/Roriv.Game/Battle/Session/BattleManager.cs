namespace Roriv.Game.Battle;

/// <summary>Drives one battle: joins it, builds it, hands the server's frames to the world and the HUD, and ends it.</summary>
public sealed partial class BattleManager : Component
{
    /// <summary>A clock that is further off than this is put right at once.</summary>
    private const float MostJitter = 0.15f;

    // Raised by the controls.
    public Action? SaveCostumeJoystickConfig, JoyStickPointerDownEvent, PetFireTapEvent;
    public Action? FirePointerDownEvent, FireReleaseEvent, FireTapEvent;
    public Action? RagePointerDownEvent, RageReleaseEvent, RageTapEvent;
    public Action? OnDeathLogUpdateEvent;

    // Raised by the driver, once the participants have taken the same frame.
    public Action? OnJoinCompleteEvent, GetPlayerStatusEvent, ReceiveEventsComplete, WaitForResultEvent, GetResultCompleteEvent;
    public Action<List<MovementEvent>>? GetMovementEventComplete;
    public Action<bool>? EndTutorialBattleEvent;

    /// <summary>Raised by a participant with his team, his capsule and whether he is the player's own hero.</summary>
    public Action<byte, CapsuleController, bool>? AliveEvent, CapsuleEvent, DeathEvent;

    /// <summary>The client's battle clock. It runs on between snapshots, and each of them sets it right.</summary>
    public float gameTime;

    public float serverGameTime;
    public bool isJoinComplete;
    public bool kickedBattle;

    public BattleManager()
    {
        Runtime.Local<Current>().Driver = this;
        var mode = ModeRules.PlayedAs(Store.matchMake.mode);
        Mode = VisualDataBattle.Instance.BattleModeData.Of(mode);
    }

    /// <summary>It stays reachable while its scene is being torn down.</summary>
    public static BattleManager Instance =>
        Runtime.Local<Current>().Driver ?? throw new InvalidOperationException("No battle has begun.");

    public static BattleManager? Existing => Runtime.Local<Current>().Driver is { Exists: true } driver ? driver : null;

    public SBattleData Store { get; } = Data.Instance.SBattleData;

    /// <summary>What the client shows in this battle's mode.</summary>
    public BattleModeModel Mode { get; }

    public Map map => Store.map;

    /// <summary>Until then an ability of the player's shows him all his enemies.</summary>
    public float SightEnd { get; private set; }

    public void SetGameTime(float time) => gameTime = serverGameTime = time;

    protected override void OnCreated()
    {
        // The store outlives a battle, and this one must not begin with the last one's end.
        Store.battleStatus = new();
        Store.gameEvents = [];
        ObjectPooling.Start(mapParent);
    }

    protected override void OnFirstFrame()
    {
        var transport = UDPClient.Instance;
        transport.RestartComplete = OnRestartComplete;
        transport.OnJoinPacketComplete = (_, _) => JoinBattle(NextPartDelay);
        transport.JoinComplete = OnJoinComplete;
        transport.GetStatusComplete = OnGetStatusComplete;
        transport.GetMovementEventComplete = OnGetMovementEventComplete;
        transport.WaitForResultComplete = () => Announce(WaitForResultEvent);
        Connect();

        FuseManager.Init();
        Ballmanager.Init();
        BoostManager.Init();
        foreach (var pool in VisualDataBattle.Instance.DamageData.damages.Concat(VisualDataBattle.Instance.VFXData.vfxes))
            ObjectPooling.StartPooling(pool);
    }

    protected override void OnFrame()
    {
        if (gameTime < serverGameTime + 2 * GridPhysics.maxPredictTime)
            gameTime += Clock.DeltaTime;
    }

    /// <summary>A listener that fails does not cost the others their frame.</summary>
    private static void Announce(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Log.Guard(listener);
    }

    private void OnGetStatusComplete(BattleStatus status)
    {
        if (!isJoinComplete)
            return;
        Store.battleStatus = status;
        KeepTime(status.gameTime);
        if (kickedBattle)
            return;
        foreach (var body in bodies)
            Log.Guard(static body => body.OnGetStatus(), body);
        ShowFirstTutorialStep();
        Announce(GetPlayerStatusEvent);
    }

    /// <summary>Snapshots come early and late by turns. If the clock hopped with them, so would all that flies.</summary>
    private void KeepTime(float serverTime)
    {
        var error = serverTime - gameTime;
        var isFirst = serverGameTime == Store.initialData.gameTime;
        gameTime += isFirst || MathF.Abs(error) > MostJitter ? error : 0.1f * error;
        serverGameTime = serverTime;
    }

    private void OnGetMovementEventComplete(List<MovementEvent> movementEvents)
    {
        if (!isJoinComplete || kickedBattle)
            return;
        foreach (var movement in movementEvents)
            GetPlayerByPId(movement.pid)?.OnMovement(movement);
        Log.Guard(GetMovementEventComplete, movementEvents);
    }

    private void OnReceiveEventsComplete(List<StatusEvent> statusEvents)
    {
        Store.gameEvents = statusEvents;
        if (kickedBattle)
            return;
        foreach (var statusEvent in statusEvents)
            Log.Guard(static call => call.driver.Deliver(call.statusEvent), (driver: this, statusEvent));
        Announce(ReceiveEventsComplete);
    }

    /// <summary>
    /// One event at a time, so that a body which an event brings in gets the events after it in the same frame.
    /// </summary>
    private void Deliver(StatusEvent statusEvent)
    {
        switch (statusEvent)
        {
            case PetSpawnEvent spawn:
                PetManager.Spawn(spawn);
                break;
            case PlayerInSightEvent reveal when IAm(reveal.pid):
                SightEnd = reveal.eventTime + reveal.time;
                break;
            case PetDeadEvent death:
                PetManager.DeadPet(death);
                break;
            case PlayerTransformEvent transform:
                TransformHeroManager.TransformHero(transform).Forget();
                break;
            case PlayerInverseTransformEvent inverse:
                TransformHeroManager.InverseTransformHero(inverse.pid);
                break;
            case PlayerRespawningEvent respawn:
                TransformHeroManager.InverseTransformHero(respawn.pid);
                goto default;
            default:
                foreach (var body in bodies)
                    body.OnEvent(statusEvent);
                break;
        }
    }

    private sealed class Current
    {
        public BattleManager? Driver;
    }
}
