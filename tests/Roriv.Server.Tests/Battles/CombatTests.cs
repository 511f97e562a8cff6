using static Roriv.Rules.Events.StatusEventType;

namespace Roriv.Server.Tests.Battles;

public class CombatTests
{
    private static readonly Vector2 Right = Vector2.UnitX;

    private readonly BattleRig rig = new();

    private HeroFighter Hero => rig[1];
    private HeroFighter Enemy => rig[4];

    /// <summary>The hero faces Barez across open ground.</summary>
    private ScriptedClient Duel(int hero, float distance = 2.5f)
    {
        var client = rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", hero, 1, 1, 1, 1, 1);
        Hero.Motion.PlaceAt(new Vector2(7.5f, 10.5f));
        Enemy.Motion.PlaceAt(Hero.Centre + Right * distance);
        return client;
    }

    [Theory]
    [InlineData(1, Event_Bullet_Explode, Event_Player_MagazineModified)]
    [InlineData(2, Event_Bullet_Explode, Event_Player_AngleModified)]
    [InlineData(3, Event_Player_Teleport, Event_Player_Invisible, Event_Player_LifeSteal)]
    [InlineData(4, Event_Bullet_Explode, Event_Player_InSight)]
    [InlineData(5, Event_Tile_Spawn, Event_Tile_Destroy, Event_Player_RadiusModified)]
    [InlineData(6, Event_Pet_Spawn, Event_Pet_Dead)]
    [InlineData(7, Event_Bullet_HitPlayer, Event_Player_OverallHealthModified)]
    [InlineData(8, Event_Bullet_Missed, Event_Bullet_Explode)]
    [InlineData(9, Event_Bullet_Explode, Event_Pet_Spawn)]
    [InlineData(10, Event_Player_SetTarget, Event_Tile_Spawn)]
    [InlineData(16, Event_Player_Transform, Event_Player_InverseTransform)]
    [InlineData(17, Event_Pet_Spawn, Event_Tile_Spawn)]
    [InlineData(18, Event_Bullet_Explode, Event_Player_Invisible)]
    public void EveryHeroUsesBothWeaponsAndHisItems(int hero, params StatusEventType[] expected)
    {
        var client = Duel(hero);
        var reach = 2.5f / Hero.Gun.Weapon.Range;
        Hero.Health -= 500;
        client.Press(PressedButton.Fire, Right, reach);
        rig.Run(1);
        Assert.True(client.Status.players[4].health < Enemy.MaxHealth);
        Assert.True(client.Status.players[1].rage > 0);

        foreach (var button in new[] { PressedButton.Rage, PressedButton.ActiveA, PressedButton.ActiveB })
        {
            Hero.Charge = 1;
            rig.Run(0.3f);
            client.Press(button, button == PressedButton.Rage ? Right : default, reach);
            rig.Run(0.7f);
        }

        rig.Run(30);
        Assert.Equal([0, 1], client.Events.OfType<PlayerUseActiveItemEvent>().Select(use => use.itemIndex));
        Assert.Superset(expected.ToHashSet(), client.Events.Select(happened => happened.eventType).ToHashSet());

        // Each bullet is of a kind that the join announced, and is deleted exactly once.
        var fired = client.Events.OfType<BulletSpawnEvent>().Where(spawn => spawn.eventType == Event_Bullet_Spawn).ToList();
        var announced = client.Answer!.initialData.bullets.Where(kind => kind.ownerId == 1)
            .Select(kind => kind.bulletId).ToList();
        Assert.All(fired, spawn => Assert.Contains(spawn.battleBullet.bulletID, announced));
        Assert.Equal(
            fired.Select(spawn => spawn.battleBullet.uniqueID).Order(),
            client.Events.OfType<BulletEvent>().Where(end => end.eventType == Event_Bullet_Delete)
                .Select(end => end.uniqueID).Order());
    }

    [Fact]
    public void EachShotAndUltimateShowsInTheSnapshotsExactlyOnce()
    {
        var client = Duel(hero: 3, distance: 9);
        client.Sticks.pressedButton = PressedButton.Fire;
        client.Sticks.aimDirection = -Vector2.UnitY;
        rig.RunUntil(() => client.Status.players[1].isReloading);
        client.Sticks.pressedButton = PressedButton.None;
        Hero.Charge = 1;
        rig.Run(0.3f);
        client.Press(PressedButton.Rage, Right);
        rig.Run(0.3f);

        var seen = client.Snapshots.Select(frame => frame.status.players[1]).ToList();
        var changes = seen.Zip(seen.Skip(1)).ToList();
        var shots = changes.Where(pair => pair.First.canFire && !pair.Second.canFire).ToList();
        Assert.Equal(10, shots.Count);
        Assert.All(shots, shot => Assert.Equal(180, shot.Second.aimRotation, 1.0));
        Assert.Contains(seen, status => status is { remainingAmmo: 0, isReloading: true });
        Assert.Single(changes, pair => pair is { First.rage: 1, Second: { canRage: false, rage: < 1 } });
    }

