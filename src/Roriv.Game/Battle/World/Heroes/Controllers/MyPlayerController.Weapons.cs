namespace Roriv.Game.Battle;

// Aiming and firing. Dragging a stick aims and letting go fires; a tap fires at the nearest target.
public sealed partial class MyPlayerController
{
    /// <summary>From a shot on the server to the snapshot that tells of it, at most.</summary>
    private const float SnapshotSeconds = 0.08f;

    /// <summary>Snapshots may be lost, and so tell of a shot this much later still.</summary>
    private const float LossSeconds = 0.5f;

    private Trigger main = null!;
    private Trigger ultimate = null!;

    /// <summary>Its length is the share of the reach for a weapon that can fall short.</summary>
    private Vector2 aimDirection;

    /// <summary>The aim on screen. With auto fire it holds still while a burst runs.</summary>
    private Vector2 shownAim;

    /// <summary>The shots on screen that the snapshots have yet to tell of, and how long they may take.</summary>
    private (int Count, float Until) untold;

    private bool couldFire;

    private static bool HasAutoFire => Data.Instance.SCostumeInput.JoystickCurrentConfig.AutoFire;

    private bool IsReloading => player.playerStateManager.isReloading || playerData.isReloading;

    public override void WeaponModified()
    {
        var record = Battle.GetPlayerInitialData(player.playerKey);
        (record.weaponAngleModified == 0 ? Body.defaultWeapon : Body.ultimateWeapon).angleModified = record.angleModified;
        (record.weaponRadiusModified == 0 ? Body.defaultWeapon : Body.ultimateWeapon).radiusModified = record.radiusModified;
        main.Aim.Reshape();
        ultimate.Aim.Reshape();
    }

    private void SetUpWeapons()
    {
        main = NewTrigger(Battle.shootJs, Body.defaultWeapon, isRage: false, BallFlight.KickRange);
        ultimate = NewTrigger(Battle.rageJs, Body.ultimateWeapon, isRage: true, BallFlight.PowerKickRange);
        WeaponModified();

        OnStick(battle => ref battle.FirePointerDownEvent, () => Press(main));
        OnStick(battle => ref battle.RagePointerDownEvent, () => Press(ultimate));
        OnStick(battle => ref battle.FireTapEvent, () => Tap(main));
        OnStick(battle => ref battle.RageTapEvent, () => Tap(ultimate));
        OnStick(battle => ref battle.FireReleaseEvent, () => Release(main));
        OnStick(battle => ref battle.RageReleaseEvent, () => Release(ultimate));
        player.OnSpawn += LetGo;
        player.OnDeath += LetGo;
        player.OnCapsule += _ => LetGo();
    }

    private Trigger NewTrigger(FloatingJoystick stick, HeroBattleWeapon weapon, bool isRage, float kickRange)
    {
        var kick = new HeroBattleWeapon { range = kickRange, width = 2 * BallFlight.Radius, isBouncy = true };
        var kickAim = Battle.map.gameMode == GameMode.Football
            ? new WeaponAim(player.root, kick, isRage, firesByItself: false)
            : null;
        return new(stick, isRage, new WeaponAim(player.root, weapon, isRage), kickAim);
    }

    /// <summary>Both forms of a transformed hero listen, and only the one on screen acts.</summary>
    private void OnStick(CallbackOf<BattleManager, Action> announcement, Action act) => this.Listen(Battle, announcement, () =>
    {
        if (!player.transformedState && !IsGameOver)
            act();
    });

    private WeaponAim AimOf(Trigger trigger) => player.HasBall ? trigger.KickAim ?? trigger.Aim : trigger.Aim;

    /// <summary>Nothing keeps him from firing, but that the gun may still have to cool down or be reloaded.</summary>
    private bool MayFireSoon(Trigger trigger) =>
        IsAlive && !Battle.Ballmanager.IsPlayStopped && (!trigger.IsRage || playerData is { canRage: true, rage: >= 1 });

