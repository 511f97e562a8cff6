namespace Roriv.Game.Battle;

/// <summary>
/// One projectile on screen. It flies by itself between the server's events and answers each with sound and effect.
/// All that it waits for is a routine or a part of its frame, so nothing of one flight outlasts its return to the pool.
/// </summary>
public partial class Bullet(BulletLook look) : Component, IPooledObject
{
    /// <summary>Positions are rounded on the wire, so the tile that was hit may lie a little beyond the radius.</summary>
    private const float HitSlack = 0.1f;

    /// <summary>A blast hurts whose edge it reaches, and he is shown a step behind where the server has him.</summary>
    private const float BlastSlack = 1;

    private readonly BulletPhysics physics = new();
    private Glide glide;
    private readonly HitPoints hitPoints = new();
    private string poolTag = "";

    public BattleBullet bulletData { get; private set; }

    /// <summary>It is out of its pool.</summary>
    public bool state { get; private set; }

    public PlayerType Side { get; private set; }

    protected Models.Bullets bulletConfig { get; private set; }

    protected bool IsFlying { get; set; }

    /// <summary>It is still at work, and ends by itself rather than at its delete event.</summary>
    protected bool IsBusy { get; set; }

    protected PlayerManager? playerManager => Battle.GetPlayerByPId(bulletData.ownerId);

    protected static BattleManager Battle => BattleManager.Instance;

    private bool IsVisibleToMe
    {
        get
        {
            var store = Data.Instance.SBattleData;
            if (!bulletData.isTrap || Battle.MainPlayer?.playerStateManager.isInSight == true)
                return true;

            var isOurs = Battle.GetPlayerInitialData(bulletData.ownerId).teamid == store.myTeamid;
            return bulletData.bulletVisibility == 0 || bulletData.bulletVisibility == (isOurs ? 1 : 2);
        }
    }

    public void Spawn(BulletSpawnEvent _bullet, string tag)
    {
        (bulletData, poolTag) = (_bullet.battleBullet, tag);
        (state, IsFlying, IsBusy) = (true, true, false);
        Side = Battle.SideOfShooter(bulletData.ownerId);
        bulletConfig = KindOf(bulletData.bulletID);
        physics.Initial(bulletConfig);
        var moves = look.bulletMovable && !bulletData.isTrap;
        physics.SetData(moves ? bulletData : bulletData with { velocity = default }, _bullet.eventTime);
        Node.SetActive(true);
        var isHisOwn = moves && !look.IsFromGun && bulletData.ownerId == Data.Instance.SBattleData.myPid;
        glide.Begin(isHisOwn ? AsideOfShooter() : default);
        Dress();
        Fly();
        SetBulletData();
        ShakeCamera(look.shakeOnFire);
        if (IsVisibleToMe)
            PlaySFX(look.fireAudio, Node.Position);
    }

    /// <summary>It missed, exploded, or met a wall, a participant or a shield. None of these ends it.</summary>
    public virtual void OnImpact(BulletPositionEvent impact)
    {
        var place = bulletData.isTrap ? Node.Position : PlaceOf(impact);
        switch (impact.eventType)
        {
            case StatusEventType.Event_Bullet_Missed:
                React(look.Miss, place);
                break;
            case StatusEventType.Event_Bullet_HitPlayer:
                React(look.HitPlayer, place);
                if (impact is BulletHitPlayerEvent hit)
                    Battle.GetPlayerByPId(hit.pid)?.playerView.Credit.NoteHit(Side);
                playerManager?.playerView.PlayVibration(VibrationType.Pop);
                ShakeCamera(look.shakeOnHit);
                break;
            case StatusEventType.Event_Bullet_HitBlock:
                React(look.HitBlock, place);
                FindHitPositions(new(impact.positionX, impact.positionY), "HitBlock");
                break;
            case StatusEventType.Event_Bullet_HitShield:
                React(look.HitShield, place);
                break;
            case StatusEventType.Event_Bullet_Explode:
                React(look.Explode, place - new Vector2(0, Lift));
                ShakeCamera(look.shakeOnDestroy);
                break;
            case StatusEventType.Event_Bullet_Block:
                React(look.Block, place);
                break;
        }
    }

