using static Roriv.Rules.Tests.Bytes;

namespace Roriv.Rules.Tests;

public class GridTests
{
    private static readonly Vector2 Right = Vector2.UnitX;

    /// <summary>A 10 × 10 arena whose column 5 is of this type.</summary>
    private static BattleGrid WallAtFive(BlockType type = BlockType.Hard) =>
        new(10, 10, index => index / 10 == 5 ? type : default);

    private static BattleGrid Open(int size) => new(size, size, _ => default);

    [Theory]
    [InlineData(BlockType.None_Cosmetic, "----")]
    [InlineData(BlockType.Hard, "x-xx")]
    [InlineData(BlockType.Fence, "x--x")]
    [InlineData(BlockType.Hidden, "----")]
    [InlineData(BlockType.Water, "x---")]
    [InlineData(BlockType.OneHit, "x-xx")]
    [InlineData(BlockType.ExtremeHard, "xxxx")]
    [InlineData(BlockType.Cosmetic, "x-xx")]
    public void Each_tile_stops_its_movers(BlockType type, string walkerRamBulletBall)
    {
        var stops = Enum.GetValues<RaycastType>()
            .Select(mover => WallAtFive(type).Raycast(mover, new(2.5f, 2.5f), Right, 4, 1).IsHit);
        Assert.Equal(walkerRamBulletBall, string.Concat(stops.Select(stop => stop ? 'x' : '-')));
    }

    [Fact]
    public void Rays_end_at_borders_and_at_walls_within_their_length()
    {
        const RaycastType bullet = RaycastType.bullet;
        Assert.Equal(new RayHit(2.5f, new(5, 2.5f), CollisionSide.Right), Open(5).Raycast(bullet, new(2.5f, 2.5f), Right, 10, 1));
        Assert.Equal(new RayHit(0, new(4.99f, 7), CollisionSide.Right), Open(5).Raycast(bullet, new(5, 7), -Right, 1, 1));
        Assert.Equal(CollisionSide.Top, Open(5).Raycast(bullet, new(4.5f, 4.5f), Vector2.One.Direction(), 10, 1).Side);
        Assert.True(WallAtFive().Raycast(bullet, new(3, 2.5f), Right, 2, 1).IsHit);
        Assert.False(WallAtFive().Raycast(bullet, new(3, 2.5f), Right, 1.99f, 1).IsHit);
        Assert.False(WallAtFive().Raycast(bullet, new(5.5f, 2.5f), Right, 2, 1).IsHit);
        Assert.False(WallAtFive().Raycast(bullet, new(4.9f, 2.5f), Vector2.Zero, 2, 1).IsHit);
    }

    [Theory]
    [InlineData(1, 1, 5, 0, 1.5f, 1)]
    [InlineData(4, 1, 5, 0, 4.095f, 1)]
    [InlineData(6.2f, 1, -5, 0, 6, 1)]
    [InlineData(6, 4, -3, 4, 6, 4.5f)]
    [InlineData(6, 4, -3, -4, 6, 3.5f)]
    [InlineData(1, 9, 0, 5, 1, 9.095f)]
    [InlineData(6, 0, -3, -4, 6, 0)]
    public void A_walk_slides_along_walls_at_full_speed(float x, float y, float vx, float vy, float endX, float endY) =>
        Near(new(endX, endY), WallAtFive().SimulateMove(new(x, y), new(vx, vy), 0.1f));

    /// <summary>Rounding differs from place to place, so the room's corners lie at many.</summary>
    [Fact]
    public void A_box_that_leans_into_a_corner_comes_to_rest_there_and_leaves_it_step_by_step()
    {
        foreach (var way in (Vector2[])[new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)])
        {
            for (var size = 2; size < 32; size++)
                Lean(Open(size), way);
        }

