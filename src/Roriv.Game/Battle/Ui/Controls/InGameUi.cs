namespace Roriv.Game.Battle;

/// <summary>
/// The battle's screen: it shows and hides the controls as the battle goes, and sends what their buttons ask for.
/// </summary>
public sealed partial class InGameUi : Component
{
    private const int WheelSlots = 4;
    private const float SurrenderInterval = 0.3f;

    /// <summary>The pet's sticks have taken the place of the hero's controls.</summary>
    public bool petControlEnabled;

    private readonly RepeatedRequest surrender = new();
    private bool hasEnded;
    private bool canSuicide;

    private static BattleManager Battle => BattleManager.Instance;
    private static bool IsViewer => Battle.Store.matchMake.isViewer;
    private static bool IsHeroAlive => Battle.MainPlayer is { playerStateManager.isAlive: true };

    /// <summary>The hero as it is now, which may be a transformed form with other controls.</summary>
    private static BattleHeroStatus? Hero => Battle.MainPlayer?.initialData.battleHeroStatus;

    /// <summary>The first tutorial battle shows and hides the reload and item buttons by itself.</summary>
    private bool TutorialOwnsButtons => Battle.Store.map.gameMode == GameMode.Tutorial1 && !hasEnded;

    /// <summary>
    /// Sends this button, and nothing else. It goes out twice, as one may be lost. The second does nothing more, since items and emojis
    /// have to rest.
    /// </summary>
    public static void Send(PressedButton button)
    {
        if (IsViewer)
            return;
        UDPClient.Instance.SendButton(button);
        UDPClient.Instance.SendButton(button);
    }

    public void BattleParentActivity(bool activity, bool fast)
    {
        if (activity)
            controls.Appear(fast ? 0 : HudKit.ShowSeconds);
        else
            controls.Vanish(fast ? 0 : HudKit.HideSeconds);
    }

    public void SetJoySticksState(bool state)
    {
        SetAbilityState(state && !petControlEnabled);
        ReloadParentActivity(state);
    }

    public void SwitchPetControll(bool active)
    {
        petControlEnabled = active;
        SetAbilityState(!active && IsHeroAlive);
        if (active)
            reloadCg.Vanish(0);
        petMoveJs.Node.SetActive(active);
        petShootJs.Node.SetActive(active);
    }

    public void SetRageJsEffect(bool state) => rageEffect.SetActive(state);

    public void SetShootingJsEffect(bool state) => shootingEffect.SetActive(state);

    public void OnClickReloadBtn()
    {
        if (IsViewer)
            return;
        Send(PressedButton.Reload);
        EventManager.Instance.SendGlobalEvent("OnClickReloadEvent");
    }

    public void OnClickSuicideBtn()
    {
        if (IsViewer)
            return;
        surrender.Start(this, () => Send(PressedButton.Suicide), SurrenderInterval);
        suicideButton.Node.Vanish();
    }

    protected override void OnCreated()
    {
        ReloadManager.Instance.SetReloadState(true);
        Data.Instance.SetSocketState(SocketTypes.UDP, false);
    }