    private bool IsReady(Trigger trigger) =>
        MayFireSoon(trigger) && (trigger.IsRage || playerData.canFire && (!IsReloading || player.HasBall));

    private void UpdateAim()
    {
        var (active, idle) = Battle.rageJs.Direction != Vector2.Zero ? (ultimate, main) : (main, ultimate);
        aimDirection = active.Stick.Direction;
        if (!inFireState || !HasAutoFire)
            shownAim = aimDirection;
        idle.IsDragged = false;
        idle.Show(null);

        active.IsDragged = aimDirection.Length() > active.Stick.DeadZone && active.Stick.aimConeState;
        var isAiming = active.IsDragged && shownAim != Vector2.Zero && MayAim(active);
        if (isAimTap && !isAiming && !inFireState)
            ResetAimAnimation();
        isAimTap = isAiming;
        active.Show(isAiming ? AimOf(active) : null);
        if (!isAiming)
            return;

        if (!inFireState)
        {
            PlayAimAnimation(shownAim);
            Rotate(shownAim.X);
        }

        // Last, because an aim with auto fire may shoot from within this call.
        AimOf(active).Show(shownAim);
    }

    private bool MayAim(Trigger trigger)
    {
        if (!player.playerStateManager.isAlive || playerData.stun is Stun.Stun or Stun.Sleep or Stun.Silence)
            return false;
        if (trigger.FiresWhileHeld)
            return trigger.IsRage || !IsReloading;
        return HasAutoFire || (trigger.IsRage ? playerData.canRage : playerData.canFire);
    }

    private static void Press(Trigger trigger)
    {
        trigger.HasFired = trigger.HasClicked = false;
        if (!trigger.IsRage)
            TabOnJoyStick("AimShoot");
    }

    /// <summary>
    /// A tap, or the release of an aimed stick. One that seems too early goes out as well: the gun may be cool when it arrives, and the
    /// server keeps it for a moment. A snapshot then tells of the shot.
    /// </summary>
    private void Tap(Trigger trigger)
    {
        // A weapon that fires while it is held gets this one shot only from a press too short to have met a regular input.
        if (trigger.FiresWhileHeld && !player.HasBall && (trigger.HasFired || !trigger.IsDragged))
            return;
        if (!IsReady(trigger) && !player.HasBall)
            ClickIfEmpty(trigger);
        if (!MayFireSoon(trigger))
            return;

        var stick = trigger.Stick;
        if (!trigger.IsDragged && (!stick.autoAimState || (!stick.aimConeState && stick.Direction.Length() > stick.DeadZone)))
            return;
        aimDirection = trigger.IsDragged ? stick.Direction : AutoAim(trigger);

        // Twice, as nothing else would repeat a lost one. The server takes the two for one.
        var button = trigger.IsRage ? PressedButton.Rage : PressedButton.Fire;
        var holdStep = trigger.IsDragged ? AimOf(trigger).HoldStepSince(stick.holdTime) : 0;
        SendButton(button, holdStep);
        SendButton(button, holdStep);
        if (IsReady(trigger))
            ShowShot(trigger);
        aimDirection = default;
        stick.shut = true;
    }

    /// <summary>A weapon that fires while it is held sends its button with the regular inputs.</summary>
    private void HoldAction(Trigger trigger)
    {
        if (!trigger.FiresWhileHeld || player.HasBall)
            return;
        if (!IsReady(trigger))
        {
            if (!trigger.HasClicked)
                trigger.HasClicked = ClickIfEmpty(trigger);
        }
        else if (trigger.IsDragged)
        {
            pressedButton = trigger.IsRage ? PressedButton.Rage : PressedButton.Fire;
            ShowShot(trigger);
            (trigger.HasFired, trigger.HasClicked) = (true, false);
        }
    }

    private void Release(Trigger trigger)
    {
        if (trigger.FiresWhileHeld)
            SendButton(trigger.IsRage ? PressedButton.RageReleased : PressedButton.FireReleased);
    }

    private void LetGo()
    {
        Release(main);
        LowerWeapon();
    }