        static void Lean(BattleGrid room, Vector2 way)
        {
            var (last, box) = (room.Width - BattleGrid.playerWidth, new Vector2(room.Width - BattleGrid.playerWidth) / 2);
            var corner = new Vector2(way.X < 0 ? 0 : last, way.Y < 0 ? 0 : last);
            for (var sample = 0; sample < 100; sample++)
            {
                var next = room.SimulateMove(box, way.Direction() * 4.7f, 0.098f);
                Assert.True(Vector2.Distance(next, corner) < Vector2.Distance(box, corner) + 0.01f, $"{box} to {next}");
                box = next;
            }

            Near(corner, box, 0.01f);
            foreach (var away in (Vector2[])[new(-way.X, 0), new(0, -way.Y)])
                Near(box + away * 0.4606f, room.SimulateMove(box, away * 4.7f, 0.098f), 0.01f);
        }
    }

    /// <summary>Rounding decides which edge meets the pillar first, so he comes from many places.</summary>
    [Fact]
    public void A_box_whose_rear_corner_just_meets_a_pillars_does_not_hop()
    {
        const float step = 4.2f * 0.098f, size = BattleGrid.playerWidth;
        var pillar = new Vector2(20, 11);
        var field = new BattleGrid(30, 30, index => index == 20 * 30 + 11 ? BlockType.Hard : default);
        foreach (var way in (Vector2[])[new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)])
        {
            for (var away = 0.01f; away < 0.28f; away += 0.001f)
            {
                var meeting = pillar + new Vector2(way.X > 0 ? 0 : 1 - size, way.Y > 0 ? -size : 1);
                var start = Walking.Aligned(meeting - way * away);
                var end = field.SimulateMove(start, way.Direction() * 4.2f, 0.098f);
                Assert.True(Vector2.Distance(start, end) < step + 0.01f, $"{start} to {end}");
            }
        }
    }

    [Fact]
    public void An_input_walks_one_interval_and_a_correction_keeps_the_elapsed_time()
    {
        var hero = new MovePrediction(Open(10), 0.1f, new(1, 1), speed: 5);
        hero.Force(1, Right);
        hero.Step(0.05f);
        hero.SetData(MovementEvent.NumberOf(1), new(2, 2), 5);
        hero.Step(0);
        Near(new(2.25f, 2), hero.Position);
        hero.Step(1);
        Near(new(2.5f, 2), hero.Position);
        hero.StopMove(new(7, 7));
        Assert.False(hero.Step(1));
    }

    [Fact]
    public void A_late_correction_walks_the_later_inputs_again_at_their_new_speed()
    {
        var hero = new MovePrediction(WallAtFive(), 0.1f, new(1, 1), speed: 5);
        foreach (var (way, sample) in new[] { Right, Vector2.UnitY, Right, Right }.Zip([7, 8, 9, 10]))
        {
            hero.Force(sample, way);
            hero.Step(0.1f);
        }

        hero.SetData(MovementEvent.NumberOf(7), new(3, 2), 4);
        hero.Step(0);
        Near(new(4.095f, 2.4f), hero.Position);
        hero.SetData(MovementEvent.NumberOf(11), new(2, 2), 4);
        hero.Step(1);
        Near(new(2, 2), hero.Position);
    }

    [Theory]
    [InlineData(false, 4.095f, 2.1f)]
    [InlineData(true, 7, 5)]
    public void A_forced_move_owns_the_hero_until_a_correction_follows_its_end(bool destroys, float endX, float endY)
    {
        var hero = new MovePrediction(WallAtFive(), 0.1f, new(3, 1), speed: 5);
        hero.SetForceData(new(3, 1), new(8, 8), 0.5f, 11, destroys);
        hero.SetData(MovementEvent.NumberOf(1), new(0, 0), 5);
        hero.Step(0.6f);
        hero.Force(1, -Right);
        hero.Step(0.1f);
        Near(new(endX, endY), hero.Position);

        hero.SetData(MovementEvent.NumberOf(2), new(3, 3), 5);
        hero.Force(2, -Right);
        hero.Step(0.1f);
        Near(new(2.5f, 3), hero.Position);
    }

    [Fact]
    public void Bullets_rest_bounce_or_arc()
    {
        var start = new Vector2(2.5f, 2.5f);
        var rested = new BulletFlight(0.25f, 0, 0, false, false).SimulateMove(WallAtFive(), start, new(4, 0), 1, 1);
        Near(new(4.75f, 2.5f), rested.Position);

        var bounced = new BulletFlight(0, 1, 1, false, false).SimulateMove(WallAtFive(), start, new(4, 3), 1, 1);
        Near(new(-4, 3), bounced.Velocity);

        var lob = new BulletFlight(0.25f, 0, 0, true, true);
        var top = lob.SimulateMove(WallAtFive(), start, new(4, 0), 0.5f, 1);
        Near(start + new Vector2(2, 2 * MathF.Sin(1)), top.Position);
        Assert.Equal(1 + 0.5f * MathF.Sin(1), top.Growth, 4);
        Near(start + new Vector2(4, 0), lob.SimulateMove(WallAtFive(), start, new(4, 0), 1, 1).Position);
    }

    [Fact]
    public void The_ball_rolls_out_its_speed()
    {
        var ball = (Position: new Vector2(1, 5), Velocity: new Vector2(4, 0));
        for (var step = 0; step < 300; step++)
            ball = BallFlight.SimulateMove(Open(10), ball.Position, ball.Velocity, 0.01f, friction: 2);
        Near(new(5, 5), ball.Position, 0.03f);
        Assert.Equal(Vector2.Zero, ball.Velocity);
    }

    [Theory]
    [InlineData("S...G", "4,0")]
    [InlineData("##G/##./S..", "1,0 2,1 2,2")]
    [InlineData("ScG", "2,0")]
    [InlineData("#G/S#", "")]
    [InlineData("S#G", "")]
    public void A_route_keeps_only_its_corners(string rows, string corners)
    {
        var lines = rows.Split('/').Reverse().ToArray();
        var config = new RoutingConfig { width = lines[0].Length, height = lines.Length };
        config.map = new MapBlock[config.width, config.height];
        foreach (var (x, y, mark) in lines.SelectMany((line, y) => line.Select((mark, x) => (x, y, mark))))
        {
            config.map[x, y].blockType = mark switch { '#' => BlockType.Hard, 'c' => BlockType.Cosmetic, _ => default };
            config.position = mark == 'S' ? new Vector2(x + 0.7f, y + 0.2f) : config.position;
            config.target = mark == 'G' ? new Vector2(x, y) : config.target;
        }

        List<string> answers = [];
        config.pathwayCallback = (_, path) =>
        {
            answers.Add(string.Join(' ', path.Select(point => $"{point.X},{point.Y}")));
            throw new InvalidOperationException("A failing callback is tried once more, with nothing.");
        };
        new Routing().FindPathway(config);
        Assert.Equal([corners, ""], answers);
    }
}
