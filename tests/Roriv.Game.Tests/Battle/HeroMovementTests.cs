using Roriv.Game.Battle;
using Roriv.Server.Battles.Designs;

namespace Roriv.Game.Tests.Battle;

public sealed class HeroMovementTests
{
    private const float Frame = 1 / 60f;

    [Theory]
    [InlineData(0f, 0)]
    [InlineData(0.08f, 0)]
    [InlineData(0.08f, 1)]
    [InlineData(0.15f, 0)]
    public void The_hero_answers_the_keys_at_once_and_never_steps_back(float roundTrip, int team)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk", Team = team });
        game.Wires.Delay = roundTrip / 2;
        var ahead = team == 0 ? 1 : -1;
        game.Place(game.ServerHero, 15.5f - 7 * ahead, 10.5f).Wait(1);

        for (var start = 0; start < 10; start++)
        {
            var steps = Run(game, frames: 9 + start, Key.D);
            Assert.InRange(
                (steps.FindIndex(step => step.X > 0) + 1) * Frame, Frame, GridPhysics.Instance.sendDataInterval + 2 * Frame);
            Assert.All(steps, step => Assert.True(step.X > -0.01f, $"Start {start} stepped back by {step.X}."));
        }

        Assert.Equal(1, game.Hero.playerView.Facing);
        Assert.True((game.ServerHero.Centre.X - 15.5f) * ahead > -2, "The server's hero went the other way.");

