using Roriv.Server.Bots;

namespace Roriv.Server.Tests.Battles;

public sealed class TutorialBattleTests
{
    [Fact]
    public void A_beginners_bot_in_the_players_seat_wins_nine_tutorial_hunts_in_ten()
    {
        var wins = Enumerable.Range(1, 20).Count(seed =>
        {
            var rig = new BattleRig(seed);
            var heroes = Enumerable.Range(seed, 5).Select(i => BattleRig.HeroIds[3 * i % BattleRig.HeroIds.Length]);
            rig.Start(GameMode.Tutorial3, [1 + seed % 2, .. heroes], people: 1, trophies: 0, items: false);
            rig.RunUntil(() => rig.Settled.Count > 0, within: 240);
            return rig.Settled[0].Seats[0].Place <= 3;
        });

        Assert.InRange(wins, 18, 20);
    }

    [Fact]
    public void The_duels_rival_crosses_the_lane_to_a_pupil_who_only_stands()
    {
        var rig = new BattleRig();
        rig.Start(GameMode.Tutorial2, [1, 8], people: 1, items: false);
        var rival = new Bot(rig[2], new Navigator(rig.World.Terrain));

        while (!rig.World.Referee.IsOver)
        {
            rival.Step();
            rig.World.Step();
        }

        Assert.True(rig[2].Tally.Damage > 0);
    }

    [Theory]
    [InlineData(0.5f, 0.5f)]
    [InlineData(0.5f, 9.5f)]
    [InlineData(22.5f, 0.5f)]
    [InlineData(21.5f, 10.5f)]
    public void Targets_appear_near_a_pupil_who_hides_in_a_corner(float x, float y)
    {
        var rig = new BattleRig();
        rig.Start(GameMode.Tutorial1, [1, 8], people: 1, items: false);
        var (world, pupil, rival) = (rig.World, rig[1], rig[2]);
        pupil.Motion.PlaceAt(new Vector2(x, y));

        for (var round = 0; round < 2; round++)
        {
            StepUntil(() => world.PetsOf(rival).Count() == 2);
            foreach (var dummy in world.PetsOf(rival).ToList())
            {
                Assert.InRange(dummy.DistanceTo(pupil), 1, 6);
                dummy.Wound(dummy.Health, pupil);
            }
        }

        StepUntil(() => rival.State == PlayerStatusType.Spawning);
        Assert.InRange(rival.DistanceTo(pupil), 1, 6);

        void StepUntil(Func<bool> condition)
        {
            for (var end = world.Time + 10; !condition(); world.Step())
                Assert.True(world.Time < end);
        }
    }

    [Fact]
    public void A_dummy_that_outlives_its_time_is_replaced_and_the_pupil_neither_falls_nor_charges()
    {
        var rig = new BattleRig();
        rig.Start(GameMode.Tutorial1, [1, 8], people: 1, items: false);
        var (world, pupil, referee) = (rig.World, rig[1], (LessonReferee)rig.World.Referee);
        pupil.Motion.PlaceAt(pupil.Centre + new Vector2(7, 0));

        while (world.Time < 300)
        {
            pupil.Wound(1000, rig[2]);
            world.Step();
        }

        Assert.Equal((LessonStage.Aim, 2), (referee.Stage, world.PetsOf(rig[2]).Count()));
        Assert.Equal((true, 0), (pupil.IsAlive, pupil.Charge));
    }
}
