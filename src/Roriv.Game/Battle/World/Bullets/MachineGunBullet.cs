namespace Roriv.Game.Battle;

/// <summary>
/// Lands as a gun, which plays its whole cycle whatever the server says of the bullet. Its shots are bullets of their own.
/// </summary>
public sealed class MachineGunBullet(BulletLook look) : Bullet(look)
{
    private const float SecondsToDeploy = 4.5f;

    private static readonly Vector2 Barrel = new(0.75f, 0.25f);
    private static readonly Burst Muzzle = Burst.Flash("fx/hit-star", 0.7f, 0.1f);
    private static readonly Burst destroyGun =
        Burst.Scatter("fx/puff", 6, reach: 0.8f, size: 0.8f) + Burst.Chips("chip-stone", 6);

    private readonly Rig machineGun = Rig.InWorld(Props.MachineGun, unitsPerCell: 150);
    private bool inShooting;

    public override void OnImpact(BulletPositionEvent impact)
    {
        if (inShooting)
            return;

        base.OnImpact(impact);
        if (impact.eventType == StatusEventType.Event_Bullet_Block)
            return;

        inShooting = true;
        SetBulletPosition(PlaceOf(impact));
        ShowProjectile(false);
        machineGun.Node.SetActive(true);
        machineGun.Play("animation", loop: false)!.Completed += _ => ResetMachineGun();
    }

    public override void GameEnd()
    {
        if (!inShooting)
            Finish();
    }

    protected override Node Build()
    {
        machineGun.EventReached += (_, name) => OnSkeletonCostumeEvent(name);
        return base.Build().Holding(Group(machineGun.At(0, -0.25f)).Standing());
    }

    protected override void SetBulletData()
    {
        (IsBusy, inShooting) = (true, false);
        machineGun.Node.SetActive(false);
        After(SecondsToDeploy, () =>
        {
            if (!inShooting)
                Finish();
        });
    }

    protected override void OnFrame()
    {
        if (inShooting)
            FaceOwnShots();
    }

    private void OnSkeletonCostumeEvent(string name)
    {
        if (name == Props.GunOpenEvent)
            PlaySFX("SFX_Hero_UltimateWeapon_Deploy", Node.Position);
        else if (name == Props.GunShotEvent)
            React(new("SFX_Hero_UltimateWeapon_Fire", Muzzle), Node.Position + Barrel * machineGun.Node.Scale);
    }

    /// <summary>The server does not say where the gun aims, but its shots show it.</summary>
    private void FaceOwnShots()
    {
        var shown = BulletManager.Instance.Shown;
        for (var i = 0; i < shown.Count; i++)
        {
            var shot = shown[i].bulletData;
            if (shot.ownerId == bulletData.ownerId && Vector2.Distance(shot.position - FieldArt.HalfCell, Node.Position) < 1)
                machineGun.Node.Scale = new(shot.velocity.X < 0 ? -1 : 1, 1);
        }
    }

    /// <summary>It leaves only when it has folded up, so that no new flight finds the gun still standing.</summary>
    private void ResetMachineGun()
    {
        React(new(null, destroyGun), Node.Position);
        Finish();
    }
}
