using Roriv.Game.Battle;
using Roriv.Server.Battles.Referees;
using Roriv.Server.Battles.Simulation;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle;

/// <summary>What must hold over a slow and lossy line, and after the line or the window was away for a while.</summary>
public sealed class BadLineTests
{
    public static TheoryData<float, int> Lines => new() { { 0.008f, 0 }, { 0.06f, 1 }, { 0.15f, 0 }, { 0.15f, 1 } };

    [Theory]
    [MemberData(nameof(Lines))]
    public void A_teammate_is_revived_by_one_tap_unless_his_helper_thinks_better_of_it(float delay, int team)
    {
        using var game = With(team: team);
        Strain(game, delay);
        var (mate, place) = (game.Teammate, game.ServerHero.Centre);

        for (var round = 0; round < 4; round++)
            BeginToRevive().WaitUntil(() => mate.IsAlive, seconds: 3.5f);

        BeginToRevive().WaitUntil(() => game.IsVisible("CancelRevive")).Wait(0.5f).Press(Key.E);
        AssertLost();
        BeginToRevive().WaitUntil(() => game.IsVisible("CancelRevive")).Hold(Key.D, 0.15f);
        AssertLost();

        Playtest BeginToRevive()
        {
            game.WaitUntil(() => mate.IsAlive, 20).Place(game.ServerHero, place.X, place.Y).Place(mate, place.X, place.Y + 1);
            return game.KnockOut(mate, game.Opponent).WaitUntil(() => game.IsVisible("Revive")).Press(Key.E);
        }

        void AssertLost() =>
            Assert.Equal(PlayerStatusType.Dead, game.WaitUntil(() => mate.State != PlayerStatusType.Capsule, 9).Teammate.State);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_heroes_are_on_the_field_at_a_kick_off_whose_goal_is_heard_of_late(bool isMinimised)
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow" });
        var (world, referee) = (game.Match.World, (FootballReferee)game.Match.World.Referee);

        game.Wires.IsCut = !isMinimised;
        referee.Release(referee.GoalOf(1), Vector2.Zero);
        _ = isMinimised ? game.Minimise(TimeSpan.FromSeconds(6)) : game.Wait(4);
        game.Wires.IsCut = false;

        game.WaitUntil(() => !world.IsFrozen).Wait(1);
        Assert.All(world.Heroes, hero => Assert.True(game.OnScreen(hero).playerView.Node.ActiveInTree));
    }

    [Fact]
    public void A_key_held_since_the_goal_moves_the_hero_at_the_kick_off_and_no_earlier()
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow" });
        var (world, referee) = (game.Match.World, (FootballReferee)game.Match.World.Referee);
        game.Wires.Delay = 0.03f;
        game.Hold(Key.D);
        referee.Release(referee.GoalOf(1), Vector2.Zero);
        game.WaitUntil(() => game.ServerHero.State == PlayerStatusType.Spawning).Wait(0.3f);

        // So he hears later of his return than of his place and pace.
        game.Wires.FramesToLose.Add(FrameType.Events);
        game.WaitUntil(() => game.Hero.playerStateManager.isAlive);

