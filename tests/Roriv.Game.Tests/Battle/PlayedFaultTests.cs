using Roriv.Engine.Sound;
using Roriv.Server.Battles.Designs;
using Roriv.Server.Battles.Referees;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle;

/// <summary>What only went wrong in real play: at odd moments, after a rejoin, on other screens.</summary>
public sealed class PlayedFaultTests
{
    private const int Archer = 4, Gardener = 17, Sentry = 103, Nightingale = 101;

    [Fact]
    public void Auto_fire_goes_on_after_a_reload_and_fires_every_ultimate()
    {
        using var game = With(Archer);
        Data.Instance.SCostumeInput.JoystickCurrentConfig.AutoFire = true;
        var shots = Record<BulletSpawnEvent>();
        game.Opponent.Conditions.Add(EffectKind.Immortal, seconds: 60, source: game.Opponent);

        game.Place(game.Opponent, 17.5f, 9.5f).Aim(5, 0);
        game.WaitUntil(() => shots.Count > game.ServerHero.Gun.Capacity + 1, seconds: 10).Release(Key.MouseLeft);

        for (var round = 0; round < 2; round++)
        {
            // While it reloads, the main weapon's permission to fire does not change.
            game.Wait(1).ChargeUltimate().ServerHero.Gun.Reload();
            game.Wait(0.1f).Aim(5, 0, Key.MouseRight).WaitUntil(() => game.ServerHero.Charge < 1, seconds: 0.4f);
            game.Release(Key.MouseRight);
        }
    }

    [Fact]
    public void After_a_rejoin_the_dead_stay_off_the_field()
    {
        using var game = Playtest.InBattle(new(GameMode.OutLast));
        var dead = new[] { game.ServerHero, game.Teammate };
        Array.ForEach(dead, hero => game.KnockOut(hero, game.Opponent));
        game.WaitUntil(() => dead.All(hero => hero.State == PlayerStatusType.Dead));

        game.Restart(crash: true).WaitForBattle().Wait(1);

        Assert.All(dead, hero => Assert.False(game.OnScreen(hero).playerView.Node.ActiveInTree));
        Assert.False(game.IsVisible("FireStick") || game.IsVisible("MoveStick"));
        Assert.True(Driver.screenEffects.IsGrey);
    }

    [Fact]
    public void Whoever_falls_as_his_client_is_back_in_the_battle_is_seen_in_his_capsule()
    {
        using var game = Playtest.InBattle();
        game.Restart(crash: true).WaitForScene("Battle").Frames(5).ServerHero.Wound(99_999, game.Opponent);
        game.WaitForBattle().Wait(0.5f);

        Assert.True(game.Hero.playerStateManager.isCapsule && game.Hero.playerView.Node.ActiveInTree);
    }

    [Fact]
    public void A_result_that_comes_before_the_join_answer_is_shown()
    {
        using var game = Playtest.InBattle();
        game.Restart(crash: true).Wires.FramesToLose.AddRange(Enumerable.Repeat(FrameType.JoinPart, 5));
        game.WaitForScene("Battle").Match.World.Referee.End(winner: 0);

        game.WaitForBattle().WaitForPage("GameResult").Wait(2);

        Assert.True(game.CanClick("Next"));
    }