        // Under three cells of wall, pressing against them.
        game.Place(game.ServerHero, 15.5f - 5.5f * ahead, 15.4f);
        var along = Run(game, frames: 50, Key.D, Key.W);
        Assert.All(along, step => Assert.True(step is { X: > -0.01f, Y: > -0.01f }, $"He stepped back by {step}."));
        Assert.InRange(along.Sum(step => step.X), 1, 4);
        AssertInStep(game);
    }

    [Theory]
    [InlineData(0, Key.D)]
    [InlineData(1, Key.A)]
    public void A_hero_who_leans_on_one_wall_after_another_is_never_thrown_back(int team, Key sideways)
    {
        using var game = Playtest.InBattle(new(GameMode.CaptureTheFlag) { Map = "flag-twin-ponds", Team = team });
        game.Wires.Delay = 0.05f;
        game.Place(game.ServerHero, 4.5f, 15.5f).Wait(0.5f);

        Assert.All(Run(game, frames: 60, sideways, Key.S), step => Assert.InRange(step.Length(), 0, 0.3));
        AssertInStep(game);
    }

    [Theory]
    [InlineData(0.008f)]
    [InlineData(0.15f)]
    public void A_hero_who_leans_on_a_wall_glides_on_when_it_breaks(float delay)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        var (terrain, steps) = (game.Match.World.Terrain, new List<Vector2>());
        var wall = terrain.Under([new(14.5f, 8.5f), new(14.5f, 9.5f), new(14.5f, 10.5f)]).ToList();
        (game.Wires.Delay, game.Wires.DatagramLoss) = (delay, 0.03f);

        for (var round = 0; round < 8; round++)
        {
            game.Place(game.ServerHero, 12.5f, 9.5f).Wait(0.6f);
            terrain.Build(game.Opponent, BlockType.Hard, wall, seconds: 60);
            game.Wait(0.5f).Hold(Key.D).Wait(0.6f + 0.013f * round);
            terrain.BreakAll();
            steps.AddRange(Run(game, frames: 30, Key.D));
        }

        Assert.All(steps, step => Assert.InRange(step.Length(), 0, 0.3));
        AssertInStep(game.Wait(1));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.06f)]
    public void A_hero_who_stops_as_his_wall_breaks_comes_to_rest_where_the_server_has_him(float delay)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        var terrain = game.Match.World.Terrain;
        var wall = terrain.Under(Enumerable.Range(10, 8).Select(column => new Vector2(column + 0.5f, 8.5f))).ToList();
        game.Wires.Delay = delay;

        for (var round = 0; round < 12; round++)
        {
            game.Place(game.ServerHero, 12.5f, 9.5f);
            terrain.Build(game.Opponent, BlockType.Hard, wall, seconds: 60);
            game.Wait(0.3f).Hold(Key.D, Key.S).Frames(20 + round);
            terrain.BreakAll();
            game.Release(Key.D, Key.S);
            AssertInStep(game.Wait(1.2f));
        }
    }

    [Fact]
    public void On_a_mirrored_map_too_a_hero_passes_a_pillar_on_the_side_where_the_server_has_him()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk", Team = 1 });
        var terrain = game.Match.World.Terrain;
        game.Wires.Delay = 0.15f;
        game.Place(game.ServerHero, 3.5f, 9.5f);
        terrain.Build(
            game.Opponent, BlockType.Hard, terrain.Under([new(4.5f, 9.5f), new(3.5f, 10.5f), new(2.5f, 8.5f)]), seconds: 60);
        Run(game, frames: 30, Key.A);
        Run(game, frames: 30, Key.W);

        Assert.All(Run(game.Wait(0.5f), frames: 50, Key.D, Key.S), step => Assert.InRange(step.Length(), 0, 0.3));
        AssertInStep(game.Wait(0.5f));
    }

    [Theory]
    [InlineData(0.14f, 0.95f)]
    [InlineData(0.15f, 0.85f)]
    [InlineData(0.2f, 0.6f)]
    public void On_a_slow_line_a_runner_is_slower_but_neither_stops_nor_jerks(float delay, float leastSpeed)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        game.Wires.Delay = delay;
        Run(game, frames: 180, Key.A);
        game.Place(game.ServerHero, 6.5f, 10.5f).Wait(0.5f);

        var fullStep = game.ServerHero.Speed * Frame;
        var steps = Run(game, frames: 180, Key.D).Take(40..180).Select(step => step.X / fullStep).ToList();
        Assert.InRange(steps.Average(), leastSpeed, 1);
        Assert.InRange(steps.Count(step => step < 0.2f), 0, 3);
        Assert.InRange(steps.Max(), 0, 1.2f);
        AssertInStep(game.Wait(0.5f));
    }

    [Fact]
    public void A_knock_back_into_a_wall_returns_control_soon_after_its_end()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        game.Wires.Delay = 0.04f;
        game.Place(game.ServerHero, 11.5f, 14.5f);

        game.ServerHero.Motion.Force(Vector2.UnitY, distance: 4, speed: 8);
        game.WaitUntil(() => game.Hero.Node.Y > 15.05f, seconds: 1).Hold(Key.D);

        var x = game.Hero.Node.X;
        game.WaitUntil(() => game.Hero.Node.X > x + 0.01f, seconds: 0.3f).Release(Key.D).Wait(0.5f);
        AssertInStep(game);
    }

    [Theory]
    [InlineData(0.05f, 0.05f)]
    [InlineData(0.1f, 0)]
    [InlineData(0.2f, 0.02f)]
    [InlineData(0.3f, 0.05f)]
    public void Neither_hastes_nor_pushes_nor_a_bad_line_throw_the_hero_about(float roundTrip, float loss)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        (game.Wires.Delay, game.Wires.Jitter, game.Wires.DatagramLoss) = (roundTrip / 2, 0.03f, loss);
        game.Place(game.ServerHero, 15.5f, 10.5f);

        List<Vector2> steps = [];
        for (var turn = 0; turn < 24; turn++)
        {
            game.ServerHero.Conditions.Add(turn % 2 == 0 ? EffectKind.Haste : EffectKind.Slow, seconds: 0.7f, amount: 30);
            steps.AddRange(Run(game, frames: 40 + turn, turn % 4 < 2 ? Key.D : Key.A));
            if (turn % 3 == 0)
                game.ServerHero.Motion.Force(Vector2.UnitY * (turn % 2 == 0 ? 1 : -1), distance: 1, speed: 8);
        }

        Assert.All(steps, step => Assert.InRange(step.Length(), 0, 0.4));
        AssertInStep(game.Wait(1.5f));
    }

    [Fact]
    public void A_hero_who_changes_form_in_a_run_runs_on()
    {
        using var game = Playtest.InBattle(new(Hero: 16) { Map = "killpoint-rose-walk" });
        game.Wires.Delay = 0.06f;
        var (hero, world) = (game.ServerHero, game.Match.World);

        for (var phase = 0; phase < 3; phase++)
        {
            game.Place(hero, 6.5f, 10.5f).Wait(0.5f).Frames(phase);
            world.After(0.4f, () => hero.Transform(world.Content.Companions[116], seconds: 0.5f));
            Assert.All(Run(game, frames: 80, Key.D), step => Assert.InRange(step.X, -0.01, 0.2));
        }
    }

    [Fact]
    public void An_older_server_that_names_no_samples_moves_the_hero_as_smoothly()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        (game.Wires.Delay, game.Wires.Jitter, game.Wires.DatagramLoss, game.Wires.ServerIsOld) = (0.06f, 0.03f, 0.03f, true);
        game.Place(game.ServerHero, 8.5f, 10.5f).Wait(3.5f);

        for (var turn = 0; turn < 40; turn++)
        {
            var steps = Run(game, frames: 40 + turn % 8, turn % 2 == 0 ? Key.D : Key.A);
            Assert.All(steps, step => Assert.InRange(step.Length(), 0, 0.25));
        }

        AssertInStep(game.Wait(1));
    }

    [Theory]
    [InlineData(EffectKind.Stun, HeroEffectType.Stun, false, false)]
    [InlineData(EffectKind.Sleep, HeroEffectType.Sleep, false, false)]
    [InlineData(EffectKind.Root, HeroEffectType.Root, false, true)]
    [InlineData(EffectKind.Silence, HeroEffectType.Silence, true, false)]
    [InlineData(EffectKind.Slow, HeroEffectType.SlowMove, true, true)]
    public void A_condition_shows_and_holds_the_hero_as_the_server_does(
        EffectKind condition, HeroEffectType look, bool walks, bool shoots)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        game.ServerHero.Conditions.Add(condition, seconds: 2, amount: 30);
        var start = game.Wait(0.2f).Hero.Node.Position;

        var steps = Run(game, frames: 20, Key.D);
        game.Sounds.Clear();
        game.Press(Key.Space).Wait(0.2f);

        Assert.Equal(walks, steps.Exists(step => step.X > 0.01f));
        Assert.Equal(walks, game.Hero.Node.X > start.X + 0.1f);
        Assert.Equal(shoots, game.Sounds.Contains("SFX_Hero_DefaultWeapon_1"));
        Assert.True(game.Hero.heroEffect.IsShowing(look));
        Assert.False(game.Wait(1.5f).Hero.heroEffect.IsShowing(look));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_teleported_hero_is_gone_for_a_moment_and_then_stands_where_the_server_has_him(int team)
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk", Team = team });

        game.ServerHero.Motion.Teleport(new(12.5f, 9.5f), seconds: 0.4f);
        game.WaitUntil(() => !game.Hero.root.ActiveSelf).WaitUntil(() => game.Hero.root.ActiveSelf, seconds: 0.5f);

        AssertInStep(game);
        Assert.Contains(Run(game.Wait(0.2f), frames: 12, Key.D), step => step.X > 0);
    }

    /// <summary>The hero's step in each frame of a run and of the rest after it.</summary>
    private static List<Vector2> Run(Playtest game, int frames, params Key[] keys)
    {
        List<Vector2> steps = [];
        for (var frame = 0; frame < frames + 20; frame++)
        {
            var before = game.Hero.Node.Position;
            _ = frame == 0 ? game.Hold(keys) : frame == frames ? game.Release(keys) : game.Frames();
            steps.Add(game.Hero.Node.Position - before);
        }

        return steps;
    }

    private static void AssertInStep(Playtest game)
    {
        var corner = game.ServerHero.Motion.Corner;
        corner.X = UDPClient.Instance.Mirror.Character(corner.X);
        Assert.True(Vector2.Distance(game.Hero.Node.Position, corner) < 0.05f, $"{game.Hero.Node.Position} is not {corner}.");
    }
}
