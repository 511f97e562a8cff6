namespace Roriv.Game.Battle;

/// <summary>
/// Makes a participant walk, turn, aim and shoot on screen. What moves him is up to the two kinds of controller.
/// </summary>
public abstract partial class BasicPlayerController(PlayerManager playerManager) : Component
{
    /// <summary>
    /// A shot keeps him turned its way at least this long, or a hero in flight would seem to fire from his back.
    /// </summary>
    private const float ShotPoseSeconds = 0.25f;

    /// <summary>The angle of the latest shot, for the muzzle flash.</summary>
    public int aimDegree;

    protected readonly PlayerManager player = playerManager;

    /// <summary>The walk that is animated.</summary>
    protected Vector2 movementJoystick;

    /// <summary>An aim is being shown, and decides which way he faces.</summary>
    protected bool isAimTap;

    /// <summary>A sequence of shots is running.</summary>
    protected bool inFireState;

    private readonly bool[] capabilityShown = new bool[BattlePlayer.CapabilityCount];
    private List<HeroCapabilityFeedbackConfig> feedbacks = [];
    private Routine? shots;
    private bool inFireOnLeft;

    protected static BattleManager Battle => BattleManager.Instance;

    protected static bool IsGameOver => Battle.Store.battleStatus.gameEndState;

    protected ref readonly BattlePlayer playerData => ref player.playerData;

    /// <summary>The snapshots count degrees clockwise from straight up.</summary>
    protected Vector2 ReportedAim => Maths.Direction(90 - playerData.aimRotation);

    protected BattleHeroStatus Body => player.initialData.battleHeroStatus;

    protected bool IsAlive => player.playerStateManager.isAlive;

    /// <summary>Neither stunned, asleep nor silenced.</summary>
    protected bool MayShoot => !player.isMainPlayer || playerData.stun is Stun.None or Stun.Root;

    private bool GoesOnFiring => MayShoot && IsAlive && !IsGameOver && !player.HasBall;

    /// <summary>He stands at this place, alive and at rest.</summary>
    public virtual void Appear(Vector2 position, float speed)
    {
        OnTeleport(position);
        FaceTheMiddle(position);
        movementJoystick = default;
        isAimTap = inFireState = false;
    }

    /// <summary>Continues from the controller of the hero's other form.</summary>
    public virtual void TakeOver(BasicPlayerController other)
    {
        OnTeleport(other.Node.Position);
        Rotate(other.player.playerView.Facing);
        isAimTap = inFireState = inShooting = false;
        WeaponModified();
    }

    public virtual void OnTeleport(Vector2 position) => Node.Position = position;

    /// <summary>The server changed a weapon's spread or blast in his join record.</summary>
    public virtual void WeaponModified() { }

    public abstract void OnMovement(in MovementEvent movement);

    public virtual void OnGetStatus()
    {
        if (!IsAlive)
            return;
        if (player.gameEndState)
            Stand();
        UpdateCapabilityFeedbacks();
    }

    public void FaceTheMiddle(Vector2 position) => Rotate(position.X > Battle.map.width / 2f ? -1 : 1);

    /// <summary>Shows as many shots as the weapon fires at one pull of the trigger.</summary>
    public void PlayFire(float delay, bool isRage, int aimAngle)
    {
        shots?.Stop();
        shots = StartRoutine(Shots(delay, isRage, aimAngle, isKick: player.TakeKick()));
    }

    protected static int AngleOf(Vector2 aim) => (int)aim.Angle();

    protected override void OnCreated()
    {
        var entry = Battle.GetHero(Body.heroId, player.isPet);
        (aimRange, activeTracks) = (entry?.aimRange ?? aimRange, entry?.costumeAnimationConfig);
        feedbacks = VisualDataBattle.Instance.capabilityFeedbackData.heroCapabilityFeedbackTypes
            .Find(set => set.heroId == Body.heroId)?.feedbacks ?? [];
        player.OnCapsule += _ => RemoveFeedbacksOnCapsule();
        FaceTheMiddle(Node.Position);
    }

    protected override void OnFrame() => AnimateCharacter();

    /// <summary>Turns him left for a negative number, else right.</summary>
    protected void Rotate(float direction)
    {
        if (player.isRotatable && (Battle.Mode.rotateHeroState || player.isMainPlayer || player.isPet))
            player.playerView.Facing = direction < 0 ? -1 : 1;
        player.heroShadow.Face(player.playerView.Facing);
        PointWeapon();
    }

    private IEnumerator<Wait> Shots(float delay, bool isRage, int aimAngle, bool isKick)
    {
        yield return Wait.Seconds(delay);
        var weapon = isRage ? Body.ultimateWeapon : Body.defaultWeapon;
        if (isKick)
            AudioManager.Sfx(isRage ? "SFX_Kick_Rage" : "SFX_Kick");

        var count = isKick ? 0 : Math.Max(1, weapon.shotCount);
        for (var shot = 1; shot <= count && GoesOnFiring; shot++)
        {
            inFireState = !Body.defaultWeapon.autoFireOnAiming;
            (aimDegree, inFireOnLeft) = (aimAngle, Math.Abs(aimAngle) > 90);
            PlayAimAnimation(Maths.Direction(aimAngle));
            Rotate(inFireOnLeft ? -1 : 1);
            PlayFireAnimation(isRage ? "rage" : "fire");
            player.playerView.PlayAudioSFX(isRage ? "SFX_Hero_UltimateWeapon" : "SFX_Hero_DefaultWeapon");
            yield return Wait.Seconds(
                shot < count ? weapon.delayBetweenShots : Math.Max(weapon.delayBetweenShots, ShotPoseSeconds));
        }

        inFireState = isAimTap = inShooting = false;
        ResetAimAnimation();
    }

    private void UpdateCapabilityFeedbacks()
    {
        foreach (var (index, feedback) in feedbacks)
        {
            if (playerData.capabilityTypes is not { } meters || index >= meters.Length
                || meters[index].state == capabilityShown[index])
                continue;
            if (meters[index].state)
                feedback.ApplyEffect(player);
            else
                feedback.RemoveEffect(player);
        }

        // Afterwards, because one capability may have several feedbacks.
        for (var index = 0; index < playerData.capabilityTypes?.Length; index++)
            capabilityShown[index] = playerData.capabilityTypes[index].state;
    }

    private void RemoveFeedbacksOnCapsule()
    {
        foreach (var (index, feedback) in feedbacks.Where(entry => entry.feedback.removeEffectOnCapsule))
        {
            feedback.RemoveEffect(player);
            capabilityShown[index] = false;
        }
    }
}