    [Fact]
    public void Anothers_kick_is_no_gunfire_and_no_shot_is_shown_before_the_kick_off()
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { BotHeroes = [Archer] });
        var referee = (FootballReferee)game.Match.World.Referee;
        game.Opponent.Motion.PlaceAt(referee.Ball);
        game.Wait(0.5f).Sounds.Clear();

        game.MakeFire(game.Opponent, Vector2.UnitY).Wait(0.5f);
        Assert.Contains("SFX_Kick", game.Sounds);

        referee.Release(referee.GoalOf(1), Vector2.Zero);
        game.Wait(3.3f).Press(Key.Space).Wait(0.2f);
        Assert.True(game.ServerHero.IsAlive && game.Match.World.IsFrozen);
        Assert.DoesNotContain(game.Sounds, sound => sound.StartsWith("SFX_Hero_DefaultWeapon"));

        game.WaitUntil(() => !game.Match.World.IsFrozen).Wait(0.1f).Press(Key.Space).Wait(0.2f);
        Assert.Contains("SFX_Hero_DefaultWeapon_1", game.Sounds);
    }

    [Fact]
    public void A_hero_who_falls_in_a_push_lies_and_rises_where_the_server_has_him()
    {
        using var game = With();
        game.ServerHero.Motion.Force(Vector2.UnitX, distance: 4, speed: 6);

        game.Wait(0.15f).KnockOut(game.ServerHero, game.Opponent).Wait(0.6f);
        Assert.InRange(Vector2.Distance(game.Hero.Node.Position, game.ServerHero.Motion.Corner), 0, 0.05f);

        game.WaitUntil(() => game.Hero.playerStateManager.isDead).Wait(0.2f);
        Assert.True(game.Hero.HUD.capsuleUiItemController.Node.ActiveInTree, "The card's skull is gone at once.");

        game.WaitUntil(() => game.ServerHero.IsAlive).Wait(0.5f);
        Assert.InRange(Vector2.Distance(game.Hero.Node.Position, game.ServerHero.Motion.Corner), 0, 0.05f);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(75)]
    [InlineData(144)]
    [InlineData(165)]
    public void The_hero_walks_evenly_at_his_speed_at_any_refresh_rate(int hertz)
    {
        using var game = With();
        game.Place(game.ServerHero, 8.5f, 10.5f).Hold(Key.D).Frames(hertz / 2, 1f / hertz);

        for (var frame = 0; frame < hertz; frame++)
        {
            var before = game.Hero.Node.X;
            var speed = (game.Frames(1, 1f / hertz).Hero.Node.X - before) * hertz;
            Assert.Equal(game.ServerHero.Speed, speed, 0.25f * game.ServerHero.Speed);
        }
    }

    [Fact]
    public void Invisibility_ends_on_both_sides_when_an_opponent_comes_near()
    {
        using var game = With();
        game.ServerHero.Conditions.Add(EffectKind.Invisible, seconds: 10);
        game.Match.World.Events.Add(new PlayerInvisibleEvent { pid = game.ServerHero.Pid, time = 10 });

        game.Place(game.Opponent, 15, 9.5f);
        Assert.Equal((true, true), Hidden());
        game.Place(game.Opponent, 14.5f, 9.5f);
        Assert.Equal((false, false), Hidden());

        (bool, bool) Hidden() => (game.Hero.playerStateManager.isInvisible, game.ServerHero.Conditions.Has(EffectKind.Invisible));
    }

    [Fact]
    public void In_a_hunt_an_opponent_who_is_found_by_another_is_seen_again()
    {
        using var game = Playtest.InBattle(new(GameMode.Hunt));
        var rivals = game.Match.World.Heroes.Where(hero => hero != game.ServerHero).ToList();
        var (hider, seen) = (rivals[0], game.OnScreen(rivals[0]).playerStateManager);
        hider.Conditions.Add(EffectKind.Invisible, seconds: 10);
        game.Match.World.Events.Add(new PlayerInvisibleEvent { pid = hider.Pid, time = 10 });
        game.WaitUntil(() => seen.isInvisible);

        game.Place(rivals[1], hider.Centre.X, hider.Centre.Y);

        Assert.Equal((false, false), (seen.isInvisible, hider.Conditions.Has(EffectKind.Invisible)));
    }

    [Fact]
    public void The_overtime_tune_lasts_as_long_as_the_overtime()
    {
        using var game = With();
        Driver.Store.initialData.modeTime = 1;

        game.Wait(2);

        Assert.Contains(Stage.FindAll<AudioSource>(), source => source.Loop && source.Clip?.Name.Contains("_Overtime") == true);
    }

    [Theory]
    [InlineData("shot", "SFX_Hero_DefaultWeapon_4")]
    [InlineData("ultimate", "SFX_Hero_UltimateWeapon_4", "SFX_Fill_Rage")]
    [InlineData("empty magazine", "SFX_Hero_Reload", "SFX_Hero_EmptyWeapon")]
    [InlineData("item", "SFX_Hero_Item")]
    [InlineData("wound", "SFX_LowHealth", "SFX_Healing")]
    [InlineData("fall", "SFX_CapsuleExplode", "SFX_Alive")]
    [InlineData("sentry", "SFX_Hero_UltimateWeapon_Deploy")]
    public void A_heros_doings_are_heard(string doing, params string[] sounds)
    {
        using var game = With(Archer);
        var hero = game.ServerHero;
        game.Sounds.Clear();

        _ = doing switch
        {
            "shot" => game.Press(Key.Space),
            "ultimate" => game.ChargeUltimate().Press(Key.F),
            "empty magazine" => Enumerable.Range(0, 25).Aggregate(game, (_, _) => game.Press(Key.Space).Wait(0.2f)),
            "item" => game.Press(Key.Digit1),
            "wound" => (object)hero.Wound(hero.Health * 0.75f, game.Opponent),
            "fall" => game.KnockOut(hero, game.Opponent),
            _ => Summon(game, Sentry, FollowTargetTypes.NoMove),
        };

        game.WaitUntil(() => sounds.All(game.Sounds.Contains), seconds: 12);
    }

    [Theory]
    [InlineData(FollowTargetTypes.FollowOwner, 1)]
    [InlineData(FollowTargetTypes.FollowNearestAllay, 2)]
    [InlineData(FollowTargetTypes.FollowWeakestAllay, 3)]
    [InlineData(FollowTargetTypes.FollowWeakestEnemy, 6)]
    public void A_pet_follows_whom_its_kind_says(FollowTargetTypes type, int followed)
    {
        using var game = With(Gardener);
        var heroes = game.Match.World.Heroes;
        heroes = [game.ServerHero, .. heroes.Where(hero => hero != game.ServerHero).OrderBy(hero => hero.Team)];
        game.Place(heroes[1], 18.5f, 9.5f).Place(heroes[3], 24, 10.5f);
        foreach (var weak in (int[])[2, 5])
            heroes[weak].Conditions.Add(EffectKind.Bleed, seconds: 3, amount: heroes[weak].MaxHealth / 4f, game.Opponent);

        var pet = Summon(game.Wait(3), Nightingale, type);
        game.Place(game.ServerHero, 8.5f, 10.5f);

        var reach = type == FollowTargetTypes.FollowWeakestEnemy ? pet.Gun.Weapon.Range : 2.5f;
        game.WaitUntil(() => pet.DistanceTo(heroes[followed - 1]) < reach, seconds: 10);
    }

    private static Server.Battles.Simulation.PetFighter Summon(Playtest game, int body, FollowTargetTypes follows)
    {
        var (world, owner) = (game.Match.World, game.ServerHero);
        var design = world.Content.Companions[body] with { Follows = follows };
        return world.AddPet(owner, design, owner.Centre, Vector2.UnitX, new(1));
    }
}