        var (start, furthest) = (game.Hero.Node.X, 0f);
        game.WaitUntil(() =>
        {
            furthest = MathF.Max(furthest, game.Hero.Node.X);
            return !world.IsFrozen;
        });
        Assert.Equal(start, furthest, 0.01f);
        Assert.True(game.Wait(0.15f).Hero.Node.X > start + 0.2f);
    }

    [Theory]
    [MemberData(nameof(Lines))]
    public void The_ball_rolls_evenly_and_whoever_has_it_is_shown_with_it(float delay, int team)
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow", Team = team });
        var (world, referee) = (game.Match.World, (FootballReferee)game.Match.World.Referee);
        Strain(game, delay);
        (game.Wires.Jitter, game.Wires.DatagramLoss) = (0.08f, 0.1f);
        var (ball, steps) = (game.Find<BallController>(), new List<float>());

        for (var round = 0; round < 20; round++)
        {
            referee.Release(new(12, 4), new Vector2(9, 3));
            game.Wait(delay + 0.2f);
            for (var frame = 0; frame < 40; frame++)
            {
                var before = ball.Node.Position;
                steps.Add(Vector2.Distance(game.Frames().Find<BallController>().Node.Position, before));
            }

            var taker = world.Heroes[round % world.Heroes.Count];
            var home = taker.Centre;
            taker.Motion.PlaceAt(referee.Ball);
            game.Wait(2 * delay + 0.5f);
            Assert.Equal(taker, referee.Carrier);
            Assert.All(world.Heroes, hero => Assert.Equal(hero == taker, game.OnScreen(hero).HasBall));
            taker.Motion.PlaceAt(home);
        }

        Assert.InRange(steps.Max(), 0.05, 0.35);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(25, 1)]
    public void Whoever_fell_behind_a_minimised_window_comes_back_to_his_place_in_silence(int seconds, int team)
    {
        using var game = With(team: team);
        Strain(game, 0.06f);
        game.Wait(1.5f).Sounds.Clear();
        var world = game.Match.World;
        foreach (var (hero, after) in world.Heroes.Select((hero, index) => (hero, 0.3f + 0.1f * index)))
            world.After(after, () => hero.Wound(99_999, hero.Team == 0 ? world.Heroes[^1] : world.Heroes[0]));

        game.Minimise(TimeSpan.FromSeconds(seconds)).Wait(1);

        Assert.DoesNotContain(game.Sounds, sound => sound != "SFX_Countdown");
        Assert.Equal(game.ServerHero.State, game.Hero.playerStateManager.Life);
        var corner = game.ServerHero.Motion.Corner;
        corner.X = UDPClient.Instance.Mirror.Character(corner.X);
        Assert.InRange(Vector2.Distance(game.Hero.Node.Position, corner), 0, 0.05);
    }

    [Theory]
    [InlineData(0.3f, "BattleLogRow Camera Damage EmojiController LifeStealEffect Motor PooledVfx Speaker")]
    [InlineData(1.8f, "")]
    public void What_the_line_kept_back_for_long_is_neither_seen_nor_heard_nor_felt(float seconds, string perceived)
    {
        using var game = With();
        var (own, foe, world) = (game.ServerHero, game.Opponent, game.Match.World);
        SortedSet<string> seen = [];
        Runtime.Provide<IVibrator>(new Motor(() => seen.Add("Motor")));
        game.Place(foe, own.Centre.X + 2, own.Centre.Y).Wait(2).Sounds.Clear();

        game.Wires.IsCut = true;
        own.Wound(100, foe);
        game.MakeFire(foe, -Vector2.UnitX).KnockOut(game.Teammate, foe);
        world.Terrain.Break(world.Terrain.Around(own.Centre, 5), _ => true);
        world.Events.Add(new PlayerSendEmojiEvent { pid = foe.Pid, emojiId = 1 });
        world.Events.Add(new PlayerLifeStealEvent { ownerPid = foe.Pid, victimPid = own.Pid });
        world.Events.Add(new PlayerBlockAttackEvent { pid = own.Pid });
        world.Events.Add(new PlayerInvisibleEvent { pid = own.Pid, time = 0.1f });
        game.Wait(seconds).Wires.IsCut = false;
        for (var frame = 0; frame < 30; frame++, game.Frames())
            seen.UnionWith(Stage.FindAll<Component>().Where(IsPassing).Select(part => part.GetType().Name));

        if (game.Sounds.Count > 0)
            seen.Add("Speaker");
        Assert.Equal(perceived, string.Join(' ', seen));

        bool IsPassing(Component part) => part switch
        {
            Damage or PooledVfx or LifeStealEffect or EmojiController or BattleLogRow => true,
            Camera camera => Vector2.Distance(camera.View.Center, camera.Node.WorldPosition) > 0.001f,
            _ => false,
        };
    }

    [Theory]
    [MemberData(nameof(Lines))]
    public void Each_shot_of_the_hero_is_shown_once_whether_or_not_his_client_foresaw_it(float delay, int team)
    {
        using var game = With(team: team);
        Strain(game, delay);
        game.Wires.DatagramLoss = 0;
        var angles = new List<int>();
        game.Hero.OnFire += angles.Add;

        for (var round = 1; round <= 3; round++)
        {
            game.Fire(4, 0).Wait(1.2f).MakeFire(game.ServerHero, Vector2.UnitY).Wait(1.2f);
            Assert.Equal([0, 90], angles.TakeLast(2));
            Assert.Equal(2 * round, angles.Count);
            game.ServerHero.Gun.Fill();
        }
    }

    [Theory]
    [MemberData(nameof(Lines))]
    public void A_weapon_that_fires_while_it_is_held_shows_as_many_shots_as_it_fires(float delay, int team)
    {
        using var game = With(hero: 3, team: team);
        Strain(game, delay);
        game.Wires.DatagramLoss = 0;
        var (shown, firedAt) = (0, new HashSet<float>());
        game.Hero.OnFire += _ => shown++;

        for (var round = 0; round < 4; round++)
        {
            game.Aim(3, 1);
            for (var frame = 0; frame < 120; frame++)
            {
                if (frame == 50 + 7 * round)
                    game.Release(Key.MouseLeft);
                game.Frames();
                firedAt.Add(MathF.Round(game.Match.World.Time - game.ServerHero.Gun.SinceShot, 1));
            }
        }

        Assert.Equal(firedAt.Count(float.IsFinite), shown);
    }

    [Theory]
    [MemberData(nameof(Lines))]
    public void Who_taps_as_often_as_his_gun_allows_gets_and_sees_a_shot_for_each_tap(float delay, int team)
    {
        const int taps = 12;
        using var game = With(team: team);
        Strain(game, delay);
        game.Wires.DatagramLoss = 0;
        var shown = 0;
        game.Hero.OnFire += _ => shown++;

        for (var tap = 0; tap < taps; tap++)
        {
            game.ServerHero.Gun.Fill();
            game.Hold(Key.Space, 0.05f).Wait(game.ServerHero.Gun.Weapon.Cooldown - 0.05f);
        }

        game.Wait(1);
        Assert.Equal((taps, taps), (game.ServerHero.Tally.Shots, shown));
    }

    [Theory]
    [MemberData(nameof(Lines))]
    public void A_short_press_of_a_weapon_that_fires_while_it_is_held_is_one_shot(float delay, int team)
    {
        const int presses = 10;
        using var game = With(hero: 3, team: team);
        Strain(game, delay);
        (game.Wires.DatagramLoss, game.Wires.DatagramRepeats) = (0, 0.2f);

        for (var press = 0; press < presses; press++)
            game.Hold(Key.Space, 0.18f).Wait(0.43f);

        Assert.Equal(presses, game.ServerHero.Tally.Shots);
    }

    [Theory]
    [MemberData(nameof(Lines))]
    public void A_tap_just_before_the_gun_is_seen_to_be_reloaded_is_fired(float delay, int team)
    {
        using var game = With(team: team);
        Strain(game, delay);
        game.Wires.DatagramLoss = 0;
        var (gun, shown) = (game.ServerHero.Gun, 0);
        while (!gun.IsReloading)
            gun.Spend();

        game.WaitUntil(() => gun.Ammo > 0.9f * gun.Capacity);
        game.Hero.OnFire += _ => shown++;
        game.Press(Key.Space).Wait(1);

        Assert.Equal((1, 1), (game.ServerHero.Tally.Shots, shown));
    }

    [Fact]
    public void A_shot_charges_while_the_gun_cools_down()
    {
        using var game = With(hero: 4);
        Strain(game, 0.15f);
        var shots = Record<BulletSpawnEvent>();

        game.Fire(4, 0).Aim(4, 0).Wait(0.95f).Release(Key.MouseLeft).Wait(0.6f);

        Assert.Equal([false, true], shots.Select(shot => shot.battleBullet.extraEffect));
    }

    [Fact]
    public void A_kick_that_waits_for_the_gun_looks_and_sounds_like_one()
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow" });
        Strain(game, 0.15f);
        game.Press(Key.Space).WaitUntil(() => game.ServerHero.Tally.Shots == 1);
        ((FootballReferee)game.Match.World.Referee).Release(game.ServerHero.Centre, Vector2.Zero);

        game.WaitUntil(() => game.Hero.HasBall).Wait(0.1f).Sounds.Clear();
        game.Press(Key.Space).Wait(0.8f);

        Assert.Contains("SFX_Kick", game.Sounds);
        Assert.DoesNotContain("SFX_Hero_DefaultWeapon_1", game.Sounds);
    }

    [Fact]
    public void Whoever_teleported_while_the_line_was_away_is_seen_where_he_went()
    {
        using var game = With();
        HeroFighter[] travellers = [game.ServerHero, game.Opponent];

        game.Wires.IsCut = true;
        game.Wait(2.5f);
        foreach (var hero in travellers)
            hero.Motion.Teleport(hero.Centre + new Vector2(0, 4), seconds: 0.25f);
        game.Wait(0.5f).Wires.IsCut = false;
        game.Wait(0.1f);

        Assert.All(travellers.Select(game.OnScreen), hero => Assert.True(hero.root.ActiveSelf));
        Assert.All(travellers, hero => Assert.Equal(hero.Motion.Corner, game.OnScreen(hero).Node.Position));
    }

    [Fact]
    public void Half_a_minute_of_fighting_is_caught_up_with_soon()
    {
        using var game = Playtest.InBattle(new(GameMode.Hunt) { BotsPlay = true });
        Strain(game, 0.15f);

        game.Wait(5).Minimise(TimeSpan.FromSeconds(30)).Wait(1.6f);

        Assert.InRange(game.Match.World.Events.LastId - UDPClient.Instance.lastEventId, 0u, 20u);
    }

    [Fact]
    public void A_lost_wish_to_give_up_is_repeated()
    {
        using var game = With();
        game.KnockOut(game.ServerHero, game.Opponent).WaitUntil(() => game.CanClick("GiveUp"));

        game.Wires.IsCut = true;
        game.Press(Key.Q).Wait(0.1f).Wires.IsCut = false;

        game.WaitUntil(() => game.IsVisible("RespawnIn"), seconds: 1.5f);
    }

    [Fact]
    public void Each_knockout_counts_once_whatever_happens_to_line_window_and_game()
    {
        using var game = With();
        Strain(game, 0.03f);
        var (world, rivals) = (game.Match.World, game.Match.World.Heroes);

        Fall(rivals[1]);
        game.Restart(crash: true).WaitForBattle().Wait(1.5f);
        AssertTallies();

        game.Wires.IsCut = true;
        Fall(rivals[2]);
        game.Wait(3).Wires.IsCut = false;
        game.Wait(1.5f);
        AssertTallies();

        world.After(1, () => Fall(rivals[3]));
        game.Minimise(TimeSpan.FromSeconds(12)).Wait(1.5f);
        AssertTallies();

        // The line that told of his last fall was on show as the window went.
        Fall(rivals[4]);
        game.Wait(1).Minimise(TimeSpan.FromSeconds(20)).Wait(0.5f);
        Fall(rivals[4]);
        game.Wait(1.5f);
        AssertTallies();

        void Fall(HeroFighter hero) => hero.Wound(99_999, hero.Team == 0 ? rivals[^1] : rivals[0]);

        void AssertTallies() => Assert.Equal(
            rivals.Select(hero => (hero.Tally.Kills, hero.Tally.Deaths)),
            rivals.Select(hero => Driver.GetPlayerInitialData(hero.Pid))
                .Select(record => ((int)record.killCount, (int)record.deathCount)));
    }

    private static void Strain(Playtest game, float delay) =>
        (game.Wires.Delay, game.Wires.Jitter, game.Wires.DatagramLoss) = (delay, delay / 4, 0.03f);

    private sealed class Motor(Action onVibrate) : IVibrator
    {
        public void Vibrate(float seconds) => onVibrate();
    }
}
