namespace Roriv.Game.Battle;

// The server's three feeds: snapshots, movement records and events.
public sealed partial class PlayerManager
{
    private int lastDamage;
    private int lastCriticalDamage;
    private ushort movementId;

    internal void OnGetStatus()
    {
        var status = Battle.GetPlayerStatus(playerKey);
        if (gameEndState || status.pid != playerKey)
            return;
        gameEndState = Battle.Store.battleStatus.gameEndState;
        var hasFilledRage = status.rage == 1 && playerData.rage != 1;
        playerData = status;
        if (hasFilledRage)
            OnRageFull?.Invoke();

        playerView.Credit.NoteWound(status.dotDamage);
        var (damage, criticalDamage) = (status.damage - lastDamage, status.criticalDamage - lastCriticalDamage);
        (lastDamage, lastCriticalDamage) = (status.damage, status.criticalDamage);
        if (damage != 0)
            ShowHealthChange(damage);
        if (criticalDamage > 0)
            OnCriticalDamage?.Invoke(criticalDamage);

        if (onJoinState)
            CatchUp(status.state);
        if (status.state == PlayerStatusType.Alive)
            UpdateAliveState();
        else if (status.state == PlayerStatusType.Capsule)
            OnCapsuleUpdate?.Invoke();
        ShowRingAndShield();
        playerController.OnGetStatus();
        petController?.OnGetPlayerStatus();
    }

    internal void OnMovement(in MovementEvent movement)
    {
        if (movement.movementId <= movementId)
            return;
        movementId = movement.movementId;
        playerController.OnMovement(movement);
    }

    internal void OnEvent(StatusEvent statusEvent)
    {
        switch (statusEvent)
        {
            // These only show something, which is over.
            case PlayerLifeStealEvent or PlayerSendEmojiEvent when OldNews.IsTold:
                break;
            case PlayerLifeStealEvent theft when theft.ownerPid == playerKey && IsSeen:
                if (Battle.GetPlayerByPId(theft.victimPid) is { } victim)
                    Battle.mapParent.Add(new LifeStealEffect(this).At(victim.Node.X, victim.Node.Y));
                break;
            case PlayersDamageEvent hits when hits.playersDamage.TryGetValue(playerKey, out var damage):
                ShowHealthChange(damage);
                break;
            case PlayerSetTargetEvent mark:
                var marker = Battle.GetPlayerInitialData(mark.pid);
                (marker.targetPid, marker.targetStep, marker.targetLimit) = (mark.targetPid, mark.targetStep, mark.targetLimit);
                OnSetTarget?.Invoke();
                if (isTransformHero)
                    Battle.GetPlayerByPId(playerKey, originalHero: true)?.OnSetTarget?.Invoke();
                break;
            case FootballGoalScoreEvent when !isPet:
                playerView.PlayFastDeathEffect();
                break;
            case PlayerEvent own when own.pid == playerKey:
                OnOwnEvent(own);
                OnModifier(own, Battle.GetPlayerInitialData(playerKey));
                break;
        }
    }

    private void OnOwnEvent(PlayerEvent own)
    {
        switch (own)
        {
            case PlayerAliveEvent alive:
                SetAliveState(alive.position, alive.speed);
                break;
            case PlayerCapsuleEvent fall:
                SetCapsuleState(fall);
                break;
            case PlayerDeadEvent death:
                SetDeadState(death);
                break;
            case PlayerRespawningEvent respawn:
                SetSpawningState(respawn);
                break;
            case PlayerTeleportEvent teleport:
                playerStateManager.Teleport(teleport);
                break;
            case PlayerInvisibleEvent vanishing:
                if (vanishing.time > 0)
                    PooledVfx.Play(VFXData.Invisible, Node.Position);
                playerStateManager.HideUntil(vanishing.eventTime + vanishing.time);
                break;
            case PlayerBlockAttackEvent:
                playerView.PlayBlockAttackEffect();
                break;
            case PlayerCriticalDamageEvent hit:
                OnCriticalDamage?.Invoke(hit.criticalValue);
                break;
            case PlayerUseActiveItemEvent use:
                OnUseActiveItem?.Invoke(use);
                break;
            case PlayerSendEmojiEvent emoji:
                HUD.emojiController.Show(emoji.emojiId);
                break;
        }
    }

    private void OnModifier(PlayerEvent own, BattleInitPlayer record)
    {
        switch (own)
        {
            case PlayerAngleModifiedEvent angle when isMainPlayer:
                (record.weaponAngleModified, record.angleModified) = (angle.weaponType, angle.angleModified);
                playerController.WeaponModified();
                break;
            case PlayerRadiusModifiedEvent radius:
                (record.weaponRadiusModified, record.radiusModified) = (radius.weaponType, radius.radiusModified);
                playerController.WeaponModified();
                playerView.WeaponRadiusModified();
                break;
            case PlayerMagazineModifiedEvent magazine when isMainPlayer:
                initialData.magazineModified = record.magazineModified = magazine.value;
                HUD.SetBulletBar();
                OnMagazineModified?.Invoke(magazine);
                break;
            case PlayerOverallHealthModifiedEvent health:
                initialData.overallHealthModified = record.overallHealthModified = health.value;
                OnOverallHealthModified?.Invoke();
                break;
        }
    }

    private void ShowHealthChange(int damage) => (damage < 0 ? OnHeal : OnDamaged)?.Invoke(damage);

    private void UpdateAliveState()
    {
        HUD.OnHealthUpdate();
        HUD.UpdateAmmo();
        playerView.PlayLowHealth();
        if (IsSeen && playerStateManager.isAlive)
            heroEffect.SetHeroEffect(playerData);
    }
}
