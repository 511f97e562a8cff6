using Roriv.Game.Battle;
using Roriv.Server.Battles.Designs;

namespace Roriv.Game.Tests.Battle;

public sealed class HeroCombatTests
{
    private const int Shadow = 3, Archer = 4;

    public static TheoryData<int> Heroes => [.. Cast.Playable.Select(hero => hero.Id)];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Every_hero_hits_with_a_click_and_uses_his_ultimate_and_items(int heroId)
    {
        using var game = Duel(heroId, team: heroId % 2, opponent: heroId);
        var (enemy, ultimates) = (game.Opponent, 0);
        game.Hero.OnRage += _ => ultimates++;
        game.OnScreen(enemy).OnRage += _ => ultimates++;

        game.ShootAt(enemy).WaitUntil(() => enemy.Health < enemy.MaxHealth, seconds: 2);
        game.Wait(1).Press(Key.Digit1).Wait(1).Press(Key.Digit2).Wait(1);
        game.ChargeUltimate().ShootAt(enemy, Key.MouseRight).WaitUntil(() => game.ServerHero.Charge < 1, seconds: 1).Wait(3);
        Assert.Equal(1, ultimates);

        // Whatever it brought must also end well, with the same hero on the other side doing the same.
        enemy.Charge = 1;
        game.Match.BotsPlay = true;
        game.Wait(15);
    }

    [Theory]
    [InlineData(0.008f)]
    [InlineData(0.06f)]
    public void An_ultimate_is_fired_as_soon_as_it_shows_itself_charged(float delay)
    {
        using var game = Duel();
        game.Wires.Delay = delay;

        game.ServerHero.Charge = 1;
        game.WaitUntil(() => game.Hero.playerData.rage >= 1).Press(Key.F).Wait(0.5f);

        Assert.InRange(game.ServerHero.Charge, 0, 0.5f);
    }

    [Fact]
    public void An_opponents_shot_is_one_animation_one_bullet_and_one_number()
    {
        using var game = Duel(opponent: Archer);
        game.Wires.DatagramRepeats = 0.5f;
        var (flashes, bullets, shooter) = (0, 0, game.OnScreen(game.Opponent));
        shooter.playerView.anim.EventReached += (_, name) => flashes += name == "fire_muzzle" ? 1 : 0;
        BattleManager.Instance.ReceiveEventsComplete +=
            () => bullets += BattleManager.Instance.Store.gameEvents.OfType<BulletSpawnEvent>().Count();

        game.MakeFire(game.Opponent, -Vector2.UnitX);
        game.Wait(0.9f);

        Assert.Equal((1, 1, -1), (flashes, bullets, shooter.playerView.Facing));
        Assert.Equal($"{game.ServerHero.MaxHealth - game.ServerHero.Health}", Assert.Single(Numbers()));
    }

    [Fact]
    public void An_enemy_in_a_bush_vanishes_and_returns_when_near_shooting_or_hit()
    {
        using var game = Duel(opponent: Archer);
        var enemy = game.Opponent;
        game.Place(enemy, 19.5f, 12.5f);
        Assert.False(IsSeen());

        game.Place(game.ServerHero, 18, 12.5f);
        Assert.True(IsSeen());
        game.Place(game.ServerHero, 14, 9.5f);
        Assert.False(IsSeen());

        game.MakeFire(enemy, -Vector2.UnitX);
        game.WaitUntil(IsSeen, seconds: 0.2f).WaitUntil(() => !IsSeen(), seconds: 2);

        enemy.Wound(100, game.ServerHero);
        game.Wait(0.9f);
        Assert.True(IsSeen());
        game.WaitUntil(() => !IsSeen(), seconds: 0.4f);

        // His healing shows no number, and leaving the bush shows him.
        enemy.Heal(100);
        game.Wait(0.4f);
        Assert.Empty(Numbers());
        game.Place(enemy, 19.5f, 9.5f);
        Assert.True(IsSeen());

        bool IsSeen() => game.OnScreen(enemy).playerView.Node.Alpha > 0;
    }

