namespace Roriv.Game.Battle;

/// <summary>
/// A participant's state of life and whether the player can see him. It also answers his notifications with animations and
/// effects.
/// </summary>
public sealed class PlayerStateManager(PlayerManager player) : Component
{
    /// <summary>Seconds for which a hit gives him away.</summary>
    private const float damageTimeInterval = 1;

    /// <summary>Others' shots are learnt from snapshots, which run a little ahead of where they are shown.</summary>
    private const float RemoteShotDelay = 0.1f;

    /// <summary>
    /// So soon after he has vanished, a hit may have come before that, and an enemy may be one beside whom he leaves a teleport.
    /// </summary>
    private const float VanishSeconds = 0.4f;

    /// <summary>The HUD keeps it.</summary>
    public bool isReloading;

    /// <summary>Opponents within his <see cref="CollideRange"/>.</summary>
    public int enemyContacts;

    private int cloudContacts;
    private float damageTime = float.NegativeInfinity;
    private float invisibleTime;
    private float vanishedAt = float.NegativeInfinity;

    /// <summary>
    /// The one place that holds his life. It is unknown at the join; the first snapshot sets it, and the events move it on.
    /// </summary>
    public PlayerStatusType? Life { get; private set; }

    public bool isAlive => Life == PlayerStatusType.Alive;
    public bool isCapsule => Life == PlayerStatusType.Capsule;
    public bool isDead => Life == PlayerStatusType.Dead;
    public bool isSpawn => Life == PlayerStatusType.Spawning;
    public bool isDamaged => Clock.Time < damageTime;
    public bool isInCloud => cloudContacts > 0 && enemyContacts < 1;
    public bool isInvisible => Battle.gameTime < invisibleTime;

    /// <summary>The player has an ability running that shows all his enemies.</summary>
    public bool isInSight => Battle.gameTime < Battle.SightEnd;

    public bool hasShield => player.playerData.hasShield;
    public bool isObservable { get; private set; } = true;
    public bool isInTeleport { get; private set; }

    private static BattleManager Battle => BattleManager.Instance;

    private PlayerView View => player.playerView;
    private BasicPlayerController Controller => player.playerController;

    public void SetIsInvisible(bool invisible) => invisibleTime = invisible ? float.PositiveInfinity : 0;

    internal void ChangeState(PlayerStatusType next)
    {
        Life = next;
        SetIsInvisible(false);
    }

    internal void HideUntil(float battleTime) => (vanishedAt, invisibleTime) = (Clock.Time, battleTime);

    /// <summary>
    /// A shot, a hit or an enemy close by ends his invisibility. The server tells of that too, but older ones leave it to the
    /// client.
    /// </summary>
    internal void GiveAway()
    {
        if (Clock.Time - vanishedAt > VanishSeconds)
            SetIsInvisible(false);
    }

    /// <summary>Whoever hears of it late sees only the rest.</summary>
    internal void Teleport(PlayerTeleportEvent teleport)
    {
        // The place is a corner of his box but is mirrored as a point, which gives the other corner.
        var goal = teleport.position - new Vector2(UDPClient.Instance.inverseState ? Mirror.playerMirrorOffset : 0, 0);
        var late = MathF.Max(UDPClient.Instance.BattleTime - teleport.eventTime, 0);
        if (late >= teleport.time)
        {
            Arrive();
            return;
        }

        SetTeleporting(true);
        CallLater(Arrive, teleport.time - late);

        void Arrive()
        {
            Controller.OnTeleport(goal);
            SetTeleporting(false);
        }
    }

    protected override void OnCreated()
    {
        player.collider.Entered += _ => cloudContacts++;
        player.collider.Exited += _ => cloudContacts--;
        player.OnFire += angle => OnShot(isRage: false, angle);
        player.OnRage += angle => OnShot(isRage: true, angle);
        player.OnReload += () => Controller.PlayReloadAnimation();
        player.OnUseActiveItem += use => Controller.PlayActiveItemUsingAnimation(use.itemIndex);
        player.OnAlive += OnAlive;
        player.OnCapsule += OnCapsule;
        player.OnDeath += OnDeath;
        player.OnSpawn += OnSpawn;
        player.OnKill += () => View.PlayAudioDialogue("Dialogue_Hero_Kill");
        player.OnHeal += View.PlayHealEffect;
        player.OnDamaged += damage => OnHit(damage, DamageData.Plain);
        player.OnCriticalDamage += damage => OnHit(damage, DamageData.Critical);
        player.OnRageFull += View.PlayRageFull;
        player.OnIncreaseFuse += View.PlayIncreaseFuse;
    }

    protected override void OnFrame() => UpdateVisibility();

    private void UpdateVisibility()
    {
        var givesHimselfAway = isDamaged || !player.playerData.canFire || !player.playerData.canRage || !isAlive;
        var observable = givesHimselfAway || (!isInCloud && !isInvisible) || (isInSight && !player.IsOnMyTeam);
        if (observable == isObservable)
            return;
        isObservable = observable;
        View.Observable(observable);
        player.SetObservableState(observable);
    }

    private void SetTeleporting(bool teleporting)
    {
        isInTeleport = teleporting;
        if (player.IsSeen)
            PooledVfx.Play(VFXData.Teleport, Node.Position);
        if (teleporting && player.IsSeen)
            View.PlayAudioSFX("SFX_Teleport");
        player.root.SetActive(!teleporting);
        if (player.isMainPlayer && isAlive)
            Battle.InGameUI.SetJoySticksState(!teleporting);
    }

    private void OnShot(bool isRage, int aimAngle)
    {
        GiveAway();
        if (OldNews.IsTold)
            return;
        if (isRage)
            View.PlayAudioDialogue("Dialogue_Hero_Rage");
        Controller.PlayFire(player.isMainPlayer ? 0 : RemoteShotDelay, isRage, aimAngle);
    }

    private void OnHit(int damage, string kind)
    {
        GiveAway();
        damageTime = Clock.Time + damageTimeInterval;
        UpdateVisibility();
        View.PlayDamageEffect(damage, kind);
    }

    private void OnAlive(bool reAlive)
    {
        View.SetPlayerViewState(true);
        Controller.Stand();
        View.PlayAliveEffect();
        UpdateVisibility();
        if (reAlive)
            View.PlayReAliveEffect();
    }

    private void OnCapsule(PlayerCapsuleEvent fall)
    {
        Controller.PlayDeathAnimation();
        View.PlayCapsuleEffect();
    }

    private void OnDeath()
    {
        var wait = Battle.Mode.playDeathWaitTime;
        if (wait > 0)
            Controller.PlayDeathAnimation();
        View.PlayDeathEffect();
        View.PlayDeath(wait);
    }

    private void OnSpawn()
    {
        View.PlayAudioDialogue("Dialogue_Hero_Spawn", delay: 1.5f);
        Controller.Stand();
    }
}
