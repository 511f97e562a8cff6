using Roriv.Game.Battle;
using Roriv.Server.Battles.Referees;

namespace Roriv.Game.Tests.Battle.Field;

public class ModeTests
{
    private static BattleManager Battle => BattleManager.Instance;

    [Theory]
    [InlineData(GameMode.Hunt, 0)]
    [InlineData(GameMode.KillPoint, 1)]
    [InlineData(GameMode.Fuse, 0)]
    [InlineData(GameMode.CaptureTheFlag, 1)]
    [InlineData(GameMode.Football, 0)]
    [InlineData(GameMode.OutLast, 1)]
    public void Bots_play_each_mode_to_a_result_with_its_objective_scored(GameMode mode, int team)
    {
        using var game = Playtest.InBattle(new(mode) { Team = team, BotsPlay = true });
        var hasResult = false;
        Battle.GetResultCompleteEvent += () => hasResult = true;

        game.WaitUntil(() => hasResult, seconds: 260);

        var world = game.Match.World;
        if (mode == GameMode.OutLast)
            Assert.Contains(world.Heroes, hero => !hero.IsAlive);
        else
            Assert.Contains(Data.Instance.SBattleData.battleStatus.points!, score => score.point > 0);
        Assert.DoesNotContain(Battle.BulletManager.Shown, bullet => bullet is not MachineGunBullet);
        for (var slot = 0; slot < Battle.ThemeManager.mapBlocks.Length; slot++)
        {
            var (x, y) = Math.DivRem(slot, world.Terrain.Grid.Height);
            var onServer = world.Terrain.TypeAt(team == 1 ? world.Terrain.Grid.Width - 1 - x : x, y);
            Assert.Equal(onServer, Battle.ThemeManager.mapBlocks[slot]?.block.Standing ?? BlockType.None_Cosmetic);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void After_a_join_while_the_ball_is_carried_it_rolls_and_bounces_as_on_the_server(int team)
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow", Team = team });
        var referee = (FootballReferee)game.Match.World.Referee;
        game.PutOnCell(game.ServerHero, 15, 9).Wait(0.5f).Restart(crash: true).WaitForBattle().WaitUntil(() => game.Hero.HasBall);
        var ball = game.Find<BallController>();
        Assert.InRange(Vector2.Distance(ball.Node.Position, game.Hero.Node.Position), 0, 0.6);

        game.PutOnCell(game.ServerHero, 16, 9).Wait(0.3f).MakeFire(game.ServerHero, Vector2.UnitX).Wait(0.2f);
        Assert.False(game.Hero.HasBall);
        Assert.True(ball.friction > 0);

        for (var frame = 0; frame < 90; frame++)
        {
            game.Frames(1);
            var onServer = team == 0 ? referee.Ball : new Vector2(31 - referee.Ball.X, referee.Ball.Y);
            Assert.InRange(Vector2.Distance(onServer - FieldArt.HalfCell, ball.Node.Position), 0, 0.4);
        }
    }

    [Fact]
    public void A_ball_out_of_view_is_pointed_at_from_the_edge()
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow" });
        Assert.False(game.PutOnCell(game.ServerHero, 11, 9).Wait(1).IsVisible("BallPointer"));

        game.PutOnCell(game.Opponent, 15, 9).Wait(0.5f).PutOnCell(game.Opponent, 27, 9).Wait(0.5f);

        var sign = game.Find("BallPointer").WorldPosition;
        Assert.InRange(Battle.camera.View.Right - sign.X, 0.5, 2);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Only_the_scorers_side_celebrates_a_goal_also_after_a_late_join(int team)
    {
        using var game = Playtest.InBattle(new(GameMode.Football) { Map = "football-meadow", Team = team });
        Assert.Equal((false, "banner-enemy"), Goal(by: 1 - team));
        game.Restart(crash: true).WaitForBattle().Wait(1);
        Assert.Equal((true, "banner"), Goal(by: team));
        Assert.Equal((false, "banner-enemy"), Goal(by: 1 - team));

        (bool HasConfetti, string Banner) Goal(int by)
        {
            var referee = (FootballReferee)game.Match.World.Referee;
            game.WaitUntil(() => !game.Match.World.IsFrozen);
            referee.Release(referee.GoalOf(1 - by), Vector2.Zero);
            var banner = game.WaitUntil(() => game.IsVisible("GoalBanner")).Find("GoalBanner").GetInChildren<Image>()!;
            return (Stage.Find<FootballModeHUD>()!.Node.GetInChildren<ParticleEffect>() != null, banner.Picture!.Name.Split('/')[^1]);
        }
    }

    [Fact]
    public void A_fuse_flies_from_the_tower_to_the_ground_to_its_carrier_and_back()
    {
        using var game = Playtest.InBattle(new(GameMode.Fuse) { Map = "fuse-fountain" });
        var referee = (FuseReferee)game.Match.World.Referee;
        var carried = 0;
        game.Hero.OnIncreaseFuse += () => carried++;
        game.Hero.OnDecreaseFuse += () => carried--;
        game.WaitUntil(() => referee.OnGround.Any()).Wait(1);
        var place = referee.OnGround.Single();
        var item = game.Find<FuseItemController>();
        Assert.InRange(Vector2.Distance(place - FieldArt.HalfCell, item.Node.Position), 0, 0.05);

        game.ServerHero.Motion.PlaceAt(place);
        game.Wait(1);
        Assert.Equal((1, 1, false), (carried, Battle.FuseManager._fuseOnPlayers, item.Node.ActiveSelf));

        game.ServerHero.Wound(99_999, game.Opponent);
        game.Wait(1);
        Assert.Equal((0, true), (carried, item.Node.ActiveSelf));
    }

    [Fact]
    public void A_fuse_first_seen_in_a_heros_hands_is_not_left_in_the_corner()
    {
        using var game = Playtest.InBattle();

        Battle.FuseManager.OnFuseDataUpdated([new FuseData { ownerPid = game.ServerHero.Pid }]);
        game.Wait(1);

        Assert.Equal(1, Battle.FuseManager.GetPlayerFuseCount(game.ServerHero.Pid));
        Assert.Null(Battle.mapParent.GetInChildren<FuseItemController>());
    }

    [Fact]
    public void The_pachinko_glows_before_a_throw_and_says_why_it_has_stopped()
    {
        using var game = Playtest.InBattle(new(GameMode.Fuse));
        var tower = game.Find<PachinkoTowerController>();
        (byte Fill, byte Count, bool Glows, string Notice)[] steps =
            [(204, 1, true, ""), (252, 1, false, ""), (100, 10, false, "STOP"), (0, 9, false, ""), (0, 25, false, "FULL")];

        foreach (var step in steps)
        {
            tower.UpdateData(new Tower { value = step.Fill, count = step.Count });
            Assert.Equal(step.Glows, tower.IsGlowing);
            Assert.Equal(
                [$"{step.Count}", step.Notice], tower.Node.GetAllInChildren<Label>().Select(label => label.Text.ToString()));
        }
    }

    [Fact]
    public void A_stolen_flag_leaves_its_pole_bare()
    {
        using var game = Playtest.InBattle(new(GameMode.CaptureTheFlag) { Team = 1 });
        var poles = Battle.ThemeManager.towersList.OfType<FlagTowerController>().OrderBy(pole => pole.Node.X).ToList();

        game.ServerHero.Motion.PlaceAt(((FlagReferee)game.Match.World.Referee).Bases[0].Stand);
        game.Wait(0.5f);

        Assert.Equal([(true, true), (false, false)], poles.Select(pole => (pole.teammateFlag, pole.HasFlag)));
    }
}
