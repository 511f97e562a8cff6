namespace Roriv.Game.Battle;

/// <summary>
/// Shows a participant whom the server moves: glides him after its records, and reads his shots from the snapshots.
/// </summary>
public sealed class OnlinePlayersController(PlayerManager playerManager) : BasicPlayerController(playerManager)
{
    /// <summary>A shorter glide is a correction, not a walk.</summary>
    private const float ShortestWalk = 0.2f;

    /// <summary>The legs keep going this long after a glide, as the next record is usually about to come.</summary>
    private const float WalkLingerSeconds = 0.05f;

    /// <summary>The player aims this pet himself, so the snapshots' aim is old news.</summary>
    public bool isControllablePet;

    private MovementEvent movementEvent;
    private Vector2 startPosition;
    private Vector2 targetPosition;
    private float interpolationLifeTime;
    private float? lastAimRotation;
    private bool canFireLastState;
    private bool canRageLastState;

    /// <summary>A glide begins where he is on screen, so a late record never makes him jump.</summary>
    public override void OnMovement(in MovementEvent movement)
    {
        movementEvent = movement;
        startPosition = Node.Position;
        targetPosition = movement.position + movement.velocity * movement.velocityLifeTime;
        interpolationLifeTime = movement.velocityLifeTime;
    }

    public override void OnTeleport(Vector2 position) => Node.Position = startPosition = targetPosition = position;

    public override void TakeOver(BasicPlayerController other)
    {
        base.TakeOver(other);
        canFireLastState = canRageLastState = false;
    }

    /// <summary>Points a steered pet's weapon; zero lowers it.</summary>
    public void SetAimDirection(Vector2 aim)
    {
        isAimTap = aim != Vector2.Zero;
        if (!isAimTap)
        {
            ResetAimAnimation();
            return;
        }

        PlayAimAnimation(aim);
        Rotate(aim.X);
    }

    public override void OnGetStatus()
    {
        var hasTurned = lastAimRotation is { } last && last != playerData.aimRotation;
        lastAimRotation = playerData.aimRotation;
        if (IsAlive && !isControllablePet && !inFireState)
        {
            if (hasTurned)
                PlayAimAnimation(ReportedAim);
            else
                ResetAimAnimation();
        }

        if (IsAlive && Battle.serverGameTime >= Battle.camera_Battle.showStartDuration)
            InferShot();
        (canRageLastState, canFireLastState) = (playerData.rage == 1, playerData.canFire);
        base.OnGetStatus();
    }

    protected override void OnFrame()
    {
        if (IsGameOver)
            return;
        var isGliding = interpolationLifeTime > 0;
        interpolationLifeTime -= Clock.DeltaTime;
        if (isGliding)
            Glide();
        else if (interpolationLifeTime < -WalkLingerSeconds)
            movementJoystick = default;
        base.OnFrame();
    }

    private void Glide()
    {
        var place = Maths.Lerp(startPosition, targetPosition, 1 - interpolationLifeTime / movementEvent.velocityLifeTime);
        Node.Position = Vector2.Clamp(place, Vector2.Zero, new(Battle.map.width - 1, Battle.map.height - 1));
        var walks = !movementEvent.isForceMove && Vector2.Distance(startPosition, targetPosition) > ShortestWalk;
        movementJoystick = walks ? new(movementEvent.velocity.X > 0 ? 1 : -1, 0) : default;
    }

    /// <summary>Snapshots carry no shots. Losing the permission to fire is one.</summary>
    private void InferShot()
    {
        if (canRageLastState && !playerData.canRage && playerData.rage < 1)
            player.OnRage?.Invoke(AngleOf(ReportedAim));
        else if (canFireLastState && !playerData.canFire)
            player.OnFire?.Invoke(AngleOf(ReportedAim));
    }
}