    protected override void OnFirstFrame()
    {
        ControlLayout.SetDefaultCostumeInput();
        SetCostumeInput();
        this.Listen(Battle, battle => ref battle.SaveCostumeJoystickConfig, SetCostumeInput);
        this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, OnJoinComplete);
        this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, OnGetPlayerStatus);
        this.Listen(Battle, battle => ref battle.GetResultCompleteEvent, () => Node.Vanish());
        this.Listen(Battle, battle => ref battle.AliveEvent, (_, _, isMainPlayer) => OnLifeChanged(isMainPlayer, isAlive: true));
        this.Listen(Battle, battle => ref battle.CapsuleEvent,
            (_, _, isMainPlayer) => OnLifeChanged(isMainPlayer, isAlive: false));
        this.Listen(Battle, battle => ref battle.DeathEvent, OnDeath);
        this.Listen(Battle.camera_Battle, camera => ref camera.onCamTransitionDoneAct, () => BattleParentActivity(true, false));
        this.Listen(Battle.Ballmanager, ball => ref ball.OnPlayerGetBall, OnPlayerGetBall);
        this.Listen(Battle.Ballmanager, ball => ref ball.OnPlayerLoseBall, OnPlayerLoseBall);
    }

    private static void SendSlot(PressedButton first, int slot)
    {
        if (slot is >= 0 and < WheelSlots)
            Send((PressedButton)((int)first + slot));
    }

    private void SetCostumeInput()
    {
        var layout = Data.Instance.SCostumeInput.JoystickCurrentConfig;
        revive.Place(layout.Entry(ControlLayout.Revive));
        reload.Place(layout.Entry(ControlLayout.Reload));
        suicideButton.Place(layout.Entry(ControlLayout.Fire));
        activeItemA.Place(layout.Entry(ControlLayout.ActiveA));
        activeItemB.Place(layout.Entry(ControlLayout.ActiveB));
        emojiSprayayJoystick.Place(layout.Entry(ControlLayout.EmojiSpray));
        foreach (var stick in (Joystick[])[rageJs, shootJs, moveJs, petMoveJs, petShootJs])
            stick.SetJoyStickConfig();
    }

    private void OnJoinComplete()
    {
        SetAbilityState(!petControlEnabled);
        if (IsViewer)
            return;
        var own = Battle.GetPlayerInitialData(Battle.Store.myPid);
        foreach (var (button, item) in ((ActiveButtonSetter[])[activeItemA, activeItemB]).Zip(own.actives))
            button.Init(item);
        emojiSprayayJoystick.Initial(
            own.emojis, own.sprays, own.emojiSprayCooldown,
            slot => SendSlot(PressedButton.Emoji1, slot), slot => SendSlot(PressedButton.Spray1, slot));
    }

    private void OnGetPlayerStatus()
    {
        if (hasEnded || IsViewer)
            return;
        if (Battle.Store.battleStatus.gameEndState)
        {
            OnGameEnd();
            return;
        }

        var status = Battle.GetPlayerStatus(Battle.Store.myPid);
        pleaseMoveObject.FadeWhen(status.isAFK && IsHeroAlive, 0.3f, IsHeroAlive ? 0.3f : 0);
        revive.Show(status.canRevive, status.revivingId);
        ReloadParentActivity(IsHeroAlive);
        ultimate.Show(status.rage);
        reload.Show(status, (Hero?.maxAmmo ?? 0) + Battle.GetPlayerInitialData(status.pid).magazineModified, TutorialOwnsButtons);
        if (!status.canSuicide)
            surrender.Stop();
        if (status.canSuicide != canSuicide)
            suicideButton.Node.FadeWhen(canSuicide = status.canSuicide);
    }

    private void OnGameEnd()
    {
        hasEnded = true;
        pleaseMoveObject.Vanish();
        suicideButton.Node.Vanish();
        petMoveJs.Node.SetActive(false);
        petShootJs.Node.SetActive(false);
        OnLifeChanged(isMainPlayer: true, isAlive: false);
    }

    private void OnDeath(byte teamId, CapsuleController capsule, bool isMainPlayer)
    {
        if (isMainPlayer)
            suicideButton.Node.Vanish();
        OnLifeChanged(isMainPlayer, isAlive: false);
    }

    private void OnLifeChanged(bool isMainPlayer, bool isAlive)
    {
        if (!isMainPlayer)
            return;
        SetAbilityState(isAlive && !petControlEnabled);
        if (isAlive)
        {
            suicideButton.Node.Vanish();
            return;
        }
        emojiSprayayJoystick.Close();
        revive.Show(canRevive: false, revivingId: 0);
        ReloadParentActivity(false);
    }

    private void SetAbilityState(bool state)
    {
        var hero = state && !IsViewer && !hasEnded ? Hero : null;
        moveJs.Node.FadeWhen(hero is { movementJoyStickState: true });
        shootJs.Node.FadeWhen(hero is { fireJoyStickState: true });
        rageJs.Node.FadeWhen(hero is { rageJoyStickState: true });
        if (hero is not { fireJoyStickState: true })
            shootJs.Cancel();
        if (!TutorialOwnsButtons)
            activeParentCg.FadeWhen(hero is { activeJoyStickState: true } && !Battle.MainPlayer!.HasBall);
    }

    private void ReloadParentActivity(bool activity)
    {
        if (!TutorialOwnsButtons)
            reloadCg.FadeWhen(activity && !IsViewer && !petControlEnabled && Hero is { fireJoyStickState: true });
    }

    private void OnPlayerGetBall(PlayerManager carrier)
    {
        // A ball that passes straight from the player to another is never reported as lost.
        if (carrier.isMainPlayer)
            activeParentCg.Vanish(0);
        else
            RestoreItems();
        foreach (var other in Battle.playersList)
        {
            if (other != carrier)
                other.ChangePlayerBallState(false);
        }
    }

    private void OnPlayerLoseBall(PlayerManager carrier)
    {
        if (carrier.isMainPlayer)
            RestoreItems();
    }

    private void RestoreItems() => activeParentCg.FadeWhen(moveJs.Node.Interactable && Hero is { activeJoyStickState: true });
}
