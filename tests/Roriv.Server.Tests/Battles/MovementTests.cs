namespace Roriv.Server.Tests.Battles;

public class MovementTests
{
    private readonly BattleRig rig = new();
    private readonly ScriptedClient client;

    public MovementTests() => client = rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", 1);

    private HeroFighter Hero => rig[1];
    private IEnumerable<MovementEvent> OwnRecords => client.Moves.Where(record => record.pid == 1);

    [Fact]
    public void The_owners_prediction_is_never_corrected()
    {
        var prediction = new MovePrediction(rig.World.Terrain.Grid, Motion.Interval, Hero.Motion.Corner, Hero.Speed);
        var random = new Random(5);
        client.SendsSamples = rig.Battle.KicksIdlers = false;
        for (var sample = 0; sample < 600; sample++)
        {
            if (sample % 8 == 0)
                client.Sticks.velocity = random.Next(5) == 0
                    ? Vector2.Zero
                    : new Vector2(random.Next(-9, 10), random.Next(-9, 10)).Direction();
            if (sample == 300)
                Hero.Conditions.Add(EffectKind.Slow, 5, 40);

            client.Moves.Clear();
            client.Sticks.tick++;
            client.Send(client.Sticks);
            var start = prediction.Position;
            prediction.Force(client.Sticks.tick, client.Sticks.velocity);
            rig.Run(0.1f);

            Assert.True(client.Sticks.velocity == Vector2.Zero || OwnRecords.Count() == 1);
            foreach (var record in OwnRecords)
            {
                Assert.Equal(0, Vector2.Distance(start, record.position), 0.03);
                prediction.SetData(record.sample, record.position, record.velocity.Length());
            }

            prediction.Step(0.1f);
            Assert.Equal(client.Sticks.tick, client.Status.playerTick);
        }
    }

    /// <summary>A record that meets his next start would throw an older client's hero back.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public void An_owner_hears_of_his_hero_at_rest_only_after_a_lost_sample_or_an_absence(int ahead, int leastRecords)
    {
        rig.Run(2);
        client.SendsSamples = false;
        for (var sample = 0; sample < 5; sample++)
            Send(ahead: 1, Vector2.UnitX);
        Send(ahead, Vector2.Zero);

        client.Moves.Clear();
        rig.Run(1.2f);

        Assert.InRange(OwnRecords.Count(), leastRecords, 3 * leastRecords);

        rig.Run(5);
        Send(ahead: 1, Vector2.Zero);
        rig.Run(1.2f);
        Assert.InRange(OwnRecords.Count(), leastRecords + 2, 10);

        void Send(int ahead, Vector2 way)
        {
            client.Sticks.tick += (ushort)ahead;
            client.Sticks.velocity = way;
            client.Send(client.Sticks);
            rig.Run(0.1f);
        }
    }

    [Fact]
    public void A_hero_who_leans_on_a_wall_slides_along_it_wherever_it_stands()
    {
        var terrain = rig.World.Terrain;
        terrain.BreakAll();
        for (var line = 2; line < 9; line++)
        {
            Hero.Motion.PlaceAt(new Vector2(line + 0.6f, 4.5f));
            var wall = terrain.Under([new(line - 1, 4), new(line - 1, 5), new(line - 1, 6)]);
            terrain.Build(rig[2], BlockType.Hard, wall, seconds: 1);
            for (var sample = 0; sample < 4; sample++)
                Hero.Obey(new InputDatagram { velocity = new Vector2(-1, 1) }, samples: 1);

            Assert.Equal(line, Hero.Motion.Corner.X, 0.01);
            Assert.InRange(Hero.Motion.Corner.Y, 5, 6.5);
            rig.Run(1.1f);
        }
    }

    [Fact]
    public void Neither_repeats_nor_a_flood_nor_long_vectors_walk_faster()
    {
        client.SendsSamples = false;
        Hero.Motion.PlaceAt(new Vector2(1, 2));
        var step = Hero.Speed * Motion.Interval;
        var sample = new InputDatagram { tick = (ushort)(client.Sticks.tick + 1), velocity = new Vector2(50, 0) };
        client.Send(sample);
        client.Send(sample);
        client.Send(new InputDatagram { velocity = Vector2.UnitX });
        rig.Run(0.2f);
        Assert.Equal(1 + step, Hero.Centre.X, 0.005);

        for (; sample.tick < 500; sample.tick++)
            client.Send(sample);
        rig.Run(0.2f);
        Assert.InRange(Hero.Centre.X, 1 + 2 * step, 1.01 + 5 * step);
    }

    [Fact]
    public void A_step_that_only_the_second_copy_of_a_shot_brings_in_time_is_walked()
    {
        client.SendsSamples = false;
        rig.Run(0.2f);
        Hero.Motion.PlaceAt(new Vector2(1, 2));
        var sample = new InputDatagram { tick = client.Sticks.tick, velocity = Vector2.UnitX };
        for (var burst = 0; burst < 4; burst++)
            Send();
        rig.Run(0.075f);

        sample.pressedButton = PressedButton.Fire;
        Send();
        rig.Run(0.05f);
        client.Send(sample);
        rig.Run(0.6f);
        Assert.Equal(1 + 5 * Hero.Speed * Motion.Interval, Hero.Centre.X, 0.01);

        void Send()
        {
            sample.tick++;
            client.Send(sample);
        }
    }

    [Fact]
    public void Others_glide_to_where_a_hero_really_is_and_keep_his_facing()
    {
        rig[2].Obey(new InputDatagram { velocity = Vector2.UnitY }, samples: 1);
        rig.Run(0.05f);

        var record = client.Moves.Last(record => record.pid == 2);
        Assert.Equal(
            0,
            Vector2.Distance(rig[2].Motion.Corner, record.position + record.velocity * record.velocityLifeTime),
            0.01);
        Assert.InRange(record.velocity.X, 0.001, 0.05);
    }

    [Fact]
    public void A_knock_back_into_a_wall_gives_control_back_at_once()
    {
        client.Moves.Clear();
        Hero.Motion.Force(-Vector2.UnitX, distance: 6, speed: 11);
        rig.Run(0.3f);

        Assert.Equal([true, true, false], OwnRecords.Select(record => record.isForceMove));
        Assert.Equal(Hero.Speed, OwnRecords.Last().velocity.Length(), 0.01);
        Assert.Equal(0, Hero.Motion.Corner.X, 0.05);
        Assert.False(client.Status.players[1].displacement);
    }
}
