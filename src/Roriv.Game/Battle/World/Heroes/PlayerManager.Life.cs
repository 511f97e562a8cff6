namespace Roriv.Game.Battle;

// The round of life: alive, in a capsule, dead, respawning; and the changes of form.
public sealed partial class PlayerManager
{
    private const float PetRemovalDelay = 2;

    /// <summary>No snapshot or event has told of his life yet.</summary>
    private bool onJoinState => playerStateManager.Life is null;

    internal void TransformHero()
    {
        transformedState = true;
        heroEffect.ResetAllEffects();
        Node.SetActive(false);
    }

    internal void UnTransformHero(PlayerManager body)
    {
        transformedState = false;
        Node.SetActive(true);
        TakeOverFrom(body);
        playerView.WeaponRadiusModified();
    }

    internal void PetDead()
    {
        GoDown(PlayerStatusType.Dead);
        Battle.DeathEvent?.Invoke(teamid, capsule, false);
        playerStateManager.SetIsInvisible(false);
        playerView.PlayDeath(wait: 0);
        HUD.Node.SetActive(false);
        petController?.Remove();
        CallLater(Node.Destroy, PetRemovalDelay);
    }

    /// <summary>Tells his parts that the player has just gained or lost sight of him.</summary>
    internal void SetObservableState(bool observable)
    {
        if (IsOnMyTeam)
            return;
        HUD.SetVisibleRootState(observable);
        ShowRingAndShield();
        if (!observable)
            heroEffect.ResetAllEffects();
    }

    /// <summary>Goes on exactly where the other form of the same hero stopped, so that no hit is shown twice.</summary>
    private void TakeOverFrom(PlayerManager other)
    {
        (lastDamage, lastCriticalDamage, movementId) = (other.lastDamage, other.lastCriticalDamage, other.movementId);
        (playerData, HasBall, gameEndState) = (other.playerData, other.HasBall, other.gameEndState);
        if (!other.onJoinState && !playerStateManager.isAlive)
            ComeAlive(reAlive: false);
        playerController.TakeOver(other.playerController);
        HUD.UpdateHUD();
        if (other.playerStateManager.Life is { } life and not PlayerStatusType.Alive)
        {
            CatchUp(life);
            HUD.SetState();
        }
        else if (other.IsSeen)
        {
            playerView.PlayTransformEffect();
        }
    }

    /// <summary>Puts him into a state whose event this root has not seen.</summary>
    private void CatchUp(PlayerStatusType life)
    {
        if (life == PlayerStatusType.Alive)
        {
            SetAliveState(Node.Position, initialData.speed);
            return;
        }

        if (life == PlayerStatusType.Capsule)
        {
            SetCapsuleState(new() { pid = playerKey, position = Node.Position, capsuleLifeTime = playerData.capsuleLifeTime });
            return;
        }

        playerView.SetPlayerViewState(false);
        GoDown(life);
        Battle.DeathEvent?.Invoke(teamid, capsule, isMainPlayer);
        playerView.PlayDeathEffect();
    }

    private void SetAliveState(Vector2 position, float speed)
    {
        if (playerStateManager.isAlive)
            return;
        var camera = Battle.camera_Battle;
        var sawTheOpening = Battle.Store.initialData.gameTime < camera.showStartDuration;
        playerController.Appear(position, speed);

        // The camera presents the player's own team itself, when its flight is over.
        var isPresentedLater = IsOnMyTeam && !camera.cameraTransitionDoneState;
        ComeAlive(isPresentedLater ? null : (!onJoinState || sawTheOpening || isPet) && !isTransformHero);
    }

    private void ComeAlive(bool? reAlive)
    {
        collider.Enabled = true;
        playerStateManager.ChangeState(PlayerStatusType.Alive);
        Battle.AliveEvent?.Invoke(teamid, capsule, isMainPlayer);
        playerView.SetPlayerViewState(true);
        playerController.Stand();
        if (reAlive is { } isReturn)
            OnAlive?.Invoke(isReturn);
    }

    private void SetCapsuleState(PlayerCapsuleEvent fall)
    {
        if (playerStateManager.isCapsule)
            return;
        playerController.OnTeleport(fall.position);
        playerView.SetPlayerViewState(true);
        GoDown(PlayerStatusType.Capsule);
        Battle.CapsuleEvent?.Invoke(teamid, capsule, isMainPlayer);
        OnCapsule?.Invoke(fall);
    }

    private void SetDeadState(PlayerDeadEvent death)
    {
        if (playerStateManager.isDead)
            return;
        playerController.OnTeleport(death.position);
        GoDown(PlayerStatusType.Dead);
        Battle.DeathEvent?.Invoke(teamid, capsule, isMainPlayer);
        OnDeath?.Invoke();
    }

    private void SetSpawningState(PlayerRespawningEvent respawn)
    {
        if (playerStateManager.isSpawn)
            return;
        var wasDead = playerStateManager.isDead;
        playerController.FaceTheMiddle(respawn.position);
        GoDown(PlayerStatusType.Spawning);
        playerView.SetPlayerViewState(false);
        if (!wasDead)
            Battle.DeathEvent?.Invoke(teamid, capsule, isMainPlayer);
        OnSpawn?.Invoke();
        playerView.anim.Advance(1);
    }

    private void GoDown(PlayerStatusType state)
    {
        playerStateManager.ChangeState(state);
        collider.Enabled = false;
        heroEffect.ResetAllEffects();
        ShowRingAndShield();
    }

    private void ShowRingAndShield()
    {
        var isShown = playerStateManager.isAlive && IsSeen && playerView.Node.ActiveSelf;
        heroShadow.SetState(isShown, isCharged: playerData.rage >= 1);
        shield.SetShield(isShown && playerData.hasShield, playerData.shieldValue);
    }
}