    [Fact]
    public void An_enemy_who_steps_unseen_out_of_her_shadow_beside_the_player_stays_unseen()
    {
        using var game = Duel(opponent: Shadow);
        var enemy = game.Opponent;

        game.MakeFire(enemy, new(-0.4f, 0), PressedButton.Rage).WaitUntil(() => enemy.Conditions.Has(EffectKind.Invisible));

        game.Wait(2);
        Assert.InRange(enemy.DistanceTo(game.ServerHero), 0, 2);
        Assert.True(game.OnScreen(enemy).playerStateManager.isInvisible);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hit_shows_an_enemy_who_has_just_vanished_and_none_who_vanishes_afterwards(bool hasVanished)
    {
        using var game = Duel();
        var (enemy, world) = (game.Opponent, game.Match.World);
        game.Place(enemy, 20, 8.5f);

        for (var phase = 1; phase <= 3; phase++)
        {
            (hasVanished ? Vanish : (Action)Hit)();
            world.After(0.025f, hasVanished ? Hit : Vanish);
            game.Wait(1.5f);
            Assert.Equal(!hasVanished, game.OnScreen(enemy).playerStateManager.isInvisible);
            game.Wait(1).Frames(phase);
        }

        void Hit() => enemy.Wound(100, game.ServerHero);

        void Vanish()
        {
            enemy.Conditions.Add(EffectKind.Invisible, seconds: 2);
            world.Events.Add(new PlayerInvisibleEvent { pid = enemy.Pid, time = 2 });
        }
    }

    [Fact]
    public void A_hit_ends_an_invisibility_though_an_older_server_does_not_say_so()
    {
        using var game = Duel();
        var enemy = game.Opponent;
        game.Place(enemy, 20, 8.5f).Match.World.Events.Add(new PlayerInvisibleEvent { pid = enemy.Pid, time = 9 });
        Assert.True(game.Wait(1).OnScreen(enemy).playerStateManager.isInvisible);

        enemy.Wound(100, game.ServerHero);

        Assert.False(game.Wait(0.3f).OnScreen(enemy).playerStateManager.isInvisible);
    }

    [Fact]
    public void A_tap_prefers_a_clear_line_then_no_shield_then_the_nearest()
    {
        using var game = Playtest.InBattle(new(Hero: Archer) { Map = "killpoint-rose-walk" });
        var enemies = game.Match.World.Heroes.FindAll(hero => hero.Team == 1);
        game.Place(game.ServerHero, 11.5f, 15.3f).Place(enemies[0], 11.5f, 17.6f).Place(enemies[1], 14, 15)
            .Place(enemies[2], 17, 15);
        Assert.Equal(enemies[1].Pid, Target());

        enemies[1].Conditions.Add(EffectKind.Shield, seconds: 10, amount: 500);
        game.Wait(0.2f);
        Assert.Equal(enemies[2].Pid, Target());

        game.Place(enemies[1], 29, 1).Place(enemies[2], 29, 3);
        Assert.Equal(enemies[0].Pid, Target());

        byte? Target() => FireTargeting.FindTarget(game.Hero, game.Hero.initialData.battleHeroStatus.defaultWeapon)?.playerKey;
    }

    [Fact]
    public void A_transformation_repeats_no_hit_and_ends_in_the_state_that_the_form_was_in()
    {
        using var game = Duel(hero: 16);
        var (own, battle) = (game.Hero, BattleManager.Instance);
        game.ServerHero.Wound(777, game.Opponent);
        game.Wait(1.5f).ChargeUltimate().Press(Key.F).WaitUntil(() => game.Hero != own).Wait(0.3f);

        Assert.DoesNotContain("777", Numbers());
        Assert.Equal(116, game.Hero.initialData.battleHeroStatus.heroId);
        Assert.Same(own, battle.GetPlayerByPId(own.playerKey, originalHero: true));
        Assert.DoesNotContain(own, battle.GetTeamPlayers(own.teamid));
        var place = game.Hold(Key.A, 0.5f).Wait(0.3f).Hero.Node.Position;
        Assert.True(place.X < own.Node.X - 1);

        game.ServerHero.Wound(1e6f, game.Opponent);
        game.WaitUntil(() => game.Hero == own);
        Assert.Equal(place.X, own.Node.X, 0.1f);
        Assert.False(game.Frames(3).Hero.playerStateManager.isAlive);
        Assert.Empty(battle.TransformHeroManager.transformHeroes);

        game.WaitUntil(() => own.playerStateManager.isAlive, seconds: 30).Wait(0.6f);
        Assert.False(battle.screenEffects.IsGrey);
        Assert.True(own.playerView.Node.ActiveInTree);
        var spawn = own.Node.X;
        Assert.True(game.Hold(Key.D, 0.4f).Hero.Node.X > spawn + 0.5f);
    }

    [Fact]
    public void Two_heroes_in_the_same_form_each_have_their_own_health()
    {
        using var game = Duel(hero: 16);
        var form = Assert.Single(BattleManager.Instance.Store.initialData.transformHeroes);
        var (listed, fighters) = (form.maxHealth, new[] { game.ServerHero, game.Opponent });

        Receive(new PlayerInSightEvent { pid = game.ServerHero.Pid, time = 100 });
        foreach (var fighter in fighters)
            Receive(new PlayerTransformEvent { pid = fighter.Pid, heroId = form.heroId, maxHealth = fighter.Pid });

        Assert.All(fighters, one => Assert.Equal(one.Pid, game.OnScreen(one).initialData.battleHeroStatus.maxHealth));
        Assert.Equal(listed, form.maxHealth);
        Assert.True(game.OnScreen(game.Opponent).playerStateManager.isInSight, "The form is not revealed as its hero was.");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pet_that_dies_while_it_loads_takes_no_later_pet_with_it(bool loadSucceeds)
    {
        const byte pid = 50, sentry = 103;
        using var game = Duel();
        var skins = Data.Instance.HeroesSkinsData.petsSkins.Find(pet => pet.heroId == sentry)!.skins;
        var skin = skins[0];
        var body = new BattleHeroAsset(Cast.Playable[0], 0);
        skins[0] = skin with
        {
            battleReference = new("Slow", () =>
            {
                Receive(new PetDeadEvent { pid = pid });
                return loadSucceeds ? body : null;
            }),
        };

        Spawn();
        Assert.Empty(BattleManager.Instance.PetManager.pets);

        skins[0] = skin;
        Spawn();
        Assert.Equal(pid, Assert.Single(BattleManager.Instance.PetManager.pets).playerKey);

        void Spawn()
        {
            Receive(new PetSpawnEvent
            {
                battleInitPet = { pid = pid, battleHeroStatus = { heroId = sentry, maxHealth = 100 } },
                petInitData = { pid = pid, ownerid = game.ServerHero.Pid, maxTime = 10 },
            });
            game.Wait(0.3f);
        }
    }

    [Fact]
    public void A_pet_finds_its_way_round_a_wall_to_an_enemy_and_attacks_him()
    {
        using var game = Duel(hero: 17);
        game.Place(game.ServerHero, 11.5f, 14.5f).Place(game.Opponent, 19.5f, 17.6f);

        game.ChargeUltimate().Press(Key.F).WaitUntil(() => BattleManager.Instance.PetManager.HasOwnPet);

        game.WaitUntil(() => game.Opponent.Health < game.Opponent.MaxHealth, seconds: 8);
    }

    [Fact]
    public void A_pet_passes_over_a_nearer_enemy_whom_it_cannot_reach()
    {
        using var game = Duel(hero: 17);
        var (world, far) = (game.Match.World, game.Match.World.Heroes.Last(hero => hero.Team == 1));
        game.Place(game.Opponent, 18.5f, 9.5f).Place(far, 3, 2);
        world.Terrain.Build(game.Opponent, BlockType.Hard, world.Terrain.Around(game.Opponent.Centre, 2), seconds: 60);

        game.ChargeUltimate().Press(Key.F).WaitUntil(() => far.Health < far.MaxHealth, seconds: 8);
    }

    [Fact]
    public void A_steered_pet_takes_the_keys_and_gives_them_back_when_it_dies()
    {
        using var game = Duel(hero: 6);
        var pets = BattleManager.Instance.PetManager.pets;
        game.ChargeUltimate().Press(Key.F).WaitUntil(() => pets.Count > 0).Wait(0.5f);
        var (pet, petStart, heroStart) = (pets[0], pets[0].Node.X, game.Hero.Node.X);

        game.Hold(Key.A, 0.6f).Wait(0.3f);
        Assert.True(pet.Node.X < petStart - 1);
        Assert.Equal(heroStart, game.Hero.Node.X);

        game.Match.World.PetsOf(game.ServerHero).Single().Dismiss();
        game.Wait(0.7f).Hold(Key.A, 0.6f);
        Assert.True(game.Hero.Node.X < heroStart - 1);
        game.WaitUntil(() => !pet.Exists, seconds: 1.5f);
    }

    /// <summary>
    /// The player and one opponent, three cells apart on open ground, with the opponent on the right of the screen.
    /// </summary>
    private static Playtest Duel(int hero = 1, int team = 0, int opponent = 2)
    {
        var game = Playtest.InBattle(new(Hero: hero) { Map = "killpoint-rose-walk", Team = team, BotHeroes = [opponent] });
        var ahead = team == 0 ? 1.5f : -1.5f;
        return game.Place(game.ServerHero, 15.5f - ahead, 8.5f).Place(game.Opponent, 15.5f + ahead, 8.5f).Wait(2);
    }

    private static void Receive(StatusEvent happened) => UDPClient.Instance.ReceiveEventsComplete!([happened]);

    private static List<string> Numbers() =>
        [.. BattleManager.Instance.damageParent.GetAllInChildren<Label>().Select(label => label.Text)];
}
