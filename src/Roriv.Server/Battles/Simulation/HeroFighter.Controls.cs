namespace Roriv.Server.Battles.Simulation;

// What the sticks and buttons do. Nothing that an input claims is believed: the hero's own state decides.
public sealed partial class HeroFighter
{
    private const int DeckSize = 4;
    private const float EmoteCooldown = 3;

    /// <summary>What is asked for a little early waits for the gun, or until the ultimate's charge has been seen.</summary>
    private const float TriggerPatience = 0.25f;

    private const float ComboBonus = 0.3f, HoldStepBonus = 0.15f;

    private readonly Modifiers modifiers;
    private (Aiming Aiming, int HoldStep, bool IsHeld, float Until) trigger;
    private (Aiming Aiming, float Until) ultimateTrigger;
    private float chargedAt;
    private float ragedAt = float.NegativeInfinity;
    private float emotedAt = float.NegativeInfinity;
    private int shotsInCombo;

    /// <summary>The last shot came from a held trigger, so letting go of it takes back the wish for another.</summary>
    private bool isSpraying;

    /// <summary>The ultimate's charge, from 0 to 1.</summary>
    public float Charge
    {
        get;
        set
        {
            chargedAt = field < 1 ? World.Time : chargedAt;
            field = Math.Clamp(value, 0, 1);
        }
    }

    public bool IsUltimateReady =>
        Charge >= 1 && World.Time - chargedAt >= BattlePlayer.RageSignalSeconds && Body.UltimateWeapon is not null;

    /// <summary>His sticks belong to a pet for now.</summary>
    public bool IsSteeringPet =>
        World.Fighters.Exists(fighter => fighter is PetFighter { IsSteered: true } pet && pet.Owner == this);

    /// <summary>A client's cooldown ends by its own clock, which may run a little ahead.</summary>
    private bool CanEmote => IsAlive && World.Time - emotedAt >= EmoteCooldown - 0.2f;

    /// <param name="samples">How many intervals of walking the input is worth: 0 for a lone button or a repeat.</param>
    public void Obey(InputDatagram input, int samples)
    {
        for (var i = 0; i < samples; i++)
            Motion.Walk(input.velocity.Direction());

        // Buttons are sent without the revive flag, so only samples can take it back.
        wantsToRevive = input.isRevive || wantsToRevive && input.tick == 0;
        foreach (var order in input.pets.DistinctBy(order => order.pid))
            World.PetsOf(this).FirstOrDefault(pet => pet.Pid == order.pid)?.Obey(order, samples);

        var aim = input.aimDirection.Direction();
        Press(input, new Aiming(aim == Vector2.Zero ? Motion.Heading : aim, input.magnitude));
    }

    /// <summary>Credits damage dealt or health given with the main weapon.</summary>
    public void EarnCharge(float amount)
    {
        if (!IsTransformed)
            Charge += amount / Loadout.Main.Power / Body.UltimateCost * (1 + Loadout.Bonus(ItemPropertyType.Rage) / 100);
    }

    /// <summary>Whoever takes the ball doesn't kick it with a shot that still waits for his gun.</summary>
    public void CallOffShot() => trigger = default;

    private void Press(InputDatagram input, Aiming aiming)
    {
        // Who sees that he has the ball kicks it with a tap. A held trigger was pulled before he saw it.
        if (input.tick != 0 && World.Referee.HasBall(this))
            return;

        var button = input.pressedButton;
        switch (button)
        {
            case PressedButton.Fire:
                trigger = (aiming, input.holdStep, IsHeld: input.tick != 0, World.Time + TriggerPatience);
                break;
            case PressedButton.FireReleased when isSpraying && !Gun.IsCool:
                (trigger, isSpraying) = (default, false);
                break;
            case PressedButton.Rage when CanAct && Charge >= 1:
                ultimateTrigger = (aiming, World.Time + TriggerPatience);
                break;
            case PressedButton.ActiveA or PressedButton.ActiveB:
                Items.ElementAtOrDefault(button == PressedButton.ActiveA ? 0 : 1)?.TryUse();
                break;
            case PressedButton.Reload when IsAlive:
                Gun.Reload();
                break;
            case PressedButton.Suicide when CanGiveUp:
                Die();
                break;
            case >= PressedButton.Emoji1 and <= PressedButton.Spray4 when CanEmote:
                Emote(button);
                break;
        }
    }

