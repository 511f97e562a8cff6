using Roriv.Game.Battle;
using static Roriv.Rules.Events.StatusEventType;

namespace Roriv.Game.Tests.Battle.Field;

public class BulletTests
{
    private const byte Pellet = 1, Hook = 14, Grapnel = 15, Lightning = 18, Gun = 19, GunPellet = 20, Trap = 30;

    private static IReadOnlyList<Bullet> Shown => BattleManager.Instance.BulletManager.Shown;

    [Fact]
    public void Every_kind_of_the_server_flies_answers_every_event_and_returns_to_its_pool_once()
    {
        using var game = Playtest.InBattle();

        foreach (var kind in Data.Instance.SCaches.bullets)
        {
            Spawn(game, (byte)kind.bulletId, id: kind.bulletId);
            Assert.Contains(Shown, bullet => bullet.bulletData.bulletID == kind.bulletId);
            foreach (var type in new[] { Event_Bullet_HitPlayer, Event_Bullet_HitShield, Event_Bullet_Block })
                Add(game, new BulletHitPlayerEvent(type) { uniqueID = kind.bulletId, pid = game.Opponent.Pid });
            foreach (var type in new[] { Event_Bullet_HitBlock, Event_Bullet_Explode, Event_Bullet_Missed })
                Add(game, Impact(type, kind.bulletId));
            Send(game, Delete(kind.bulletId));
        }

        game.Wait(5);
        Assert.Empty(Shown);
        Assert.All(ObjectPooling.poolDictionary.Values, idle => Assert.Equal(idle.Count, idle.Distinct().Count()));
    }

    [Theory]
    [InlineData(Lightning, 0.2f)]
    [InlineData(Hook, 0.5f)]
    [InlineData(Gun, 4.4f)]
    public void Some_kinds_Outlast_their_delete_event_until_their_work_is_done(byte kind, float seconds)
    {
        using var game = Playtest.InBattle();
        Spawn(game, kind);

        Add(game, Impact(Event_Bullet_Missed));
        Add(game, Delete());

        game.Wait(seconds - 0.05f);
        Assert.Single(Shown);
        game.Wait(0.3f);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_grapnel_holds_until_its_shooter_arrives()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        Spawn(game, Grapnel);
        Add(game, Impact(Event_Bullet_HitBlock));
        Send(game, Delete()).Wait(0.4f);
        Assert.Single(Shown);

        game.PutOnCell(game.ServerHero, 12, 9).Wait(0.4f);

        Assert.Empty(Shown);
    }

    [Fact]
    public void A_grapnel_whose_hit_is_heard_of_late_does_not_hold_for_ever()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        Spawn(game, Grapnel);

        Add(game.Wait(4), Impact(Event_Bullet_HitBlock));
        Send(game, Delete()).Wait(4);

        Assert.Empty(Shown);
    }

    [Fact]
    public void An_id_that_is_used_again_ends_its_old_bullet()
    {
        using var game = Playtest.InBattle();

        Spawn(game, Pellet);
        Spawn(game, Pellet);
        Assert.Single(Shown);

        Send(game, Delete());
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_late_delete_does_not_reach_the_next_flight_of_a_laser_that_has_faded()
    {
        using var game = Playtest.InBattle();
        Spawn(game, Lightning);
        var laser = Shown[0];
        Send(game, Impact(Event_Bullet_Missed)).Wait(0.3f);
        for (ushort id = 2; !laser.state; id++)
            Spawn(game, Lightning, id);

        Send(game, Delete());

        Assert.True(laser.state);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(1, true, true)]
    [InlineData(1, false, false)]
    [InlineData(2, false, true)]
    [InlineData(3, true, false)]
    public void A_trap_is_seen_by_those_it_names(int visibility, bool isOwn, bool isSeen)
    {
        using var game = Playtest.InBattle();
        var owner = isOwn ? game.ServerHero : game.Opponent;

        Send(game, new BulletSpawnEvent(Event_Bullet_Spawn)
        {
            battleBullet = new() { bulletID = Trap, ownerId = owner.Pid, isTrap = true, bulletVisibility = visibility },
        });

        Assert.Equal(isSeen, Shown[0].Node.GetInChildren<Image>() is not null);
    }

    [Fact]
    public void A_deployed_gun_fires_from_where_it_stands_and_not_from_beside_its_owner()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        game.Place(game.ServerHero, 4, 10.2f);

        Spawn(game, GunPellet);

        var pellet = Shown[0].Node.GetAllInChildren<Image>().Last().Node.WorldPosition;
        Assert.Equal(9, (BattleManager.Instance.mapParent.ToLocal(pellet) + FieldArt.HalfCell).Y - Bullet.Lift, 0.05);
    }

    [Fact]
    public void The_result_ends_what_still_flies()
    {
        using var game = Playtest.InBattle();
        Spawn(game, Hook);
        Spawn(game, Trap, id: 2);

        game.Match.World.Referee.End(winner: 0);

        game.WaitUntil(() => Shown.Count == 0);
    }

    private static void Spawn(Playtest game, byte kind, ushort id = 1) => Send(game, new BulletSpawnEvent(Event_Bullet_Spawn)
    {
        battleBullet = new()
        {
            uniqueID = id,
            bulletID = kind,
            ownerId = game.ServerHero.Pid,
            position = new(5, 9),
            velocity = new Vector2(9, 0),
            lifeTime = 1,
        },
    });

    private static BulletPositionEvent Impact(StatusEventType type, ushort id = 1) =>
        new(type) { uniqueID = id, positionX = 13, positionY = 9 };

    private static BulletEvent Delete(ushort id = 1) => new(Event_Bullet_Delete) { uniqueID = id };

    private static void Add(Playtest game, StatusEvent battleEvent) => game.Match.World.Events.Add(battleEvent);

    private static Playtest Send(Playtest game, StatusEvent battleEvent)
    {
        Add(game, battleEvent);
        return game.Wait(0.12f);
    }
}