    public void Bounce(BulletSpawnEvent bounceEvent)
    {
        var bounced = bounceEvent.battleBullet;
        if (!bulletData.isTrap)
            physics.SetData(bounced, bounceEvent.eventTime);
        React(look.Bounce, bounced.position - FieldArt.HalfCell);
        FindHitPositions(bounced.position, "Bounce");
    }

    public void BulletDone()
    {
        if (!IsBusy)
            Finish();
    }

    public virtual void GameEnd() => Finish();

    /// <summary>Where an event happened on the map as it is drawn.</summary>
    protected static Vector2 PlaceOf(BulletPositionEvent impact) =>
        new Vector2(impact.positionX, impact.positionY) - FieldArt.HalfCell;

    /// <summary>What a kind of bullet does when it has been fired.</summary>
    protected virtual void SetBulletData()
    {
    }

    protected void Finish()
    {
        if (!state)
            return;

        state = false;
        PlaySFX(look.bulletDoneClip, Node.Position);
        Node.SetActive(false);
        BulletManager.Instance.ReturnToPool(this, poolTag);
    }

    protected void PlaySFX(string? sound, Vector2 place) =>
        BulletManager.Instance.Sounds.Play(sound, place, bulletData.ownerId, look.Pitch);

    protected void React(Reaction reaction, Vector2 place)
    {
        PlaySFX(reaction.Sound, place);
        if (reaction.BlastRadius > 0)
            ShowBlast(place + new Vector2(0, Lift), reaction.BlastRadius);
        Battle.ThemeManager.Bursts.Play(reaction.Burst, place + new Vector2(0, Lift));
    }

    protected override void OnLateFrame()
    {
        if (!IsFlying)
            return;

        physics.Step();
        glide.Fade(Clock.DeltaTime);
        Fly();
    }

    /// <summary>How far the player has run to the side of his shot since the server fired it.</summary>
    private Vector2 AsideOfShooter()
    {
        if (playerManager is not { } shooter)
            return default;
        var gap = shooter.Node.Position + new Vector2(BattleGrid.playerWidth, BattleGrid.playerHeight) / 2 - bulletData.position;
        var along = bulletData.velocity.Direction();
        return gap - along * Vector2.Dot(gap, along);
    }

    private static Models.Bullets KindOf(int bulletId)
    {
        foreach (var kind in Data.Instance.SCaches.bullets)
        {
            if (kind.bulletId == bulletId)
                return kind;
        }

        return default;
    }

    private void ShowBlast(Vector2 centre, float radius)
    {
        Battle.ThemeManager.Bursts.Play(VisualDataBattle.Instance.BulletsData.BlastRing(Side, radius), centre);
        foreach (var body in Battle.Bodies)
        {
            if (!body.IsOnMyTeam && Vector2.Distance(body.Node.Position, centre) < radius + BlastSlack)
                body.playerView.Credit.NoteHit(Side);
        }
    }

    private void FindHitPositions(Vector2 centre, string _hitName)
    {
        var reach = bulletConfig.radius + HitSlack;
        hitPoints.hitName = _hitName;
        hitPoints.points.Clear();
        foreach (var offset in (ReadOnlySpan<Vector2>)[default, new(0, reach), new(0, -reach), new(-reach, 0), new(reach, 0)])
            hitPoints.points.Add(Vector2.Truncate(centre + offset));
        EventManager.Instance.SendGlobalEvent(HitPoints.Event, hitPoints);
    }

    /// <summary>Only the player's own bullets shake his view.</summary>
    private void ShakeCamera(ShakeMeasure measure)
    {
        if (bulletData.ownerId == Data.Instance.SBattleData.myPid && playerManager is { playerStateManager.isAlive: true })
            Battle.camera_Battle.Shake(measure);
    }
}