    private void StepWeapons()
    {
        if (!IsTransformed)
            Charge += World.StepSeconds / World.Referee.ChargeSeconds;
        if (World.Time <= ultimateTrigger.Until && CanAct && IsUltimateReady)
            Unleash(ultimateTrigger.Aiming);
        if (World.Time > trigger.Until || !CanAct || !Gun.IsCool)
            return;

        if (World.Referee.TakesShot(this, trigger.Aiming, isUltimate: false))
            Gun.Kick();
        else if (Gun.IsReady)
            Shoot(trigger.Aiming, trigger.HoldStep);
        else
            return;

        Reveal(trigger.Aiming);
        (isSpraying, trigger) = (trigger.IsHeld, default);
    }

    private void Shoot(Aiming aiming, int holdStep)
    {
        // A weapon cannot have been held for longer than since its last shot.
        var held = Gun.Weapon.Hold is { } hold
            ? MathF.Min(Math.Min(holdStep, hold.StepCount), Gun.SinceShot / hold.StepTime + 0.5f)
            : 0;
        var isBoosted = Body.Combo > 0 && (shotsInCombo = (shotsInCombo + 1) % Body.Combo) == 0;
        Gun.Spend();
        Tally.Shots++;
        new Volley(this, Gun.Weapon, Loadout.Main)
        {
            IsMainWeapon = true,
            IsFullyCharged = held >= Gun.Weapon.Hold?.StepCount,
            Boost = (isBoosted ? ComboBonus : 0) + (int)held * HoldStepBonus,
        }.Fire(aiming);
    }

    private void Unleash(Aiming aiming)
    {
        (Charge, ragedAt, ultimateTrigger) = (0, World.Time, default);
        Reveal(aiming);
        if (!World.Referee.TakesShot(this, aiming, isUltimate: true))
            new Volley(this, Body.UltimateWeapon!, Loadout.Ultimate).Fire(aiming);
    }

    /// <summary>Attacking ends both invisibility and the protection after a respawn.</summary>
    private void Reveal(Aiming aiming)
    {
        Aim = aiming.Direction;
        Unveil();
        if (Conditions.Source(EffectKind.Immortal) is null)
            Conditions.Remove(EffectKind.Immortal);
    }

    private void Emote(PressedButton button)
    {
        emotedAt = World.Time;
        var slot = (button - PressedButton.Emoji1) % DeckSize;
        var underFeet = Centre - new Vector2(0.5f);
        World.Events.Add(button < PressedButton.Spray1
            ? new PlayerSendEmojiEvent { pid = Pid, emojiId = CardOf(Seat.Emojis, slot), cooldown = EmoteCooldown }
            : new PlayerSprayEvent
            {
                pid = Pid,
                sprayId = CardOf(Seat.Sprays, slot),
                position = underFeet,
                cooldown = EmoteCooldown,
            });
    }

    /// <summary>
    /// A client hides its wheel unless every slot is filled, so a gap in a deck gets one of the first four pictures.
    /// </summary>
    private static byte CardOf(IReadOnlyList<int> deck, int slot) =>
        (byte)(deck.ElementAtOrDefault(slot) > 0 ? deck[slot] : slot + 1);

    private void DescribeWeapons(ref BattlePlayer status)
    {
        status.canRage = World.Time - ragedAt >= BattlePlayer.RageSignalSeconds;
        status.rage = MathF.Floor(Charge * BattlePlayer.RageSteps) / BattlePlayer.RageSteps;
        status.isReloading = Gun.IsReloading;
        status.canReload = Gun.CanReload;

        var traps = World.Projectiles.Count(projectile => projectile is Trap && projectile.Volley.Shooter == this);
        status.capabilityTypes =
        [
            new CapabilityType { value = Body.Combo > 0 ? shotsInCombo : 0, maxValue = Math.Max(Body.Combo - 1, 0) },
            Conditions.Meter(EffectKind.Empower),
            new CapabilityType { value = traps, maxValue = traps > 0 ? Trap.MostForOneHero : 0 },
        ];
    }
}
