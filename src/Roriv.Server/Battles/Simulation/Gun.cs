namespace Roriv.Server.Battles.Simulation;

/// <summary>
/// A main weapon's magazine and rhythm. An empty magazine is reloaded whole; a resting one slowly tops itself up.
/// </summary>
public sealed class Gun(Fighter holder, WeaponDesign weapon, float reloadSaving = 0)
{
    /// <summary>Clients hear that the gun is ready this much early, which hides the round trip from a fast thumb.</summary>
    private const float ReadyLead = 0.12f;

    /// <summary>An empty magazine stays empty long enough for snapshots to show it.</summary>
    private const float ReloadDelay = 0.15f;

    private const float RestSeconds = 2;

    private float ammo = weapon.Magazine;

    public WeaponDesign Weapon => weapon;
    public float Ammo => MathF.Min(ammo, Capacity);
    public int Capacity => weapon.Magazine + (int)holder.Conditions.Amount(EffectKind.Magazine);
    public bool IsReloading { get; private set; }
    public bool CanReload => !IsReloading && Ammo < Capacity;
    public float SinceShot => holder.World.Time - FiredAt;
    public bool IsCool => SinceShot >= weapon.Cooldown - World.StepSeconds / 2;
    public bool IsReady => IsCool && !IsReloading;

    /// <summary>
    /// False for a while after each shot and for no other reason, because its fall is how clients see the shot.
    /// </summary>
    public bool ShowsReady => SinceShot >= weapon.Cooldown - ReadyLead;

    private float FiredAt { get; set; } = float.NegativeInfinity;

    /// <summary>Starts the cooldown without using a shot.</summary>
    public void Kick() => FiredAt = holder.World.Time;

    public void Spend()
    {
        Kick();
        if (weapon.Magazine == 0)
            return;

        ammo = MathF.Floor(Ammo) - 1;
        IsReloading = ammo < 1;
    }

    public void Reload() => IsReloading |= CanReload;

    public void Fill() => (ammo, IsReloading) = (Capacity, false);

    public void Step()
    {
        if (weapon.Magazine == 0 || SinceShot < (IsReloading ? ReloadDelay : RestSeconds))
            return;

        var rate = Capacity / (weapon.ReloadSpeed - reloadSaving) * (IsReloading ? 1 : 0.5f);
        ammo += rate * World.StepSeconds;
        if (ammo >= Capacity)
            Fill();
    }
}