    private void LowerWeapon()
    {
        main.Show(null);
        ultimate.Show(null);
        ResetAimAnimation();
    }

    /// <summary>Towards the best target, or else the way he walks or faces.</summary>
    private Vector2 AutoAim(Trigger trigger)
    {
        if (!trigger.IsRage)
            TabOnJoyStick("AutoAimShoot");
        var weapon = AimOf(trigger).Weapon;
        if (FireTargeting.FindTarget(player, weapon) is not { } target)
            return movementJoystick != Vector2.Zero ? movementJoystick.Normalized() : new(player.playerView.Facing, 0);
        var way = target.Node.Position - Node.Position;
        return weapon is { dynamicRange: true, range: > 0 } ? way / weapon.range : way;
    }

    private void ShowShot(Trigger trigger)
    {
        AimOf(trigger).ResetCharge();
        if (trigger.IsRage)
            TabOnJoyStick("Rage");

        // Of a weapon that goes on firing, the later shots follow the snapshots.
        if (!MayShoot || trigger.HasFired || Clock.Time < trigger.AnsweredAt)
            return;
        trigger.AnsweredAt = Clock.Time + UDPClient.Instance.pingValue / 1000f + SnapshotSeconds
            + (trigger.IsRage ? BattlePlayer.RageSignalSeconds : 0);
        player.ForgetKick();
        (trigger.IsRage ? player.OnRage : player.OnFire)?.Invoke(AngleOf(aimDirection));
        if (!trigger.IsRage)
        {
            untold = (Clock.Time < untold.Until ? untold.Count + 1 : 1, trigger.AnsweredAt + LossSeconds);
            return;
        }

        AnalyticsManager.Design("Battle", "Rage");
        AnalyticsManager.Design("Battle", $"Hero{Body.heroId}", "Rage");
    }

    /// <summary>The other form's last shots may still be on their way.</summary>
    private void TakeOverShots(MyPlayerController before)
    {
        (couldFire, untold) = (false, before.untold);
        (main.AnsweredAt, ultimate.AnsweredAt) = (before.main.AnsweredAt, before.ultimate.AnsweredAt);
    }

    /// <summary>Shows a shot that was not foreseen: a held weapon's next, or a tap's that seemed too early.</summary>
    private void ShowMissedShot()
    {
        var hasFired = couldFire && !playerData.canFire;
        couldFire = playerData.canFire;
        if (!hasFired)
            return;
        if (untold.Count > 0 && Clock.Time < untold.Until)
            untold.Count--;
        else
            player.OnFire?.Invoke(AngleOf(ReportedAim));
    }

    private bool ClickIfEmpty(Trigger trigger)
    {
        var isEmpty = playerData.isReloading || (trigger.IsRage ? playerData.rage < 1 : playerData.remainingAmmo <= 0);
        if (!isEmpty || !player.playerStateManager.isAlive)
            return false;
        player.playerView.PlayAudioSFX("SFX_Hero_EmptyWeapon");
        return true;
    }

    /// <summary>A weapon with its stick.</summary>
    /// <param name="KickAim">What the stick aims while he has the ball.</param>
    private sealed record Trigger(FloatingJoystick Stick, bool IsRage, WeaponAim Aim, WeaponAim? KickAim)
    {
        private WeaponAim? shown;

        /// <summary>The stick is out of its dead zone, so the player aims by himself.</summary>
        public bool IsDragged { get; set; }

        /// <summary>A shot has left during this hold.</summary>
        public bool HasFired { get; set; }

        /// <summary>Until then the snapshots may not know of the last shot, and would allow one that is never fired.</summary>
        public float AnsweredAt { get; set; }

        /// <summary>The empty weapon has been heard during this hold.</summary>
        public bool HasClicked { get; set; }

        public bool FiresWhileHeld => Aim.Weapon.autoFireOnAiming;

        public void Show(WeaponAim? aim)
        {
            if (shown != aim)
                shown?.Hide();
            shown = aim;
        }
    }
}