    [Fact]
    public void NothingIsFiredWithoutTheMeans()
    {
        var client = Duel(hero: 4);
        client.Press(PressedButton.Rage, Right);
        client.Press(PressedButton.Suicide);
        rig.Run(0.1f);
        Hero.Conditions.Add(EffectKind.Stun, 1);
        client.Press(PressedButton.Fire, Right);
        client.Press(PressedButton.ActiveA);
        rig.Run(0.5f);
        Assert.Equal((Stun.Stun, true), (client.Status.players[1].stun, client.Status.players[1].canFire));
        rig.Run(1);
        Assert.Empty(client.Events);

        for (var press = 0; press < 5; press++)
        {
            client.Press(PressedButton.Fire, Right, holdStep: 200);
            client.Press(PressedButton.ActiveA);
            rig.Run(0.05f);
        }

        rig.Run(1);
        Assert.True(Assert.Single(client.Events.OfType<BulletSpawnEvent>()).battleBullet.extraEffect);
        Assert.Single(client.Events.OfType<PlayerUseActiveItemEvent>());
        Assert.InRange(Enemy.MaxHealth - Enemy.Health, 1.4 * Hero.Gun.Weapon.Damages[0], 2.2 * Hero.Gun.Weapon.Damages[0]);
    }

    [Fact]
    public void ATapThatComesTwiceFiresOnceHoweverSoonTheGunIsCool()
    {
        var client = Duel(hero: 3);
        for (var tap = 1; tap <= 3; tap++)
        {
            client.Press(PressedButton.Fire, Right);
            rig.Run(0.05f);
            client.Press(PressedButton.Fire, Right);
            rig.Run(0.2f);
            Assert.Equal(tap, Hero.Tally.Shots);
        }

        rig.Run(0.5f);
        Assert.Equal(3, Hero.Tally.Shots);
    }

    [Fact]
    public void ATapThatComesTwiceDoesNotFireBothFormsGuns()
    {
        var client = Duel(hero: 16);
        client.Press(PressedButton.Fire, Right);
        rig.Run(0.05f);
        Hero.Transform(rig.Host.Content.Companions[116], seconds: 9);
        client.Press(PressedButton.Fire, Right);
        rig.Run(0.5f);

        Assert.Equal(Hero.Gun.Capacity, Hero.Gun.Ammo);
    }

    [Fact]
    public void CratesBreakWallsStopAndStarsBounce()
    {
        var client = Duel(hero: 7, distance: 9);
        Hero.Motion.PlaceAt(new Vector2(5.5f, 13.5f));
        for (var shot = 0; shot < 2; shot++)
        {
            client.Press(PressedButton.Fire, Right);
            rig.Run(1);
        }

        Assert.Equal([7 * 19 + 13], Assert.Single(client.Events.OfType<TileDestroyEvent>()).destroyedTileId);
        Assert.Equal(2, client.Events.Count(happened => happened.eventType == Event_Bullet_HitBlock));

        var star = rig.Host.Content.Heroes[6].DefaultWeapon;
        new Volley(Hero, star, new Potency(1)).Fire(new(Right));
        rig.Run(1);
        var bounce = client.Events.OfType<BulletSpawnEvent>().First(turn => turn.eventType == Event_Bullet_Bounce);
        Assert.True(bounce.battleBullet.velocity.X < 0);
    }

    [Fact]
    public void AShieldKeepsAHookOffAndWithoutOneItDrags()
    {
        var client = Duel(hero: 7, distance: 6);
        Enemy.Conditions.Add(EffectKind.Shield, 1.2f, 5000);
        foreach (var distanceAfter in new[] { 6, 1.1f })
        {
            Hero.Charge = 1;
            rig.Run(0.3f);
            client.Press(PressedButton.Rage, Right);
            rig.Run(1);
            Assert.Equal(distanceAfter, Hero.DistanceTo(Enemy), 0.05);
        }

        Assert.Single(client.Events, happened => happened.eventType == Event_Bullet_HitShield);
    }

    [Fact]
    public void APetObeysOnlyItsOwner()
    {
        var client = Duel(hero: 17, distance: 6);
        var bird = rig.Host.Content.Companions[101];
        var own = rig.World.AddPet(Hero, bird, Hero.Centre, Right, new Potency(1));
        var foreign = rig.World.AddPet(Enemy, bird, new Vector2(20, 1), Right, new Potency(1));
        foreach (var pet in new[] { own, foreign })
            client.Sticks.pets.Add(new PetInput { pid = pet.Pid, velocity = Right, aimDirection = Right, firePressed = true });
        rig.Run(1.3f);

        Assert.True(own.Centre.X > 11 && Enemy.Health < Enemy.MaxHealth);
        Assert.Equal(new Vector2(20, 1), foreign.Centre);
    }

    [Fact]
    public void ABushHidesFromAfarUntilTheHiddenOneShoots()
    {
        Duel(hero: 1);
        Enemy.Motion.PlaceAt(new Vector2(11.5f, 12.5f));
        Assert.False(Hero.Sees(Enemy));
        Enemy.Gun.Kick();
        Assert.True(Hero.Sees(Enemy));
    }

    [Fact]
    public void TheLobbysNumbersAreTheBattlesNumbers()
    {
        foreach (var hero in rig.Host.Content.Heroes.Values)
        {
            Assert.Equal(
                hero.DefaultWeapon.Damages.Select(damage => (float)damage),
                hero.Items["MainWeapon"].Properties[0].Values);
            Assert.Equal(
                hero.UltimateWeapon!.Damages.Select(damage => (float)damage),
                hero.Items["UltimateWeapon"].Properties[0].Values);
        }

        var veteran = new Loadout(
            rig.Host.Content, new Seat("", 0, 2) { HeroLevel = 3, ItemLevels = new Dictionary<string, int> { ["7"] = 2 } });
        Assert.Equal((1.1f, 1f, 0), (veteran.HealthFactor, veteran.Main.Power, veteran.Buttons.Count));
        Assert.Equal(450 * 1.1f, veteran.Bonus(ItemPropertyType.Health), 2);
    }
}
