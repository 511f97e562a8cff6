namespace Roriv.Game.Battle;

/// <summary>Steers the player's own hero: sends one input for each interval, and walks it at once, ahead of the server.</summary>
public sealed partial class MyPlayerController(PlayerManager playerManager) : BasicPlayerController(playerManager)
{
    /// <summary>Seconds by which an answer may be late on a slow line before he stands still.</summary>
    private const double Patience = 0.02;

    /// <summary>Answers do not come evenly, so a line counts as slow early, and its inputs go out early.</summary>
    private const double Haste = 0.95;

    private PlayerPhysics physics = null!;
    private double lastSendInputTime = double.NegativeInfinity;

    /// <summary>Seconds from the last input to the next.</summary>
    private double beat;
    private (Vector2 Way, ushort Tick) sent;

    /// <summary>The button that the next regular input reports.</summary>
    private PressedButton pressedButton;

    /// <summary>The player is reviving a teammate. The controls set it, and every input carries it.</summary>
    public static bool isRevive
    {
        get => Runtime.Local<Reviving>().IsOn;
        set => Runtime.Local<Reviving>().IsOn = value;
    }

    private bool MayWalk =>
        IsAlive && (physics.HearsOfSamples || !playerData.displacement && playerData.stun is Stun.None or Stun.Silence);

    public override void Appear(Vector2 position, float speed)
    {
        base.Appear(position, speed);
        Battle.moveJs.Reset();

        // Before a kick-off he has only been told how fast he will be.
        physics.Prediction.speed = Battle.Ballmanager.IsPlayStopped ? 0 : speed;
    }

    public override void TakeOver(BasicPlayerController other)
    {
        base.TakeOver(other);
        if (other is not MyPlayerController before)
            return;
        (lastSendInputTime, beat, sent) = (before.lastSendInputTime, before.beat, before.sent);
        physics.TakeOver(before.physics);
        TakeOverShots(before);
    }

    public override void OnTeleport(Vector2 position) => physics.StopMove(position);

    public override void OnMovement(in MovementEvent movement)
    {
        if (!IsAlive || IsGameOver)
            physics.StopMove(movement.position);
        else
            physics.Correct(movement);
        MovementStatus.Instance.Acknowledge(movement.sample);
    }

    public override void OnGetStatus()
    {
        if (player.gameEndState)
        {
            physics.StopMove(Node.Position);
            player.playerView.PlayAliveEffect();
            LowerWeapon();
        }
        else
        {
            MovementStatus.Instance.SyncJoystickStatus();
            ShowMissedShot();
        }

        base.OnGetStatus();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        physics = new(Node, Battle.GridPhysics, UDPClient.Instance.Mirror, player.initialData.speed);
        if (!player.isTransformHero)
        {
            isRevive = false;
            MovementStatus.Instance.Init(static () => Battle.moveJs.Direction, player.initialData.playerTick);
        }

        this.Listen(Battle, battle => ref battle.AliveEvent, OnAliveEvent);
        SetUpWeapons();
    }

    protected override void OnFrame()
    {
        if (!Battle.isJoinComplete)
            return;
        physics.Step(Clock.DeltaTime);
        KeepTheBeat();
        if (IsGameOver)
            return;
        if (movementJoystick != Vector2.Zero)
            TabOnJoyStick("Move");
        UpdateAim();
        base.OnFrame();
    }

    private static void TabOnJoyStick(string name) => BattleManager.FirstTutorial?.TabOnJoyStick(name);

    /// <summary>
    /// An input counts from when it was due, not from its frame, or he would walk slower the worse the frames fit the interval.
    /// After a stall the beat begins anew, and so it does as soon as a slow line lets him walk on.
    /// </summary>
    private void KeepTheBeat()
    {
        var interval = Battle.GridPhysics.sendDataInterval;
        var late = Clock.PreciseTime - lastSendInputTime - beat;
        if (late < 0 && !MovementStatus.Instance.IsOverdue)
            return;
        late = late >= 0 && late < interval ? late : 0;
        lastSendInputTime = Clock.PreciseTime - late;
        FollowTheLine(interval);
        SendRegularInput((float)late);
    }

    /// <summary>
    /// A slow line takes fewer samples than the interval gives. He then walks each of them more slowly, or he would run in jerks.
    /// </summary>
    private void FollowTheLine(float interval)
    {
        var needed = MovementStatus.Instance.LineInterval;
        beat = Math.Max(interval, Haste * needed);
        physics.Prediction.tempo = needed > Haste * interval ? (float)(interval / (needed + Patience)) : 1;
    }

    private void SendRegularInput(float late)
    {
        pressedButton = PressedButton.None;
        if (IsGameOver)
        {
            isRevive = false;
            SendButton(PressedButton.None);
            return;
        }

        var (sample, wasPredicted) = MovementStatus.Instance.GetJoystickStatus();
        movementJoystick = sample.Axes;
        if (movementJoystick == Vector2.Zero || movementJoystick.Length() < Battle.moveJs.DeadZone)
            movementJoystick = default;
        else
            isRevive = false;
        if (!wasPredicted)
            physics.Walk(sample.tick, MayWalk ? movementJoystick.Normalized() : default, late);

        if (Battle.shootJs.isHolding)
            HoldAction(main);
        if (Battle.rageJs.isHolding)
            HoldAction(ultimate);

        // At a turn or stop the last step is sent again. If it was lost, the server would take it the new way.
        var way = movementJoystick.Normalized();
        if (way != sent.Way && sent.Tick != 0)
            UDPClient.Instance.SendInput(sent.Way, aimDirection.Normalized(), PressedButton.None, isRevive, sent.Tick);
        sent = (way, sample.tick);

        // A shot goes out twice, as a tap does.
        var copies = pressedButton == PressedButton.None ? 1 : 2;
        var pets = Battle.PetManager.CollectInputs();
        for (var copy = 0; copy < copies; copy++)
        {
            UDPClient.Instance.SendInput(
                way, aimDirection.Normalized(), pressedButton, isRevive, sample.tick, aimDirection.Length(), holdStep: 0, pets);
        }
    }

    /// <summary>A datagram without a tick, which moves nobody.</summary>
    private void SendButton(PressedButton button, int holdStep = 0) =>
        UDPClient.Instance.SendInput(
            default, aimDirection.Normalized(), button, isRevive, 0, aimDirection.Length(), (byte)holdStep);

    private void OnAliveEvent(byte teamId, CapsuleController capsule, bool isMainPlayer)
    {
        var revived = capsule.Node.GetInParent<PlayerManager>();
        if (teamId == player.teamid && (playerData.revivingId == 0 || playerData.revivingId == revived?.playerKey))
            isRevive = false;
    }

    private sealed class Reviving
    {
        public bool IsOn;
    }
}
